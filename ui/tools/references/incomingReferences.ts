import { namedRecord, nameOf } from '#ui/records/recordNames.ts'
import { findReferring } from './findReferring.ts'
import { knownNames } from '#ui/records/knownNames.ts'
import { referencesTo } from './referenceTable.ts'
import { findGatedMechanics, gateOf } from './gatedMechanics.ts'
import { namesAt } from './referenceFields.ts'
import { isKnownAsShown } from './stockArchetype.ts'
import { listsWithout, type ReferenceLists } from './referenceLists.ts'

/** One record that names another. */
export interface ReferenceUsage {
  entityType: string
  entityId: string
  entityName: string
  /** What the field that holds the name is called. */
  field: string
}

/** The stored records that name this one. */
export function collectIncomingReferences(
  entityType: string,
  record: object,
  entityId: string,
  stores: ReferenceLists,
): ReferenceUsage[] {
  const lists = listsWithout(stores, entityType, entityId)
  const own = [...knownNames(entityType, record), entityId]
  const { displayName } = namedRecord(entityType, record)
  const shown = isKnownAsShown(entityType, displayName) ? [displayName] : []
  const named = referencesTo(entityType).flatMap(row => {
    const names = [...own, ...(row.byDisplayName ? shown : [])]
    const [first, second = first] = row.labels
    return findReferring(lists, row, names).map(user => ({
      entityType: row.from,
      entityId: user.id,
      entityName: nameOf(user),
      field: namesAt(user, row.paths[0] ?? '').some(named => names.includes(named)) ? first : second,
    }))
  })
  const gated = findGatedMechanics(lists, gateOf(entityType, record)).map(user => ({
    entityType: 'InherentPower',
    entityId: user.id,
    entityName: nameOf(user),
    field: 'Who gets it',
  }))
  return [...named, ...gated]
}
