import { readFile, stat } from 'node:fs/promises'
import type { DeployAnswers } from '#bridge/launcherChannels.ts'
import { realPathOf } from '#host/realPath.ts'
import { orWhenMissing } from '#host/writeFile.ts'
import { readSavedText } from '#ui/data/savedText.ts'
import { isSameText } from '#ui/defs/merge/takeOutOfFile.ts'
import { pathRules } from '../pathRules.ts'
import { type Place, sameOnWindows } from '../places.ts'
import { type Workspace, createSpeller, pathOf } from '../workspace.ts'
import { type Brought, type Earlier, type NamedText, type PlacedText, readEarlier, writeEarlier } from './brought.ts'
import { findChanged } from './findChanged.ts'
import { findCreations } from './findCreations.ts'
import { findStale } from './findStale.ts'
import { createStringTableFinder } from './findStringTable.ts'
import { listKeptWritten } from './keptWritten.ts'
import { type Creation, type MergePlan, planMerge } from './planMerge.ts'
import { planTakeOut, type TakeOut } from './planTakeOut.ts'

export interface DeployPlan extends Pick<MergePlan, 'conflicts'>, Pick<TakeOut, 'gone' | 'changed'> {
  /** What others have changed under our names, and the user has not decided upon yet. */
  asked: readonly NamedText[]
  /** What stays as others have changed it, though we export it. */
  staying: readonly NamedText[]
  /** The exported files that still name what is taken out. */
  stale: readonly string[]
  /** The files that change, with their new content; null for a file that is removed. */
  files: Map<Place, Uint8Array | null>
  creations: Creation[]
  /** How many of the server's files change. */
  merged: number
  byHand: string[]
  leftOut: string[]
}

const readWhenThere = (path: string) => orWhenMissing<Uint8Array | undefined>(readFile(path), undefined)

/**
 * The places where the server may have the file to merge into, the best first. In the game a category's file has a
 * prefix, and a file in `localdata` hides the one with the same path in `serverdata`.
 */
function placesToLook(place: Place): Place[] {
  const named = [place, place.replace(/([^/]+\.categories)$/i, 'Player_$1') as Place]
  const hidden = [place.replace('localdata/', 'serverdata/'), place.replace(/^localdata\/data\//i, 'serverdata/')]
  return [...new Set([...named, ...(hidden as Place[])])]
}

/**
 * Finds the server's file for each creation, with its spelling there. Names that only differ in case are the same file.
 */
async function meetServer(workspace: Workspace, creations: readonly Creation[], earlier: Earlier) {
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

  async function placeOf(wanted: Place): Promise<Place> {
    const key = sameOnWindows(wanted)
    const place = places.get(key) ?? (await find(wanted))
    places.set(key, place)
    return place
  }

  const placed: Creation[] = []
  for (const creation of creations) placed.push({ ...creation, place: await placeOf(await findStringTable(creation)) })

  async function spelled(brought: Brought): Promise<Brought> {
    const files = []
    for (const { place, text } of brought.files) files.push({ place: await placeOf(place), text })
    return { ...brought, files }
  }
  const abandoned = []
  for (const brought of earlier.abandoned) abandoned.push(await spelled(brought))
  return { present, placed, earlier: { ...earlier, own: await spelled(earlier.own), abandoned } }
}

/** Removes copies that are the same as the file in `serverdata` again, since they would only hide it. */
async function dropCopies(workspace: Workspace, files: DeployPlan['files']): Promise<void> {
  const spell = createSpeller(workspace)
  for (const [place, content] of files) {
    const text = content && readSavedText(content).text
    for (const hidden of placesToLook(place).filter(
      other => text && other !== place && other.startsWith('serverdata/'),
    )) {
      const there = await readWhenThere(pathOf(workspace, await spell(hidden)))
      if (text && there && isSameText(readSavedText(there).text, text)) files.set(place, null)
    }
  }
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

const withoutRepeats = (texts: readonly PlacedText[]) => [
  ...new Map(texts.map(placed => [`${placed.place}\n${placed.text}`, placed])).values(),
]

/** Plans a deploy without writing anything. */
export async function planDeploy(
  workspace: Workspace,
  creationsRoot: string,
  { changed, gone }: DeployAnswers = {},
): Promise<DeployPlan> {
  await checkFolder(creationsRoot, workspace)
  const { creations, byHand, leftOut } = await findCreations(creationsRoot)
  const known = await readEarlier(workspace, creationsRoot)
  const { present, placed, earlier } = await meetServer(workspace, creations, known)

  const { asked, leftAlone } = findChanged(placed, present, earlier)
  const staying = changed === 'replace' ? leftAlone : [...leftAlone, ...asked]
  const { files: merged, conflicts, stood } = planMerge(placed, present, earlier, staying)
  const exported = placed.map(({ place, content }) => ({ place, text: readSavedText(content).text }))
  const contentOf = (place: Place) => merged.get(place) ?? present.get(place)
  const textOf = (place: Place) => readSavedText(contentOf(place) ?? new Uint8Array()).text
  const isAgreed = gone === 'ask' || gone === 'take-out'
  const { left, abandoned, taken, ...takeOut } = planTakeOut(
    { exported, staying, contentOf },
    { ...earlier, stood },
    isAgreed,
  )

  await dropCopies(workspace, takeOut.files)

  const files = new Map<Place, Uint8Array | null>([...merged, ...takeOut.files])
  const own = {
    folder: earlier.own.folder,
    files: withoutRepeats([...exported, ...listKeptWritten(placed, earlier.own.files, textOf), ...left]),
    // Without an answer of the user, the next deploy has to ask.
    leftAlone: changed === 'keep' ? staying : leftAlone,
  }
  const notes = writeEarlier({ own, abandoned, others: earlier.others, stood })
  const changes = files.size
  for (const [place, content] of notes) {
    const before = await readWhenThere(pathOf(workspace, place))
    const isSame = before && content ? Buffer.compare(before, content) === 0 : !before && !content
    if (!isSame) files.set(place, content)
  }
  const stale = findStale(placed, taken)
  return { ...takeOut, files, conflicts, asked, staying, stale, creations: placed, merged: changes, byHand, leftOut }
}
