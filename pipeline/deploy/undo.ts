import { rm, rmdir } from 'node:fs/promises'
import { join } from 'node:path'
import { besideOf } from '#host/writeFile.ts'
import { inWords } from '../inWords.ts'
import { isThere } from '../isThere.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Backup, type Change, keptCopy, saveJournal } from './backup.ts'
import { copyFile, fingerprintOf } from './copyFile.ts'
import { noteBinned } from './keepBefore.ts'

/** Throws if a backup can't be restored completely, before anything is changed. */
function checkBackup({ areas }: Workspace, backup: Backup): void {
  const { folder, journal } = backup
  const lost = journal.changes.find(({ place, before }) => before !== null && !isThere(keptCopy(backup, place)))
  if (lost) throw new Error(`The backup in ${folder} lacks ${lost.place}. Move that folder away to go on without it.`)
  const isElsewhere =
    journal.client !== areas.client && journal.changes.some(({ place }) => place.startsWith('client/'))
  if (isElsewhere)
    throw new Error(`This backup is of the client in ${journal.client}. Name that folder as your client.`)
}

/** Restores a file. If others have changed it since, their version is stored beside the backup. */
async function putBack(workspace: Workspace, backup: Backup, { place, before, after }: Change): Promise<void> {
  const path = pathOf(workspace, place)
  // An interrupted write leaves a half-written temporary file.
  await rm(besideOf(path), { force: true })
  const now = await fingerprintOf(path)
  if (now === before) return
  if (now !== null && now !== after) await copyFile(path, join(backup.folder, 'changed since', place))
  if (before === null) await rm(path)
  else await copyFile(keptCopy(backup, place), path)
}

async function putAllBack(workspace: Workspace, backup: Backup): Promise<void> {
  const { journal } = backup
  if (journal.state === 'binning') await noteBinned(workspace, backup)
  for (const change of journal.changes) await putBack(workspace, backup, change)
  // Innermost folders first. A folder with files of others stays.
  for (const folder of journal.madeFolders.toSorted().toReversed()) {
    await rmdir(pathOf(workspace, folder)).catch(() => undefined)
  }
  journal.state = 'undone'
  await saveJournal(backup)
}

/** Restores the server's files to before a deploy. If interrupted, it can be repeated. */
export async function undo(workspace: Workspace, backup: Backup): Promise<void> {
  const { journal } = backup
  checkBackup(workspace, backup)
  if (journal.state === 'deployed') {
    journal.state = 'writing'
    await saveJournal(backup)
  }
  try {
    await putAllBack(workspace, backup)
  } catch (cause) {
    const message = `${inWords(cause)} The server's files are half changed until the next run, which takes that back first.`
    throw new Error(message, { cause })
  }
}
