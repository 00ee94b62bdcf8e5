import { rm } from 'node:fs/promises'
import { dirname } from 'node:path'
import { replaceFolder } from '#host/replaceFolder.ts'
import { findServer } from './definitions/findServer.ts'
import { countDefinitions, makeLists } from './definitions/makeLists.ts'
import { type WithoutDeployed, readDefinitions } from './definitions/readDefinitions.ts'
import { writeDefinitions } from './definitions/writeDefinitions.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { planWithoutDeployed } from './merge/planWithoutDeployed.ts'
import { sameOnWindows } from './places.ts'
import { type Workspace, openWorkspace, pathOf } from './workspace.ts'

interface Folders {
  /** The folder of a server, or any other that has the game's definitions below it. */
  folder: string
  /** The folder for what is taken. */
  into: string
}

interface Source {
  /** The folder to search. */
  data: string
  withoutDeployed: WithoutDeployed
  /** Sentences for the user, who reads them when the page has loaded anew. */
  told: readonly string[]
}

/** Replaces what was taken before. If there is nothing to take, that stays. */
async function take({ folder, into }: Folders, { data, withoutDeployed, told }: Source): Promise<string> {
  const files = await readDefinitions(data, withoutDeployed)
  const { lists, faults } = makeLists(files)
  if (lists.powerPaths.length === 0) {
    throw new Error(`${folder} has no powers of the game. Choose your Ouroboros folder, or one that holds "defs".`)
  }
  const sentences = [`Found: ${countDefinitions(files, lists)}.`, ...faults, ...told]
  const made = `${into}.new`
  const removeMade = () => rm(made, { recursive: true, force: true })
  await removeMade()
  try {
    await writeDefinitions(made, files, { ...lists, about: { folder, takenAt: new Date().toISOString(), sentences } })
    await replaceFolder(into, made)
  } catch (error) {
    // The disk may be full.
    await removeMade().catch(() => undefined)
    throw error
  }
  return sentences.join(' ')
}

async function takeFromServer(workspace: Workspace, folders: Folders): Promise<string> {
  return inWorkspace(workspace, async told => {
    const deployed = await planWithoutDeployed(workspace)
    const withoutDeployed = new Map(
      Array.from(deployed, ([place, rest]) => [sameOnWindows(pathOf(workspace, place)), rest]),
    )
    return take(folders, { data: dirname(workspace.areas.localdata), withoutDeployed, told })
  })
}

/** Takes the game's definitions as they are on somebody's own server, without what Tessmark has deployed there. */
export async function takeDefinitions(folders: Folders) {
  try {
    const server = findServer(folders.folder)
    const message = await (server === undefined
      ? take(folders, { data: folders.folder, withoutDeployed: new Map(), told: [] })
      : takeFromServer(openWorkspace(server), folders))
    return { ok: true, status: 'TAKEN', message }
  } catch (error) {
    return { ok: false, status: 'FAILED', message: inWords(error) }
  }
}
