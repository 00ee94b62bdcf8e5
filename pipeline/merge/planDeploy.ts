import { readFile, stat } from 'node:fs/promises'
import { realPathOf } from '#host/realPath.ts'
import { orWhenMissing } from '#host/writeFile.ts'
import { DEPLOYED_FILE, readDeployed, writeDeployed } from './deployedNames.ts'
import { findCreations } from './findCreations.ts'
import { createStringTableFinder } from './findStringTable.ts'
import { pathRules } from '../pathRules.ts'
import { type Place, sameOnWindows } from '../places.ts'
import { type Creation, type MergePlan, planMerge } from './planMerge.ts'
import { type Workspace, createSpeller, pathOf } from '../workspace.ts'

export interface DeployPlan extends Omit<MergePlan, 'deployed'> {
  creations: Creation[]
  /** How many of the server's files change. */
  merged: number
  byHand: string[]
  leftOut: string[]
}

const readWhenThere = (path: string) => orWhenMissing<Uint8Array | undefined>(readFile(path), undefined)

/**
 * The places where the server may have what a file goes into, the best first. A category's file has a prefix in the
 * game, and a file in `localdata` hides the one of the same path in `serverdata`.
 */
function placesToLook(place: Place): Place[] {
  const named = [place, place.replace(/([^/]+\.categories)$/i, 'Player_$1') as Place]
  const hidden = [place.replace('localdata/', 'serverdata/'), place.replace(/^localdata\/data\//i, 'serverdata/')]
  return [...new Set([...named, ...(hidden as Place[])])]
}

/** Finds the server's file for each creation, spelled as it is there. Names that differ in case are one file. */
async function meetServer(workspace: Workspace, creations: readonly Creation[]) {
  const spell = createSpeller(workspace)
  const findStringTable = createStringTableFinder(workspace, spell)
  const present = new Map<Place, Uint8Array | undefined>()
  const places = new Map<string, Place>()

  async function find(wanted: Place): Promise<Place> {
    for (const candidate of placesToLook(wanted)) {
      const there = await spell(candidate)
      const content = await readWhenThere(pathOf(workspace, there))
      if (!content) continue
      const place = there.startsWith('serverdata/') ? await spell(wanted) : there
      present.set(place, content)
      return place
    }
    return spell(wanted)
  }

  const placed: Creation[] = []
  for (const creation of creations) {
    const wanted = await findStringTable(creation)
    const key = sameOnWindows(wanted)
    const place = places.get(key) ?? (await find(wanted))
    places.set(key, place)
    placed.push({ ...creation, place })
  }
  return { present, placed }
}

async function checkFolder(creationsRoot: string, { binRoot }: Workspace): Promise<void> {
  const isFolder = await stat(creationsRoot).then(
    found => found.isDirectory(),
    () => false,
  )
  if (!isFolder) throw new Error(`There is no folder ${creationsRoot}.`)
  const [exports, server] = [realPathOf(creationsRoot), realPathOf(binRoot)]
  if (pathRules.isPathInsideRoot(server, exports) || pathRules.isPathInsideRoot(exports, server)) {
    throw new Error("The exports and the server's own files must lie in separate folders.")
  }
}

/** What a deploy would do. It writes nothing. */
export async function planDeploy(workspace: Workspace, creationsRoot: string): Promise<DeployPlan> {
  await checkFolder(creationsRoot, workspace)
  const { creations, byHand, leftOut } = await findCreations(creationsRoot)
  const { present, placed } = await meetServer(workspace, creations)
  const notes = await readWhenThere(pathOf(workspace, DEPLOYED_FILE))
  const { deployed, files, conflicts } = planMerge(placed, present, readDeployed(notes))
  const merged = files.size
  if (merged > 0) files.set(DEPLOYED_FILE, writeDeployed(deployed))
  return { files, conflicts, creations: placed, merged, byHand, leftOut }
}
