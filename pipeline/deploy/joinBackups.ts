import { basename, join } from 'node:path'
import type { Workspace } from '../workspace.ts'
import {
  type Backup,
  CHANGED_SINCE,
  type Change,
  clientOf,
  isFromElsewhere,
  keptCopy,
  listBackups,
  removeBackup,
  saveJournal,
} from './backup.ts'
import { copyFile } from './copyFile.ts'
import { isChangedSince } from './undo.ts'

/** How many deploys can be undone one by one. Each backup may have gigabytes, and people deploy many times a day. */
const KEPT_APART = 5

/**
 * Copies into the earlier backup the files that only the later one has, and also what others had changed between the
 * two deploys.
 */
async function takeCopies(earlier: Backup, later: Backup): Promise<void> {
  const known = new Map(earlier.journal.changes.map(({ place, after }) => [place, after]))
  for (const { place, before } of later.journal.changes) {
    if (before === null || before === known.get(place)) continue
    const since = join(earlier.folder, CHANGED_SINCE, basename(later.folder), place)
    await copyFile(keptCopy(later, place), known.has(place) ? since : keptCopy(earlier, place))
  }
}

/** Joins two changes of a file into one that undoes both. */
function joinChanges(earlier: Change, later: Change | undefined): Change {
  if (!later) return earlier
  const isChangedBetween = earlier.isChangedBetween || later.isChangedBetween || isChangedSince(later.before, earlier)
  return { ...earlier, after: later.after, ...(isChangedBetween && { isChangedBetween }) }
}

/** Joins two backups into one that undoes both deploys. If interrupted, it can be repeated. */
async function joinTwo(workspace: Workspace, earlier: Backup, later: Backup): Promise<Backup> {
  const isSameClient = clientOf(workspace, earlier) === clientOf(workspace, later)
  if (!isSameClient || [earlier, later].some(isFromElsewhere)) return later
  await takeCopies(earlier, later)
  const { changes, madeFolders } = earlier.journal
  const places = new Set(changes.map(({ place }) => place))
  const latest = new Map(later.journal.changes.map(change => [change.place, change]))
  earlier.journal.changes = [
    ...later.journal.changes.filter(({ place }) => !places.has(place)),
    ...changes.map(change => joinChanges(change, latest.get(change.place))),
  ]
  earlier.journal.madeFolders = [...new Set([...madeFolders, ...later.journal.madeFolders])]
  await saveJournal(earlier)
  later.journal.state = 'joined'
  await saveJournal(later)
  // If it can't be removed now, it is moved aside with the other old backups.
  await removeBackup(later).catch(() => undefined)
  return earlier
}

/** Joins the backups of all deploys but the latest few into one. */
export async function joinOldBackups(workspace: Workspace): Promise<void> {
  const standing = (await listBackups(workspace)).filter(({ journal }) => journal.state === 'deployed')
  const [oldest, ...others] = standing.slice(KEPT_APART).toReversed()
  let joined = oldest
  for (const later of others) joined = joined && (await joinTwo(workspace, joined, later))
}
