import type { EntityType } from '#ui/records/entityRecord.ts'
import { ANIMATION_STYLES } from '#ui/records/temporary-powers/temporaryPowerChoices.ts'
import { keyOfName, namesAt } from './referenceFields.ts'
import type { ListedRecord, ReferenceLists } from './referenceLists.ts'

/** Where records name one of a certain type. */
export interface ReferenceFields {
  /** The type that is named. */
  of: string
  /** The records that name it. */
  from: EntityType
  /** Where they do: any of these paths. */
  paths: readonly string[]
  /** A name that a record of this type carries too means that record. */
  unlessIn?: EntityType
  /** How the field has a name, where it isn't as it stands. */
  written?: (name: string) => string
}

/** A name leads to the first record that carries it, inside the files or on the screen. */
export const findByName = (records: readonly ListedRecord[], wanted: string): ListedRecord | undefined =>
  records.find(({ name, displayName }) => name === wanted || displayName === wanted)

/** The words that an animation field offers: they mean no record, not even one that is called the same. */
export const isStyleWord = (type: string, name: string) => type === 'Animation' && ANIMATION_STYLES.includes(name)

/** The records that hold one of the names in one of the fields, in the order of their list. */
export function findReferring(
  lists: ReferenceLists,
  { of, from, paths, unlessIn, written = name => name }: ReferenceFields,
  names: readonly string[],
): readonly ListedRecord[] {
  const meant = new Set(
    names
      .filter(name => name && !isStyleWord(of, name) && !(unlessIn && findByName(lists(unlessIn), name)))
      .map(name => keyOfName(written(name))),
  )
  if (meant.size === 0) return []
  return lists(from).filter(record =>
    paths.some(path => namesAt(record, path).some(name => meant.has(keyOfName(name)))),
  )
}
