import { mkdir, rename } from 'node:fs/promises'
import { dirname, join, relative } from 'node:path'
import { DEPLOY_JOURNAL } from '#host/launcher/binWorkspace.ts'
import { listFolder, listIfThere } from '#host/listFolder.ts'
import { isTimeStamp, timeStamp } from '#host/timeStamp.ts'
import { CHANGED_SINCE, listBackups } from './deploy/backup.ts'
import { joinOldBackups } from './deploy/joinBackups.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { isThere } from './isThere.ts'
import { type ServerFolders, type Workspace, openWorkspace } from './workspace.ts'

/**
 * Lists what to move aside of a backup: all but the kept changes of others, which may be the only copy. The journal comes
 * last, because the backup is found by it.
 */
async function withoutChanges(folder: string): Promise<string[]> {
  const names = (await listFolder(folder)).map(({ name }) => name)
  if (!names.includes(CHANGED_SINCE)) return [folder]
  const rest = names.filter(name => name !== CHANGED_SINCE && name !== DEPLOY_JOURNAL)
  return [...rest, DEPLOY_JOURNAL].map(name => join(folder, name))
}

/** Backups that nobody needs any more: they neither belong to a deploy that can be undone nor to the latest run. */
async function staleBackups(workspace: Workspace): Promise<string[]> {
  const backups = await listBackups(workspace)
  const stale = backups.filter(({ journal }, index) => index > 0 && journal.state !== 'deployed')
  return (await Promise.all(stale.map(({ folder }) => withoutChanges(folder)))).flat()
}

/** The logs of all readiness checks but the last. A link to any other folder may stand in the place of theirs. */
async function staleLogs({ logs }: Workspace): Promise<string[]> {
  const names = (await listIfThere(logs))
    .map(({ name }) => name)
    .filter(isTimeStamp)
    .toSorted()
  return names.slice(0, -1).map(name => join(logs, name))
}

/** Moves aside what earlier runs of Tessmark have left behind. The server's own files and backups are not touched. */
async function moveStale(workspace: Workspace) {
  await joinOldBackups(workspace)
  const stale = [...(await staleBackups(workspace)), ...(await staleLogs(workspace)), workspace.trial].filter(isThere)
  const quarantineRoot = join(workspace.quarantine, timeStamp())
  const moved: string[] = []
  const errors: string[] = []
  for (const path of stale) {
    const place = relative(workspace.binRoot, path)
    try {
      await mkdir(dirname(join(quarantineRoot, place)), { recursive: true })
      await rename(path, join(quarantineRoot, place))
      moved.push(place)
    } catch (error) {
      errors.push(inWords(error))
    }
  }
  return { moved, errors, quarantineRoot: moved.length > 0 ? quarantineRoot : '' }
}

export async function prepareWorkspace({ ouroRoot, clientRoot }: ServerFolders) {
  try {
    const workspace = openWorkspace(ouroRoot, clientRoot)
    const { moved, errors, quarantineRoot, tookBack } = await inWorkspace(workspace, async taken => ({
      ...(await moveStale(workspace)),
      tookBack: taken,
    }))
    const told = moved.length > 0 ? `Moved to ${quarantineRoot}: ${moved.join(', ')}.` : 'Nothing old lies about.'
    const status = moved.length > 0 ? 'PREPARED' : 'CLEAN'
    const message = [...tookBack, told, ...errors].join(' ')
    return { ok: errors.length === 0, status, message, moved, quarantineRoot, errors, tookBack }
  } catch (error) {
    const message = inWords(error)
    return { ok: false, status: 'FAILED', message, moved: [], quarantineRoot: '', errors: [message] }
  }
}
