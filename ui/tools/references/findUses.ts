import { definitionsOf } from '#ui/defs/definitions.ts'
import { namesInText } from '#ui/export/references/namesInText.ts'
import { isStyleWord } from '#ui/export/references/outgoingReferences.ts'
import { textsAt } from '#ui/export/references/referenceFields.ts'
import type { ListedRecord, ReferenceLists } from '#ui/export/references/referenceLists.ts'
import { type Reference, referencesTo } from '#ui/export/references/referenceTable.ts'
import { isKnownAsShown } from '#ui/export/references/stockArchetype.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { namedRecord } from '#ui/records/recordNames.ts'

/** The names by which other records may refer to a record. */
export interface KnownAs {
  names: readonly string[]
  /** Its display name, which only some fields may contain. */
  shown: readonly string[]
  /** The names of the record and its parts as the game's files write them. */
  paths: readonly string[]
}

export function knownAs(entityType: string, record: object, id: string): KnownAs {
  const { name, displayName } = namedRecord(entityType, record)
  return {
    names: [id, name].filter(Boolean),
    shown: displayName && isKnownAsShown(entityType, displayName) ? [displayName] : [],
    paths: definitionsOf(entityType, record).map(({ path }) => path),
  }
}

/** One record that refers to another. */
export interface Use {
  reference: Reference
  user: ListedRecord
  /** The label of the first field that does. */
  field: string
}

/** Whether a name means a record of another type, since the first type in `to` that has the name counts. */
const isAnothers = ({ to }: Reference, entityType: string, name: string, lists: ReferenceLists) =>
  to
    .slice(0, to.indexOf(entityType as EntityType))
    .some(type => lists(type).some(record => record.name === name || record.displayName === name))

function usesAt(reference: Reference, entityType: string, known: KnownAs, lists: ReferenceLists): Use[] {
  const { from, to, places, isInFiles, byShownName } = reference
  const names = isInFiles
    ? known.paths.map(path => path.toLowerCase())
    : [...known.names, ...(byShownName ? known.shown : [])].filter(
        name => !isStyleWord(to, name) && !isAnothers(reference, entityType, name, lists),
      )
  if (names.length === 0) return []
  const meant = new Set(names)
  const isMeant = (text: string) =>
    isInFiles ? namesInText(text).some(name => meant.has(name.toLowerCase())) : meant.has(text)

  return lists(from).flatMap(user => {
    for (const [path, word] of Object.entries(places)) {
      const [place] = textsAt(user, path, isMeant)
      if (place) return { reference, user, field: reference.usage ?? (word || capitalized(place.field)) }
    }
    return []
  })
}

/** Finds the records that refer to a record of this type, in the order of the reference table. */
export const findUses = (entityType: string, known: KnownAs, lists: ReferenceLists): Use[] =>
  referencesTo(entityType).flatMap(reference => usesAt(reference, entityType, known, lists))
