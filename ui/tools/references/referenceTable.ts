import { effectPathOf } from '#ui/defs/animations/animationFiles.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import type { ReferenceFields } from './findReferring.ts'

/** Who names a record of each type, and how the tools speak of it. */
export interface ReferenceRow extends ReferenceFields {
  /** In the dependency graph: what the first path is called, and the second. */
  labels: readonly [string, string?]
  /** In the dependency graph they also count when they name it as the screen shows it. */
  byDisplayName?: true
  /** Before a deletion: names the fields where the paths say too much. */
  lostField?: string
  /** Before a renaming: what stands before the name of the referring record, and after it. */
  words: readonly [string, string?]
  /** Where they hold the internal name, if not at all paths. */
  renamedPaths?: readonly string[]
}

/** Where powers name the file of an effect. */
const EFFECT_FILES: readonly (readonly [from: EntityType, word: string, ...paths: string[]])[] = [
  ['Powerset', 'Powerset', 'powers[].visualFX'],
  ['TemporaryPower', 'Temporary Power', 'visualFX'],
  ['Inspiration', 'Inspiration', 'visualFX'],
  ['IncarnatePower', 'Incarnate Power', 'fields.VisualFX', 'fields.include'],
]

const REFERENCES: readonly ReferenceRow[] = [
  {
    of: 'Powerset',
    from: 'Archetype',
    paths: ['primaryPowersets', 'secondaryPowersets'],
    labels: ['Primary Powerset', 'Secondary Powerset'],
    byDisplayName: true,
    words: ['Archetype'],
  },
  {
    of: 'Powerset',
    from: 'Animation',
    paths: ['powerset', 'linkedPowersetId'],
    labels: ['Powerset'],
    lostField: 'powerset',
    words: ['Animation'],
  },
  {
    of: 'Powerset',
    from: 'InherentPower',
    paths: ['associatedWith'],
    labels: ['Associated With'],
    byDisplayName: true,
    words: ['Inherent Power'],
    unlessIn: 'Archetype',
  },
  {
    of: 'Archetype',
    from: 'Template',
    paths: ['templateData.archetypeId', 'templateData.archetypeName'],
    labels: ['Template Data'],
    lostField: 'templateData',
    words: ['Template'],
    renamedPaths: ['templateData.archetypeName'],
  },
  {
    of: 'Archetype',
    from: 'Powerset',
    paths: ['archetypeTarget'],
    labels: ['Target Archetype'],
    byDisplayName: true,
    words: ['Powerset'],
  },
  {
    of: 'Archetype',
    from: 'InherentPower',
    paths: ['associatedWith'],
    labels: ['Associated With'],
    byDisplayName: true,
    words: ['Inherent Power'],
  },
  {
    of: 'Archetype',
    from: 'Animation',
    paths: ['linkedArchetypeId'],
    labels: ['Archetype'],
    words: ['Animation'],
  },
  {
    of: 'InherentPower',
    from: 'Archetype',
    paths: ['inherentPowers'],
    labels: ['Inherent Powers'],
    words: ['Archetype'],
  },
  {
    of: 'TemporaryPower',
    from: 'NPC',
    paths: ['temporaryPowersForSale[].powerName'],
    labels: ['Temp Powers for Sale'],
    lostField: 'temporaryPowersForSale',
    words: ['NPC', ' (powers for sale)'],
  },
  {
    of: 'Animation',
    from: 'Powerset',
    paths: ['powers[].animation'],
    labels: ['Power Animation'],
    words: ['Powerset', ' (power animations)'],
  },
  {
    of: 'Animation',
    from: 'InherentPower',
    paths: ['animation'],
    labels: ['Animation'],
    words: ['Inherent Power'],
  },
  {
    of: 'Animation',
    from: 'TemporaryPower',
    paths: ['animation'],
    labels: ['Animation'],
    words: ['Temporary Power'],
  },
  ...EFFECT_FILES.map(([from, word, ...paths]): ReferenceRow => ({
    of: 'Animation',
    from,
    paths,
    written: effectPathOf,
    labels: ['Visual FX'],
    words: [word, ' (visual effect)'],
  })),
]

export const referencesTo = (entityType: string): readonly ReferenceRow[] =>
  REFERENCES.filter(({ of }) => of === entityType)
