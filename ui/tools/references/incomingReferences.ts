import { listsWithout, type ReferenceLists } from '#ui/export/references/referenceLists.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { findUses, knownAs } from './findUses.ts'

/** One record that names another. */
export interface ReferenceUsage {
  entityType: string
  entityId: string
  entityName: string
  /** What the field that holds the name is called. */
  field: string
}

/** The stored records that name this one. */
export const collectIncomingReferences = (
  entityType: string,
  record: object,
  entityId: string,
  stores: ReferenceLists,
): ReferenceUsage[] =>
  findUses(entityType, knownAs(entityType, record, entityId), listsWithout(stores, entityType, entityId)).map(
    ({ reference, user, field }) => ({
      entityType: reference.from,
      entityId: user.id,
      entityName: nameOf(user),
      field,
    }),
  )
