import { listsWithout, type ReferenceLists } from '#ui/export/references/referenceLists.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { findUses, knownAs } from './findUses.ts'

/** A record that refers to another one. */
export interface ReferenceUsage {
  entityType: string
  entityId: string
  entityName: string
  /** The label of the field that contains the reference. */
  field: string
}

/** Finds the stored records that refer to this one. */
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
