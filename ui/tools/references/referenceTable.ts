import { effectPathOf } from '#ui/defs/animations/animationFiles.ts'
import { boostPath } from '#ui/records/enhancements/enhancementDraft.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { INHERENT_SET_PATH } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { TEMPORARY_POWERS_SET } from '#ui/records/temporary-powers/temporaryPower.ts'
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

type Places = readonly (readonly [from: EntityType, word: string, ...paths: string[]])[]

/** Where powers name the file of an effect. */
const EFFECT_FILES: Places = [
  ['Powerset', 'Powerset', 'powers[].visualFX'],
  ['TemporaryPower', 'Temporary Power', 'visualFX'],
  ['Inspiration', 'Inspiration', 'visualFX'],
  ['IncarnatePower', 'Incarnate Power', 'fields.VisualFX', 'fields.include'],
  ['InherentPower', 'Inherent Power', 'mechanic.powers[].visualFX', 'mechanic.parameters.clickVisualFX'],
]

/** Where effects grant another power. */
const GRANTS: Places = [
  ['Powerset', 'Powerset', 'powers[].attribMods[].fields.Reward'],
  ['TemporaryPower', 'Temporary Power', 'attribMods[].fields.Reward'],
  ['InherentPower', 'Inherent Power', 'attribMods[].reward', 'mechanic.powers[].attribMods[].reward'],
  ['IncarnatePower', 'Incarnate Power', 'attribMods[].fields.Reward'],
  ['EnhancementSet', 'Enhancement Set', 'enhancements[].AttribMods[].Reward'],
]

/** The powers of one's own that are granted, and how. */
const GRANTED = [
  ['TemporaryPower', (name: string) => `${TEMPORARY_POWERS_SET}.${name}`],
  ['InherentPower', (name: string) => `${INHERENT_SET_PATH}.${name}`],
  // The powers of a set are known by their paths.
  ['Powerset', (path: string) => path],
] as const

const GOODS = ['itemsForSale[].itemName', 'itemsToBuy[].itemName']
const PRICES = ['itemsForSale[].currency', 'itemsToBuy[].currency', 'temporaryPowersForSale[].currency']

/** What characters trade in. */
const TRADED = [
  ['Salvage', ...GOODS, ...PRICES],
  ['Recipe', ...GOODS],
  ['Inspiration', ...GOODS],
] as const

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
  {
    of: 'Salvage',
    from: 'Recipe',
    paths: ['SalvageComponents[].salvage'],
    labels: ['Salvage Components'],
    lostField: 'SalvageComponents',
    words: ['Recipe'],
  },
  {
    of: 'Recipe',
    from: 'Recipe',
    paths: ['RecipeReward'],
    labels: ['Recipe Reward'],
    words: ['Recipe'],
  },
  {
    of: 'EnhancementSet',
    from: 'Recipe',
    paths: ['EnhancementReward'],
    written: boostPath,
    labels: ['Enhancement Reward'],
    words: ['Recipe'],
  },
  {
    of: 'IncarnateSlot',
    from: 'IncarnatePower',
    paths: ['slotKey'],
    labels: ['Slot'],
    words: ['Incarnate Power'],
  },
  ...TRADED.map(([of, ...paths]): ReferenceRow => ({
    of,
    from: 'NPC',
    paths,
    labels: ['Goods'],
    lostField: 'goods and prices',
    words: ['NPC', ' (goods and prices)'],
  })),
  ...GRANTED.flatMap(([of, written]) =>
    GRANTS.map(([from, word, ...paths]): ReferenceRow => ({
      of,
      from,
      paths,
      written,
      labels: ['Granted Power'],
      lostField: 'Reward',
      words: [word, ' (granted power)'],
    })),
  ),
]

export const referencesTo = (entityType: string): readonly ReferenceRow[] =>
  REFERENCES.filter(({ of }) => of === entityType)
