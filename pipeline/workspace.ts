import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { fromBatchText } from '#bridge/batchFile.ts'
import { binRootOf, deployBackupsOf, quarantineRootOf } from '#host/launcher/binWorkspace.ts'
import { listIfThere } from '#host/listFolder.ts'
import { realPathOf } from '#host/realPath.ts'
import { errorCode } from '#host/writeFile.ts'
import { ownCommandFile } from './ownCommandFile.ts'
import { pathRules } from './pathRules.ts'
import type { Area, Place } from './places.ts'

/**
 * A server's bin workspace, where content is merged and binned, and the folders of the server and client themselves.
 */
export interface Workspace {
  ouroRoot: string
  binRoot: string
  backups: string
  quarantine: string
  /** The folder for Tessmark's own files in the workspace. */
  notes: string
  lock: string
  /** The logs of readiness checks, a folder for each. */
  logs: string
  /** A copy of the workspace that exists while content is tried on it. */
  trial: string
  areas: Readonly<Record<Area, string>>
}

function readConfig(ouroRoot: string): string {
  try {
    return readFileSync(join(binRootOf(ouroRoot), 'tm-config.bat'), 'utf8')
  } catch (error) {
    if (errorCode(error) === 'ENOENT') return ''
    throw error
  }
}

/**
 * The client's folder by the server's own configuration, which is written before each deploy. A path that begins with a
 * variable is the usual one.
 */
const clientInConfig = (ouroRoot: string): string =>
  fromBatchText(/^set "CLIENT=(?!%[^%])(.+)"\r?$/m.exec(readConfig(ouroRoot))?.[1] ?? '')

/** Checks the client's folder. It may be anywhere; if none is named, it is the usual one. */
function clientFolder(ouroRoot: string, named: string): string {
  if (!named) return join(ouroRoot, 'Client')
  const client = pathRules.validateTrustedRootCandidate(named)
  if (!client.ok) throw new Error(`Nothing is copied to the client in ${named}. ${client.error}`)
  return client.path
}

/** Throws if a deploy could write to the file with the binner's command: exported content could then run any program. */
function spareOwnData(areas: Workspace['areas']): Workspace['areas'] {
  const command = realPathOf(ownCommandFile())
  const holder = Object.values(areas).find(folder => pathRules.isPathInsideRoot(command, realPathOf(folder)))
  if (holder !== undefined) throw new Error(`Tessmark keeps its own data in ${holder}. Name another folder.`)
  return areas
}

/** A server by the folders that the user has named. */
export interface ServerFolders {
  ouroRoot: string
  /** Empty for the usual one. If a script is run without the page, the server's configuration names it. */
  clientRoot?: string | undefined
}

export function openWorkspace(ouroRoot: string, clientRoot = clientInConfig(ouroRoot)): Workspace {
  const binRoot = binRootOf(ouroRoot)
  const notes = join(binRoot, '_tessmark')
  return {
    ouroRoot,
    binRoot,
    backups: deployBackupsOf(ouroRoot),
    quarantine: quarantineRootOf(ouroRoot),
    notes,
    lock: join(notes, 'lock'),
    logs: join(notes, 'logs'),
    trial: join(notes, 'trial'),
    areas: spareOwnData({
      localdata: join(binRoot, 'bin', 'localdata'),
      serverdata: join(binRoot, 'bin', 'serverdata'),
      binned: join(binRoot, 'binned'),
      server: join(ouroRoot, 'Server'),
      client: clientFolder(ouroRoot, clientRoot),
      records: join(notes, 'records'),
    }),
  }
}

const partsOf = (place: Place): [area: Area, path: string] => {
  const slash = place.indexOf('/')
  return [place.slice(0, slash) as Area, place.slice(slash + 1)]
}

export function pathOf({ areas }: Workspace, place: Place): string {
  const [area, path] = partsOf(place)
  return join(areas[area], path)
}

/**
 * Returns a function that finds how a place is spelled on disk. The files come from Windows, where `Defs` and `defs` are
 * the same folder; on other systems they are two.
 */
export function createSpeller(workspace: Workspace) {
  const listings = new Map<string, Promise<string[]>>()
  const list = (folder: string) => {
    const known = listings.get(folder) ?? listIfThere(folder).then(entries => entries.map(({ name }) => name))
    listings.set(folder, known)
    return known
  }
  return async (place: Place): Promise<Place> => {
    const [area, path] = partsOf(place)
    let spelled: Place = `${area}/`
    for (const name of path.split('/')) {
      const names = await list(pathOf(workspace, spelled))
      const there = names.includes(name) ? name : names.find(other => other.toLowerCase() === name.toLowerCase())
      spelled = `${spelled}${spelled.endsWith('/') ? '' : '/'}${there ?? name}`
    }
    return spelled
  }
}
