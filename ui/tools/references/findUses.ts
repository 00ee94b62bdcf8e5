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

/** By what others may refer to a record. */
export interface KnownAs {
  names: readonly string[]
  /** As the screen shows it: only some fields hold that. */
  shown: readonly string[]
  /** As the game's files name it and what it defines. */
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
  /** What the first field is called in which it does. */
  field: string
}

/** Whether a name leads to the first type that has it, and not to the one that is looked for. */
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

/** The records that refer to one of the type, in the order of the table. */
export const findUses = (entityType: string, known: KnownAs, lists: ReferenceLists): Use[] =>
  referencesTo(entityType).flatMap(reference => usesAt(reference, entityType, known, lists))
