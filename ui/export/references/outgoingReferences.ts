import { definitionsOf } from '#ui/defs/definitions.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { GAME_MONEY } from '#ui/records/npcs/npc.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { ANIMATION_STYLES } from '#ui/records/temporary-powers/temporaryPowerChoices.ts'
import { clueToName, clueToPath } from './clueTo.ts'
import { namesInText } from './namesInText.ts'
import type { NamedRecord, ProjectNames } from './projectNames.ts'
import { fileNamesAt, type Place, textsAt } from './referenceFields.ts'
import { type Reference, referencesFrom } from './referenceTable.ts'
import { isKnownAsShown, isStockArchetype } from './stockArchetype.ts'

/** One name that a record refers to, and what it leads to. */
export interface ReferenceCheck {
  label: string
  refName: string
  /** What the name should lead to. */
  entityType: string
  found: boolean
  /** Missing when no stored record has the name, even if the game has it. */
  entityId?: string
  /** Set when the name should lead into the project but doesn't: the reason, and what may be meant. */
  clue?: string
  /** Whether the record that it led to still exists, perhaps by another name. */
  isStillHere?: boolean
  /** The field that holds it, such as `powers[0].animation`. */
  at: string
}

type Led = Omit<ReferenceCheck, 'label' | 'at'>

const ledTo = ({ entityType, id, shown }: NamedRecord, refName = shown): Led => ({
  refName,
  entityType,
  found: true,
  entityId: id,
})

/** Whether a name is a word that animation fields offer. These never mean a record, even if one has the same name. */
export const isStyleWord = (types: readonly EntityType[], name: string) =>
  types.includes('Animation') && ANIMATION_STYLES.includes(name)

/** Finds the record with a plain name. The first type that has one counts. */
export function findNamed(names: ProjectNames, types: readonly EntityType[], name: string): NamedRecord | undefined {
  for (const type of types) {
    const record = names.ofType(type).byName.get(name)
    if (record && (record.shown !== name || record.name === name || isKnownAsShown(type, name))) return record
  }
  return undefined
}

/** The category in which a class looks for the powersets that it names in a field. */
const categoryFor = ({ standsIn }: Reference, { field }: Place, owner: object) =>
  textOf(fieldsOf(owner)[standsIn?.[field] ?? '']).trim()

/** The category of a powerset follows its class, but only when the class is picked. */
export const HOW_TO_MOVE =
  'To move it there, open the powerset and pick the class under Identity, even if it is named there already.'

/** The clue for a powerset outside the category of the class: the game doesn't accept it there. */
function clueToStray(category: string, { paths: [path = ''] }: NamedRecord) {
  const [place = ''] = path.split('.')
  if (!category || !place || isSameName(category, place)) return undefined
  return `It stands in ${place}, and the class looks in ${category}. ${HOW_TO_MOVE}`
}

function followName(names: ProjectNames, reference: Reference, place: Place, owner: object): Led[] {
  const { to } = reference
  const refName = place.text
  if (isStyleWord(to, refName)) return []
  const category = categoryFor(reference, place, owner)
  const record = findNamed(names, to, refName)
  if (record) {
    const clue = clueToStray(category, record)
    return [{ ...ledTo(record, record.id === refName ? record.shown : refName), ...(clue && { clue, found: false }) }]
  }
  if (to.includes('Archetype') && isStockArchetype(refName)) return [{ refName, entityType: 'Archetype', found: true }]
  if (place.field === 'currency' && GAME_MONEY.some(money => isSameName(money, refName))) return []
  const clue = clueToName(names, to, refName) ?? (category ? clueToPath(names, `${category}.${refName}`) : undefined)
  return [{ refName, entityType: to.at(-1) ?? '', found: false, ...clue }]
}

/** The type that a path belongs to, by the form of the path. All others are powersets and their powers. */
const TYPES_OF_PATHS: readonly (readonly [RegExp, EntityType])[] = [
  [/^Class_/i, 'Archetype'],
  [/\.pfx$/i, 'Animation'],
  [/^Boosts\./i, 'EnhancementSet'],
  [/^Temporary_Powers\./i, 'TemporaryPower'],
  [/^Inherent\./i, 'InherentPower'],
  [/^Incarnate\./i, 'IncarnatePower'],
  [/^Inspirations\./i, 'Inspiration'],
]

/** Whether a text surely names a power or a class. Other texts like paths are files of the game, too many to list. */
const isPowerOrClass = (name: string) => /^[A-Za-z][\w'-]*(?:\.[\w'-]+){2}$|^Class_/.test(name)

const followPaths = (names: ProjectNames, { text }: Place, own: ReadonlySet<string>): Led[] =>
  namesInText(text).flatMap((refName): Led[] => {
    if (own.has(refName.toLowerCase())) return []
    const record = names.byPath.get(refName.toLowerCase())
    if (record) return [ledTo(record, refName)]
    const entityType = TYPES_OF_PATHS.find(([fits]) => fits.test(refName))?.[1] ?? 'Powerset'
    if (entityType === 'Archetype' && isStockArchetype(refName)) return [{ refName, entityType, found: true }]
    const clue = clueToPath(names, refName)
    return clue || isPowerOrClass(refName) ? [{ refName, entityType, found: false, ...clue }] : []
  })

function labelOf({ text, field, part, at }: Place, word: string): string {
  // A line without a field of its own begins with its key.
  const label = word || capitalized((field === 'otherLines' && text.trim().split(/\s/)[0]) || field)
  return part ? `${at.startsWith('enhancements') ? 'Enhancement' : 'Power'} "${part}" ${label}` : label
}

/** Lists the names that a record refers to, and what each leads to. */
export function collectOutgoingReferences(entityType: string, record: object, names: ProjectNames): ReferenceCheck[] {
  const own = new Set(definitionsOf(entityType, record).map(({ path }) => path.toLowerCase()))
  const found = referencesFrom(entityType).flatMap(reference =>
    Object.entries(reference.places).flatMap(([path, word]) => {
      if (!reference.isInFiles && !word) return []
      const places = reference.isInFiles ? fileNamesAt(record, path) : textsAt(record, path)
      return places.flatMap(place => {
        const led = reference.isInFiles ? followPaths(names, place, own) : followName(names, reference, place, record)
        return led.map(rest => ({ label: labelOf(place, word), at: place.at, ...rest }))
      })
    }),
  )
  // Each name is listed once: a power may require the same thing in several lines, and every step of a mechanic repeats
  // whom the whole is for.
  const keyOf = ({ label, refName, at }: ReferenceCheck) =>
    at.startsWith('mechanic.') ? refName : `${label} ${refName}`
  const seen = new Set<string>()
  return found.filter(reference => !seen.has(keyOf(reference)) && seen.add(keyOf(reference)))
}
