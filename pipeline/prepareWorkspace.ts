import { mkdir, rename } from 'node:fs/promises'
import { dirname, join, relative } from 'node:path'
import { listIfThere } from '#host/listFolder.ts'
import { timeStamp } from '#host/timeStamp.ts'
import { listBackups } from './deploy/backup.ts'
import { joinOldBackups } from './deploy/joinBackups.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { isThere } from './isThere.ts'
import { type Workspace, openWorkspace } from './workspace.ts'

/** Backups that nobody needs any more: they neither belong to a deploy that can be undone nor to the latest run. */
async function staleBackups(workspace: Workspace): Promise<string[]> {
  const backups = await listBackups(workspace)
  return backups.filter(({ journal }, index) => index > 0 && journal.state !== 'deployed').map(({ folder }) => folder)
}

async function staleLogs({ logs }: Workspace): Promise<string[]> {
  const names = (await listIfThere(logs)).map(({ name }) => name).toSorted()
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

export async function prepareWorkspace({ ouroRoot }: { ouroRoot: string }) {
  try {
    const workspace = openWorkspace(ouroRoot)
    const { moved, errors, quarantineRoot } = await inWorkspace(workspace, () => moveStale(workspace))
    const told = moved.length > 0 ? `Moved to ${quarantineRoot}: ${moved.join(', ')}.` : 'Nothing old lies about.'
    const status = moved.length > 0 ? 'PREPARED' : 'CLEAN'
    return { ok: errors.length === 0, status, message: [told, ...errors].join(' '), moved, quarantineRoot, errors }
  } catch (error) {
    const message = inWords(error)
    return { ok: false, status: 'FAILED', message, moved: [], quarantineRoot: '', errors: [message] }
  }
}
