/*
 * Copies files into a backup and notes their fingerprints in its journal, so that a deploy can be
 * undone. The functions change the same journal in memory and save it before they return.
 * `startBackup` comes first, and `keepBeforeWriting` may follow several times, since it appends.
 * The binner has to run between `keepBeforeBinning`, which copies everything binned, and
 * `noteBinned`, which narrows that down to what has changed.
 */
import { mkdir, rm } from 'node:fs/promises'
import { hostname } from 'node:os'
import { basename, join, relative } from 'node:path'
import { realPathOf } from '#host/realPath.ts'
import { timeStamp } from '#host/timeStamp.ts'
import { isThere } from '../isThere.ts'
import { listTree } from '../listTree.ts'
import type { Place } from '../places.ts'
import { type Workspace, pathOf } from '../workspace.ts'
import { type Backup, type Change, keptCopy, listBackups, saveJournal } from './backup.ts'
import { copyFile, fingerprintOf } from './copyFile.ts'

const BINNED = 'binned/'
const isBinned = ({ place }: Change) => place.startsWith(BINNED)
const folderInBinned = (folder: string): Place => `${BINNED}${folder}/`

/** Names a backup by the time. It always sorts after the last one, even if the clock was set back. */
function nameAfter(last: string): string {
  const now = timeStamp()
  if (now > last) return now
  // `day` takes the date with the hour, so the other names are shifted, too. A name that ends in
  // `T10-20-30-999Z` is read as 10:20:30.999, and the new one is made for 10:20:31.000. A name of
  // another form gives NaN and gets `-1` appended, which also sorts after it.
  const [, day, hour, minute, rest] = /^(.+T\d\d)-(\d\d)-(\d\d)-(\d{3}Z)$/.exec(last) ?? []
  const time = Date.parse(`${day}:${hour}:${minute}.${rest}`)
  return Number.isNaN(time) ? `${last}-1` : timeStamp(time + 1)
}

export async function startBackup(workspace: Workspace): Promise<Backup> {
  const { backups, areas, ouroRoot } = workspace
  const [last] = await listBackups(workspace)
  const folder = join(backups, nameAfter(last ? basename(last.folder) : ''))
  const server = realPathOf(ouroRoot)
  const client = relative(server, realPathOf(areas.client)).replaceAll('\\', '/')
  const journal = { schemaVersion: 1, state: 'writing', machine: hostname(), server, client } as const
  const backup: Backup = { folder, journal: { ...journal, changes: [], madeFolders: [], binnedFolders: [] } }
  await mkdir(folder, { recursive: true })
  await saveJournal(backup)
  return backup
}

/** The folders above a place that don't exist, including the area itself. */
function missingFolders(workspace: Workspace, place: Place): Place[] {
  // For `server/data/a.txt`, this checks `server/` and `server/data/`; the last name is the file's
  // own.
  const names = place.split('/')
  return names
    .slice(1)
    .map((_, index) => `${names.slice(0, index + 1).join('/')}/` as Place)
    .filter(folder => !isThere(pathOf(workspace, folder)))
}

/**
 * Returns the old fingerprint, or null without making a copy if there is no such file.
 */
async function keep(workspace: Workspace, backup: Backup, place: Place): Promise<string | null> {
  const path = pathOf(workspace, place)
  const before = await fingerprintOf(path)
  if (before !== null) await copyFile(path, keptCopy(backup, place))
  return before
}

/** Backs up all files before the first of them is written. */
export async function keepBeforeWriting(
  workspace: Workspace,
  backup: Backup,
  files: readonly Pick<Change, 'place' | 'after'>[],
): Promise<void> {
  const { journal } = backup
  // Must be found out before the caller creates these folders. Files in the same folder yield it
  // repeatedly, hence the set below.
  const made = files.flatMap(({ place }) => missingFolders(workspace, place))
  for (const { place, after } of files) {
    journal.changes.push({ place, before: await keep(workspace, backup, place), after })
  }
  journal.madeFolders = [...new Set([...journal.madeFolders, ...made])]
  await saveJournal(backup)
}

/** Backs up all binned files, since the binner may change any of them. */
export async function keepBeforeBinning(workspace: Workspace, backup: Backup): Promise<void> {
  const { journal } = backup
  const { files, folders } = await listTree(workspace.areas.binned)
  for (const file of files) {
    const place: Place = `${BINNED}${file}`
    const before = await keep(workspace, backup, place)
    // `after` is provisional until `noteBinned` has compared the files.
    journal.changes.push({ place, before, after: before })
  }
  // No file `any` is needed: only the folder above it is checked, so this notes `binned/` if it is
  // missing. It has to come before the `mkdir` below.
  journal.madeFolders.push(...missingFolders(workspace, `${BINNED}any`))
  journal.binnedFolders = folders.map(folderInBinned)
  journal.state = 'binning'
  await saveJournal(backup)
  await mkdir(workspace.areas.binned, { recursive: true })
}

/** Records which files the binner has changed, and removes the copies of all others. Returns how many changed. */
export async function noteBinned(workspace: Workspace, backup: Backup): Promise<number> {
  const { journal } = backup
  const tree = await listTree(workspace.areas.binned)
  const kept = new Map(journal.changes.filter(isBinned).map(({ place, before }) => [place, before]))
  const changed: Change[] = []
  // Goes through old and present files, so that deleted ones (`after` is null) and new ones
  // (`before` is null) are both found.
  for (const place of new Set([...kept.keys(), ...tree.files.map(file => `${BINNED}${file}` as const)])) {
    const [before, after] = [kept.get(place) ?? null, await fingerprintOf(pathOf(workspace, place))]
    if (before === after) continue
    changed.push({ place, before, after })
    // What remains in `kept` after the loop are the unchanged files, whose copies can go.
    kept.delete(place)
  }
  const found = new Set(journal.binnedFolders)
  journal.changes = [...journal.changes.filter(change => !isBinned(change)), ...changed]
  journal.madeFolders.push(...tree.folders.map(folderInBinned).filter(folder => !found.has(folder)))
  journal.state = 'writing'
  await saveJournal(backup)
  // Only after the journal is saved without these files, because `checkBackup` refuses a backup
  // that lacks a copy its journal counts on.
  for (const place of kept.keys()) await rm(keptCopy(backup, place), { force: true })
  return changed.length
}
