import { incarnateCopyNames } from './incarnates/incarnateCopyNames.ts'
import { nextCopyName } from './nextCopyName.ts'
import { acceptedName, namedRecord, nameOf } from './recordNames.ts'

type CopyNames = ReturnType<typeof namedRecord>

/** The kinds that have their own rule for the names of copies. */
const OWN_WAYS: ReadonlyMap<string, (record: object, stored: readonly object[]) => CopyNames> = new Map([
  ['IncarnatePower', incarnateCopyNames],
])

/** Returns the names for a copy of a record, which no stored record has. */
export function copyNames(entityType: string, record: object, stored: readonly object[]): CopyNames {
  const ownWay = OWN_WAYS.get(entityType)
  if (ownWay) return ownWay(record, stored)
  const { name, displayName } = namedRecord(entityType, record)
  const shownName = nameOf({ displayName, name }) || 'Entity'
  const taken = stored.map(other => namedRecord(entityType, other).name)
  return {
    name: nextCopyName(acceptedName(entityType, name) || displayName || 'Entity', taken),
    displayName: `${shownName} (Copy)`,
  }
}
