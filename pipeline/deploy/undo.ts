import { rm, rmdir } from 'node:fs/promises'
import { hostname } from 'node:os'
import { join } from 'node:path'
import { besideOf } from '#host/writeFile.ts'
import { inWords } from '../inWords.ts'
import type { Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import {
  type Backup,
  CHANGED_SINCE,
  type Change,
  isFromElsewhere,
  keptCopy,
  removeCopies,
  saveJournal,
} from './backup.ts'
import { checkBackup, isServersClient } from './checkBackup.ts'
import { copyFile, fingerprintOf } from './copyFile.ts'
import { noteBinned } from './keepBefore.ts'
import { findLostClient, isOfClient } from './lostClient.ts'

/** Whether others have changed a file: it is neither as it was before the deploy nor as it was after. */
export const isChangedSince = (now: string | null, { before, after }: Change): boolean =>
  now !== null && now !== before && now !== after

/** Restores a file. Returns whether others had changed it since: their version is then kept in the backup's folder. */
async function putBack(workspace: Workspace, backup: Backup, change: Change): Promise<boolean> {
  const { place, before } = change
  const path = pathOf(workspace, place)
  // An interrupted write leaves a half-written temporary file.
  await rm(besideOf(path), { force: true })
  const now = await fingerprintOf(path)
  if (now === before) return false
  const isChanged = isChangedSince(now, change)
  if (isChanged) await copyFile(path, join(backup.folder, CHANGED_SINCE, place))
  if (before === null) await rm(path)
  else await copyFile(keptCopy(backup, place), path)
  return isChanged
}

/** Restores all files, or all but the client's. Returns whether others had changed any of them since. */
async function putAllBack(workspace: Workspace, backup: Backup, withClient: boolean): Promise<boolean> {
  const { journal } = backup
  if (journal.state === 'binning') await noteBinned(workspace, backup)
  const isRestored = (place: Place) => withClient || !isOfClient(place)
  let isKept = false
  for (const change of journal.changes) {
    if (!isRestored(change.place)) continue
    const isChanged = await putBack(workspace, backup, change)
    isKept ||= isChanged || Boolean(change.isChangedBetween)
  }
  // Innermost folders first. A folder with files of others stays.
  for (const folder of journal.madeFolders.filter(isRestored).toSorted().toReversed()) {
    await rmdir(pathOf(workspace, folder)).catch(() => undefined)
  }
  return isKept
}

/**
 * Restores the server's files to before a deploy. If interrupted, it can be repeated. Returns sentences about what the
 * user may miss. If the client no longer exists, only the server's own files are restored; unless the user has agreed to
 * that, it throws then, and the files of the client wait for it to be found. What another computer has deployed to its
 * client is left alone, unless the user takes it back and that client is the server's own.
 */
export async function undo(workspace: Workspace, backup: Backup, isAgreed = false): Promise<string[]> {
  const { folder, journal } = backup
  checkBackup(workspace, backup)
  // From here on, this computer is at it: if interrupted, the next run goes on with the client, too.
  if (isAgreed && isFromElsewhere(backup) && (await isServersClient(workspace, backup))) journal.machine = hostname()
  const isElsewhere = isFromElsewhere(backup)
  const lostClient = isElsewhere ? '' : await findLostClient(workspace, backup)
  const isWaiting = lostClient !== '' && !isAgreed
  if (journal.state === 'deployed') {
    journal.state = 'writing'
    await saveJournal(backup)
  }
  const told: string[] = []
  try {
    if (await putAllBack(workspace, backup, !isElsewhere && lostClient === ''))
      told.push(`What others had changed since the deploy is kept in ${join(folder, CHANGED_SINCE)}.`)
    if (isWaiting) journal.changes = journal.changes.filter(({ place }) => isOfClient(place))
    else journal.state = 'undone'
    await saveJournal(backup)
  } catch (cause) {
    const message = `${inWords(cause)} The server's files are half changed until the next run, which takes that back first.`
    throw new Error(message, { cause })
  }
  if (isWaiting) {
    told.unshift(
      `The client in ${lostClient} is gone, and a deploy has changed its files. The server's own files are as they were before it. Name the folder that the client is in now, or move ${folder} away to go on without it.`,
    )
    throw new Error(told.join(' '))
  }
  if (lostClient)
    told.push(
      `The files of the client in ${lostClient} are not put back. How they were is kept in ${join(folder, 'files')}.`,
    )
  const isClientLeft = isElsewhere && journal.changes.some(({ place }) => isOfClient(place))
  if (isClientLeft) told.push('That deploy was made on another computer, so the files of the client stay as they are.')
  if (!isClientLeft && !lostClient) await removeCopies(backup)
  return told
}
