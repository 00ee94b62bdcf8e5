import { definitionsOf } from '#ui/defs/definitions.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { ANIMATION_STYLES } from '#ui/records/temporary-powers/temporaryPowerChoices.ts'
import { clueToName, clueToPath } from './clueTo.ts'
import { mayHaveNames, namesInText } from './namesInText.ts'
import type { NamedRecord, ProjectNames } from './projectNames.ts'
import { type Place, textsAt } from './referenceFields.ts'
import { type Reference, referencesFrom } from './referenceTable.ts'
import { isKnownAsShown, isStockArchetype } from './stockArchetype.ts'

/** One name that a record holds, and where it leads. */
export interface ReferenceCheck {
  label: string
  refName: string
  /** What the name should lead to. */
  entityType: string
  found: boolean
  /** Missing where the game itself brings the thing along. */
  entityId?: string
  /** Set where the name should lead into the project and doesn't: what it may mean now. */
  clue?: string
  /** Whether what it has led to is still here, if by another name. */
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

/** The words that an animation field offers: they mean no record, not even one that is called the same. */
export const isStyleWord = (types: readonly EntityType[], name: string) =>
  types.includes('Animation') && ANIMATION_STYLES.includes(name)

/** What one finds under a plain name: the first type that has it counts. */
export function findNamed(names: ProjectNames, types: readonly EntityType[], name: string): NamedRecord | undefined {
  for (const type of types) {
    const record = names.ofType(type).byName.get(name)
    if (record && (record.shown !== name || record.name === name || isKnownAsShown(type, name))) return record
  }
  return undefined
}

/** Where a class looks for the sets that it names in a field. */
const categoryFor = ({ standsIn }: Reference, { field }: Place, owner: object) =>
  textOf(fieldsOf(owner)[standsIn?.[field] ?? '']).trim()

/** The game takes no set from another category. */
function clueToStray(category: string, { paths: [path = ''] }: NamedRecord) {
  const [place = ''] = path.split('.')
  if (!category || !place || isSameName(category, place)) return undefined
  return `It stands in ${place}, and the class looks in ${category}. Move the powerset there, or copy it.`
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
  const clue = clueToName(names, to, refName) ?? (category ? clueToPath(names, `${category}.${refName}`) : undefined)
  return [{ refName, entityType: to.at(-1) ?? '', found: false, ...clue }]
}

/** What stands under a path, by how the path begins. All others are powers of sets. */
const TYPES_OF_PATHS: readonly (readonly [RegExp, EntityType])[] = [
  [/^Class_/i, 'Archetype'],
  [/\.pfx$/i, 'Animation'],
  [/^Boosts\./i, 'EnhancementSet'],
  [/^Temporary_Powers\./i, 'TemporaryPower'],
  [/^Inherent\./i, 'InherentPower'],
  [/^Incarnate\./i, 'IncarnatePower'],
  [/^Inspirations\./i, 'Inspiration'],
]

/** Other texts that look like paths are files of the game, and too many to list. */
const isPowerOrClass = (name: string) => /^[A-Za-z]\w*\.\w+\.\w+$|^Class_/.test(name)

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
  // A line that no field holds begins with its key.
  const label = word || capitalized((field === 'otherLines' && text.trim().split(/\s/)[0]) || field)
  return part ? `${at.startsWith('enhancements') ? 'Enhancement' : 'Power'} "${part}" ${label}` : label
}

/** The names that a record holds, and where each leads. */
export function collectOutgoingReferences(entityType: string, record: object, names: ProjectNames): ReferenceCheck[] {
  const own = new Set(definitionsOf(entityType, record).map(({ path }) => path.toLowerCase()))
  const found = referencesFrom(entityType).flatMap(reference =>
    Object.entries(reference.places).flatMap(([path, word]) => {
      if (!reference.isInFiles && !word) return []
      return textsAt(record, path, reference.isInFiles && mayHaveNames).flatMap(place => {
        const led = reference.isInFiles ? followPaths(names, place, own) : followName(names, reference, place, record)
        return led.map(rest => ({ label: labelOf(place, word), at: place.at, ...rest }))
      })
    }),
  )
  // A power requires the same thing in several of its lines, and every step of a mechanic what the whole is kept for.
  const keyOf = ({ label, refName, at }: ReferenceCheck) =>
    at.startsWith('mechanic.') ? refName : `${label} ${refName}`
  const seen = new Set<string>()
  return found.filter(reference => !seen.has(keyOf(reference)) && seen.add(keyOf(reference)))
}
