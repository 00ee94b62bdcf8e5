import { nameOf } from '#ui/records/recordNames.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { findByName, isStyleWord } from './findReferring.ts'
import { findGateOwners } from './gatedMechanics.ts'
import { namesAt } from './referenceFields.ts'
import type { ReferenceLists } from './referenceLists.ts'
import { isKnownAsShown, isStockArchetype } from './stockArchetype.ts'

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
  /** Where the names lead: the first type that has them, else the last. */
  to: readonly EntityType[]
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
  { of: 'Powerset', to: ['Archetype'], names: at('archetypeTarget', 'Target Archetype') },
  { of: 'Powerset', to: ['Animation'], names: powerAnimations },
  { of: 'Archetype', to: ['Powerset'], names: at('primaryPowersets', 'Primary Powerset') },
  { of: 'Archetype', to: ['Powerset'], names: at('secondaryPowersets', 'Secondary Powerset') },
  { of: 'InherentPower', to: ['Archetype', 'Powerset'], names: at('associatedWith', 'Associated With') },
  { of: 'TemporaryPower', to: ['Animation'], names: at('animation', 'Animation') },
  { of: 'Animation', to: ['Powerset'], names: at('linkedPowersetId', 'Linked Powerset') },
  { of: 'Animation', to: ['Archetype'], names: at('linkedArchetypeId', 'Linked Archetype') },
  { of: 'NPC', to: ['TemporaryPower'], names: at('temporaryPowersForSale[].powerName', 'Temp Power for Sale') },
]

/** Whether a record of the type may name an archetype; then the game's own have to be loaded first. */
export const namesArchetypes = (entityType: string): boolean =>
  OUTGOING.some(({ of, to }) => of === entityType && to.includes('Archetype'))

function check({ label, refName }: Named, to: readonly EntityType[], lists: ReferenceLists): ReferenceCheck {
  for (const entityType of to) {
    const linked = lists(entityType).find(({ id }) => id === refName)
    if (linked) return { label, refName: nameOf(linked), entityType, found: true, entityId: linked.id }
    const target = findByName(lists(entityType), refName)
    if (target && (target.name === refName || isKnownAsShown(entityType, refName)))
      return { label, refName, entityType, found: true, entityId: target.id }
  }
  if (to.includes('Archetype') && isStockArchetype(refName))
    return { label, refName, entityType: 'Archetype', found: true }
  return { label, refName, entityType: to.at(-1) ?? '', found: false }
}

/** The records that this one names. */
export const collectOutgoingReferences = (
  entityType: string,
  record: object,
  lists: ReferenceLists,
): ReferenceCheck[] => [
  ...OUTGOING.filter(({ of }) => of === entityType).flatMap(({ to, names }) =>
    names(record)
      .filter(({ refName }) => !(to.includes('Animation') && isStyleWord('Animation', refName)))
      .map(named => check(named, to, lists)),
  ),
  ...findGateOwners(lists, record).map(gate => ({
    label: 'Who gets it',
    refName: nameOf(gate.owner),
    entityType: gate.entityType,
    found: true,
    entityId: gate.owner.id,
  })),
]
