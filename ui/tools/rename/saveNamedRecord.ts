import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { saveRecord, type VersionNote } from '#ui/data/saveRecord.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import type { Author } from '#ui/data/versions.ts'
import { readStores } from '#ui/export/references/referenceLists.ts'
import type { EntityRecord, EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import { importedTextOf } from '#ui/records/importedText.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { askToFollow } from './askToFollow.tsx'
import { followDefinitions, type Renamed } from './followDefinitions.ts'
import {
  applyRenameReferences,
  followOwnNames,
  type RenameUpdate,
  scanLeftClasses,
  scanLostReferences,
  scanRenameReferences,
} from './renameReferences.ts'

/** Returns the old and new name of what a save renames, moves or removes: the record itself or else a part of it. */
function changeOfName(renamed: Renamed): { from: string; to: string } | undefined {
  const [from = '', to = ''] = [renamed.before, renamed.after].map(
    record => namedRecord(renamed.entityType, record).name,
  )
  if (from && to && from !== to) return { from, to }
  const changed = followDefinitions(renamed).find(([{ path }, now]) => !now || !isSameName(path, now.path))
  if (!changed) return undefined
  const [old, now] = changed
  return now?.name === old.name ? { from: old.path, to: now.path } : { from: old.name, to: now?.name ?? '' }
}

/** Asks whether to update references. Throws an `AbortError`, as a closed file picker does, if the user cancels. */
async function findFollowers(renamed: Renamed, title: string): Promise<readonly RenameUpdate[]> {
  const stores = readStores()
  const updates = scanRenameReferences(renamed, stores)
  const answer = await askToFollow(title, {
    followers: updates.map(({ label }) => label),
    losers: scanLostReferences(renamed, stores),
    leftClasses: scanLeftClasses(renamed, stores),
  })
  if (answer === undefined) throw new DOMException('The user went back to the form.', 'AbortError')
  return answer ? updates : []
}

/**
 * Stores the record of a form. If that renames or moves the record or a part of it, the references in other records are
 * updated if the user agrees: all of them or none.
 */
export async function saveNamedRecord<T extends EntityType>(
  entityType: T,
  record: EntityRecords[T],
  id: string | null,
  note: VersionNote,
): Promise<EntityRecord<T>> {
  const before = id && storageManager.localProvider.get(entityType, id)
  // A version that is restored has no imported text, but the stored record keeps it, and with it its names in files.
  const importedText = before && importedTextOf(before)
  const renamed = before && { entityType, before, after: { ...(importedText && { importedText }), ...record } }
  const change = renamed && changeOfName(renamed)
  if (!renamed || !change) return saveRecord({ entityType, check: () => [] }, record, id, note)

  await loadArchetypeCatalog()
  const { from, to } = change
  const updates = await findFollowers(renamed, to ? `"${from}" becomes "${to}"` : `"${from}" will be gone`)
  const alongside = (author: Author) => applyRenameReferences(updates, `"${from}" renamed to "${to}"`, author)
  const saved = await saveRecord({ entityType, check: () => [], alongside }, followOwnNames(renamed), id, note)
  for (const type of new Set(updates.map(update => update.entityType))) void refreshRecords(type)
  return saved
}
