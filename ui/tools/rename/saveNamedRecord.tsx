import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { saveRecord, type VersionNote } from '#ui/data/saveRecord.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import type { Author } from '#ui/data/versions.ts'
import { askUser } from '#ui/kit/dialogs/askUser.ts'
import type { EntityRecord, EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { gateOf } from '../references/gatedMechanics.ts'
import { applyRenameReferences, followOwnNames, type RenameUpdate, scanRenameReferences } from './renameReferences.ts'

const askToFollow = (oldName: string, newName: string, updates: readonly RenameUpdate[]) =>
  askUser({
    title: `"${oldName}" becomes "${newName}"`,
    description: (
      <>
        These name it, and would lead nowhere:
        <ul className="mt-2 list-disc pl-5">
          {updates.map(({ label }, index) => (
            <li key={index}>{label}</li>
          ))}
        </ul>
      </>
    ),
    confirmLabel: 'Give them the new name',
    cancelLabel: 'Leave them as they are',
  })

/** What a record was known by, and what it is now: its name or, where that stays, the place that it has in the files. */
function changeOfName(entityType: EntityType, before: object, after: object) {
  const [oldName = '', name = ''] = [before, after].map(record => namedRecord(entityType, record).name)
  if (oldName !== name) return { from: oldName, to: name }
  const [oldPlace = '', place = ''] = [before, after].map(record => gateOf(entityType, record))
  return isSameName(oldPlace, place) ? undefined : { from: oldPlace, to: place }
}

/**
 * Stores what a form has made. A stored record that the form gives another internal name or place may be named by
 * others: they follow when the user says so, all or nothing.
 */
export async function saveNamedRecord<T extends EntityType>(
  entityType: T,
  record: EntityRecords[T],
  id: string | null,
  note: VersionNote,
): Promise<EntityRecord<T>> {
  const before = id && storageManager.localProvider.get(entityType, id)
  const { from = '', to = '' } = (before && changeOfName(entityType, before, record)) || {}
  let updates: readonly RenameUpdate[] = []
  let named = record
  if (before && from && to) {
    await loadArchetypeCatalog()
    named = followOwnNames({ entityType, before, after: record })
    const found = scanRenameReferences({ entityType, before, after: record })
    if (found.length > 0 && (await askToFollow(from, to, found))) updates = found
  }

  const summary = `"${from}" renamed to "${to}"`
  const alongside = (author: Author) => applyRenameReferences(updates, summary, author)
  const saved = await saveRecord({ entityType, check: () => [], alongside }, named, id, note)
  for (const type of new Set(updates.map(update => update.entityType))) void refreshRecords(type)
  return saved
}
