import { rm } from 'node:fs/promises'
import { dirname } from 'node:path'
import { replaceFolder } from '#host/replaceFolder.ts'
import { findServer } from './definitions/findServer.ts'
import { countDefinitions, makeLists } from './definitions/makeLists.ts'
import { type WithoutDeployed, readDefinitions } from './definitions/readDefinitions.ts'
import { writeDefinitions } from './definitions/writeDefinitions.ts'
import { isUnfinished, listBackups } from './deploy/backup.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { planWithoutDeployed } from './merge/planWithoutDeployed.ts'
import { sameOnWindows } from './places.ts'
import { type Workspace, openWorkspace, pathOf } from './workspace.ts'

interface Folders {
  /** The folder of a server, or any other that has the game's definitions below it. */
  folder: string
  /** The client's folder, only for the user's own server; empty for the usual one. Any other folder is only read. */
  clientRoot?: string | undefined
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

const CUT_SHORT = 'A deploy to that server was cut short, so some of this may be from it.'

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

async function takeFromServer(workspace: Workspace, folders: Folders, told: readonly string[]): Promise<string> {
  const deployed = await planWithoutDeployed(workspace)
  const withoutDeployed = new Map(
    Array.from(deployed, ([place, rest]) => [sameOnWindows(pathOf(workspace, place)), rest]),
  )
  return take(folders, { data: dirname(workspace.areas.localdata), withoutDeployed, told })
}

/** Only reads a server. Its notes about a deploy are not acted on: they could name any file of this computer. */
async function takeFromOthers(server: string, folders: Folders): Promise<string> {
  const workspace = openWorkspace(server, '')
  const isHalfChanged = (await listBackups(workspace)).some(isUnfinished)
  return takeFromServer(workspace, folders, isHalfChanged ? [CUT_SHORT] : [])
}

function takeFrom(server: string | undefined, folders: Folders): Promise<string> {
  const { folder, clientRoot } = folders
  if (server === undefined) return take(folders, { data: folder, withoutDeployed: new Map(), told: [] })
  // A build folder belongs to the server around it, which the user may not have meant.
  if (clientRoot === undefined || server !== folder) return takeFromOthers(server, folders)
  const workspace = openWorkspace(server, clientRoot)
  return inWorkspace(workspace, told => takeFromServer(workspace, folders, told))
}

/** Takes the game's definitions as they are on somebody's own server, without what Tessmark has deployed there. */
export async function takeDefinitions(folders: Folders) {
  try {
    const message = await takeFrom(findServer(folders.folder), folders)
    return { ok: true, status: 'TAKEN', message }
  } catch (error) {
    return { ok: false, status: 'FAILED', message: inWords(error) }
  }
}
