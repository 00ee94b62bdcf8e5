import { nameOf } from '#ui/data/versions.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'
import { findByName, isStyleWord } from './findReferring.ts'
import { namesAt } from './referenceFields.ts'
import { LISTED_TYPES, type ListName, type ReferenceLists } from './referenceLists.ts'

/** One record that another names, and whether there is such a record. */
export interface ReferenceCheck {
  label: string
  refName: string
  /** What the name should lead to. */
  entityType: string
  found: boolean
  /** Missing where the game itself brings the thing along. */
  entityId?: string
}

type Named = Pick<ReferenceCheck, 'label' | 'refName'>

interface OutgoingRow {
  of: string
  /** Where the names lead: the first list that has them, else the last. */
  to: readonly ListName[]
  names: (record: object) => readonly Named[]
}

const at = (path: string, label: string) => (record: object) =>
  namesAt(record, path).map(refName => ({ label, refName }))

function powerAnimations(powerset: object): Named[] {
  const { powers } = fieldsOf(powerset)
  return (Array.isArray(powers) ? powers : []).flatMap(power =>
    at('animation', `Power "${nameOf(fieldsOf(power))}" Animation`)(fieldsOf(power)),
  )
}

/** What a record of each type names, in the order in which it is shown. */
const OUTGOING: readonly OutgoingRow[] = [
  { of: 'Powerset', to: ['archetypes'], names: at('archetypeTarget', 'Target Archetype') },
  { of: 'Powerset', to: ['animations'], names: powerAnimations },
  { of: 'Archetype', to: ['powersets'], names: at('primaryPowersets', 'Primary Powerset') },
  { of: 'Archetype', to: ['powersets'], names: at('secondaryPowersets', 'Secondary Powerset') },
  { of: 'InherentPower', to: ['archetypes', 'powersets'], names: at('associatedWith', 'Associated With') },
  { of: 'TemporaryPower', to: ['animations'], names: at('animation', 'Animation') },
  { of: 'NPC', to: ['temporaryPowers'], names: at('temporaryPowersForSale[].powerName', 'Temp Power for Sale') },
]

const isSameName = (one: string | undefined, other: string) =>
  sanitizeIdentifier(one).toLowerCase() === sanitizeIdentifier(other).toLowerCase()

/** Whether a text means a class that the game brings along, by its plain name or as files write it: `Class_Blaster`. */
const isStockArchetype = (name: string) =>
  listArchetypes().some(({ id, displayName, header }) =>
    [id, displayName, header.Name].some(known => isSameName(known, name)),
  )

/** Whether a record of the type may name an archetype; then the game's own have to be loaded first. */
export const namesArchetypes = (entityType: string): boolean =>
  OUTGOING.some(({ of, to }) => of === entityType && to.includes('archetypes'))

function check({ label, refName }: Named, to: readonly ListName[], lists: ReferenceLists): ReferenceCheck {
  for (const list of to) {
    const target = findByName(lists[list], refName)
    if (target) return { label, refName, entityType: LISTED_TYPES[list], found: true, entityId: target.id }
  }
  if (to.includes('archetypes') && isStockArchetype(refName))
    return { label, refName, entityType: 'Archetype', found: true }
  return { label, refName, entityType: LISTED_TYPES[to.at(-1) ?? 'powersets'], found: false }
}

/** The records that this one names. */
export const collectOutgoingReferences = (
  entityType: string,
  record: object,
  lists: ReferenceLists,
): ReferenceCheck[] =>
  OUTGOING.filter(({ of }) => of === entityType).flatMap(({ to, names }) =>
    names(record)
      .filter(({ refName }) => !(to.includes('animations') && isStyleWord('Animation', refName)))
      .map(named => check(named, to, lists)),
  )
