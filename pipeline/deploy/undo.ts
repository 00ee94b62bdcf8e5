import { rm, rmdir } from 'node:fs/promises'
import { join } from 'node:path'
import { besideOf } from '#host/writeFile.ts'
import { type Backup, type Change, keptCopy, saveJournal } from './backup.ts'
import { copyFile, fingerprintOf } from './copyFile.ts'
import { inWords } from '../inWords.ts'
import { isThere } from '../isThere.ts'
import { noteBinned } from './keepBefore.ts'
import { type Workspace, pathOf } from '../workspace.ts'

/** A backup that can't be put back whole is not begun with. */
function checkBackup({ areas }: Workspace, backup: Backup): void {
  const { folder, journal } = backup
  const lost = journal.changes.find(({ place, before }) => before !== null && !isThere(keptCopy(backup, place)))
  if (lost) throw new Error(`The backup in ${folder} lacks ${lost.place}. Move that folder away to go on without it.`)
  const isElsewhere =
    journal.client !== areas.client && journal.changes.some(({ place }) => place.startsWith('client/'))
  if (isElsewhere)
    throw new Error(`This backup is of the client in ${journal.client}. Name that folder as your client.`)
}

/** What others have made of a file since is kept beside the backup. */
async function putBack(workspace: Workspace, backup: Backup, { place, before, after }: Change): Promise<void> {
  const path = pathOf(workspace, place)
  // A write that was cut short leaves its half of a file.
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
  // The innermost first. A folder in which others have put something stays.
  for (const folder of journal.madeFolders.toSorted().toReversed()) {
    await rmdir(pathOf(workspace, folder)).catch(() => undefined)
  }
  journal.state = 'undone'
  await saveJournal(backup)
}

/** Takes the server's files back to before a deploy. One that was cut short can be done again. */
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
