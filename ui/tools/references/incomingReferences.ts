import { nameOf } from '#ui/data/versions.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { findReferring, type ReferenceFields } from './findReferring.ts'
import { namesAt } from './referenceFields.ts'
import type { ReferenceLists } from './referenceLists.ts'

/** One record that names another. */
export interface ReferenceUsage {
  entityType: string
  entityId: string
  entityName: string
  /** What the field that holds the name is called. */
  field: string
}

interface IncomingRow extends ReferenceFields {
  /** What the first path is called, and the second. */
  labels: readonly [string, string?]
  /** Whether they may name it as the screen shows it. */
  byDisplayName?: true
}

/** Who names a record of each type. Renaming and deleting look at related fields by rules of their own. */
const INCOMING: readonly IncomingRow[] = [
  {
    of: 'Powerset',
    from: 'Archetype',
    paths: ['primaryPowersets', 'secondaryPowersets'],
    labels: ['Primary Powerset', 'Secondary Powerset'],
    byDisplayName: true,
  },
  { of: 'Powerset', from: 'Animation', paths: ['powerset', 'linkedPowersetId'], labels: ['Powerset'] },
  {
    of: 'Powerset',
    from: 'InherentPower',
    paths: ['associatedWith'],
    labels: ['Associated With'],
    byDisplayName: true,
    unlessIn: 'Archetype',
  },
  {
    of: 'Archetype',
    from: 'Template',
    paths: ['templateData.archetypeId', 'templateData.archetypeName'],
    labels: ['Template Data'],
  },
  {
    of: 'Archetype',
    from: 'Powerset',
    paths: ['archetypeTarget'],
    labels: ['Target Archetype'],
    byDisplayName: true,
  },
  {
    of: 'Archetype',
    from: 'InherentPower',
    paths: ['associatedWith'],
    labels: ['Associated With'],
    byDisplayName: true,
  },
  { of: 'Archetype', from: 'Animation', paths: ['linkedArchetypeId'], labels: ['Archetype'] },
  { of: 'InherentPower', from: 'Archetype', paths: ['inherentPowers'], labels: ['Inherent Powers'] },
  {
    of: 'TemporaryPower',
    from: 'NPC',
    paths: ['temporaryPowersForSale[].powerName'],
    labels: ['Temp Powers for Sale'],
  },
  { of: 'Animation', from: 'Powerset', paths: ['powers[].animation'], labels: ['Power Animation'] },
  { of: 'Animation', from: 'InherentPower', paths: ['animation'], labels: ['Animation'] },
  { of: 'Animation', from: 'TemporaryPower', paths: ['animation'], labels: ['Animation'] },
]

/** The stored records that name this one. */
export function collectIncomingReferences(
  entityType: string,
  record: object,
  entityId: string,
  lists: ReferenceLists,
): ReferenceUsage[] {
  const { name, displayName } = fieldsOf(record)
  return INCOMING.filter(({ of }) => of === entityType).flatMap(row => {
    const names = [textOf(name), entityId, ...(row.byDisplayName ? [textOf(displayName)] : [])]
    const [first, second = first] = row.labels
    return findReferring(lists, row, names).map(user => ({
      entityType: row.from,
      entityId: user.id,
      entityName: nameOf(user),
      field: namesAt(user, row.paths[0] ?? '').some(named => names.includes(named)) ? first : second,
    }))
  })
}
