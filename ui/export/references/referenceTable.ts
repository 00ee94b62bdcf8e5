import { STORED_CONTENT } from '#ui/defs/definitions.ts'
import type { StoredContentType } from '#ui/records/contentTypes.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'

/** The fields in which records of one type refer to others, and what the tools call them. */
export interface Reference {
  from: EntityType
  /** The types that the names may belong to. The first type that has a name counts. */
  to: readonly EntityType[]
  /** The fields and their labels. A field of plain names without a label only repeats what another one says. */
  places: Readonly<Record<string, string>>
  /** Set when the fields contain names as the game's files write them, alone or among other words. */
  isInFiles?: true
  /** For each field, the field with the category that its powersets must belong to. */
  standsIn?: Readonly<Record<string, string>>
  /** Set when the fields may also contain the names that the screen shows. */
  byShownName?: true
  /** The label on the page of the record that is referred to, if it differs from the one in `places`. */
  usage?: string
  /** The label in the question before a deletion, if those in `places` are too detailed. */
  lost?: string
  /** The text behind the name of the referring record, in the question before a renaming. */
  remark?: string
}

type Row = Omit<Reference, 'from' | 'isInFiles'>

/** The fields that contain the plain name of another record. */
const NAMES: { readonly [From in StoredContentType | 'Template']: readonly Row[] } = {
  Template: [
    {
      to: ['Archetype'],
      places: { 'templateData.archetypeId': 'Template Data', 'templateData.archetypeName': '' },
      usage: 'Template Data',
      lost: 'templateData',
    },
  ],
  Archetype: [
    {
      to: ['Powerset'],
      places: { primaryPowersets: 'Primary Powerset', secondaryPowersets: 'Secondary Powerset' },
      standsIn: { primaryPowersets: 'primaryCategory', secondaryPowersets: 'secondaryCategory' },
      byShownName: true,
    },
    { to: ['InherentPower'], places: { inherentPowers: 'Inherent Powers' } },
  ],
  Powerset: [
    { to: ['Archetype'], places: { archetypeTarget: 'Target Archetype' }, byShownName: true },
    {
      to: ['Animation'],
      places: { 'powers[].animation': 'Animation' },
      usage: 'Power Animation',
      remark: ' (power animations)',
    },
  ],
  Animation: [
    {
      to: ['Powerset'],
      places: { linkedPowersetId: 'Linked Powerset', powerset: '' },
      usage: 'Powerset',
      lost: 'powerset',
    },
    { to: ['Archetype'], places: { linkedArchetypeId: 'Linked Archetype' }, usage: 'Archetype' },
  ],
  InherentPower: [
    { to: ['Archetype', 'Powerset'], places: { associatedWith: 'Associated With' }, byShownName: true },
    { to: ['Animation'], places: { animation: 'Animation' } },
  ],
  TemporaryPower: [{ to: ['Animation'], places: { animation: 'Animation' } }],
  IncarnatePower: [{ to: ['IncarnateSlot'], places: { slotKey: 'Slot' } }],
  Inspiration: [],
  NPC: [
    {
      to: ['TemporaryPower'],
      places: { 'temporaryPowersForSale[].powerName': 'Temp Power for Sale' },
      usage: 'Temp Powers for Sale',
      lost: 'temporaryPowersForSale',
      remark: ' (powers for sale)',
    },
    {
      to: ['Salvage', 'Recipe', 'Inspiration'],
      places: { 'itemsForSale[].itemName': 'Item for Sale', 'itemsToBuy[].itemName': 'Item to Buy' },
      usage: 'Goods',
      lost: 'goods',
      remark: ' (goods)',
    },
    {
      to: ['Salvage'],
      places: {
        'itemsForSale[].currency': 'Currency',
        'itemsToBuy[].currency': 'Currency',
        'temporaryPowersForSale[].currency': 'Currency',
      },
      usage: 'Prices',
      lost: 'prices',
      remark: ' (prices)',
    },
  ],
  Salvage: [],
  Recipe: [
    {
      to: ['Salvage'],
      places: { 'SalvageComponents[].salvage': 'Salvage Component' },
      usage: 'Salvage Components',
      lost: 'SalvageComponents',
    },
    { to: ['Recipe'], places: { RecipeReward: 'Recipe Reward' } },
  ],
  EnhancementSet: [],
}

const MODIFIERS = ['attribMods[].fields.*', 'attribMods[].extras.unknownFields.*']

/**
 * Where a record names powers, classes and effect files as the game's own files do: what a modifier grants, what a power
 * requires, the file that it plays. A star stands for every field.
 */
const NAMES_IN_FILES: { readonly [From in StoredContentType]: readonly string[] } = {
  Powerset: [
    'powers[].visualFX',
    'powers[].powerRedirector',
    'powers[].extras.unknownTopLevelFields.*',
    ...MODIFIERS.map(path => `powers[].${path}`),
  ],
  TemporaryPower: ['visualFX', 'activateRequires', 'extras.otherLines', ...MODIFIERS],
  InherentPower: [
    'activateRequires',
    'buyRequires',
    'attribMods[].*',
    'extras.otherLines',
    'mechanic.classGate',
    'mechanic.powerGate',
    'mechanic.parameters.*',
    'mechanic.powers[].*',
    'mechanic.powers[].attribMods[].*',
    'mechanic.powers[].extraFields.*',
  ],
  IncarnatePower: ['fields.*', 'extras.unknownTopLevelFields.*', ...MODIFIERS],
  Inspiration: ['visualFX', 'attribMods[].*', 'extras.otherLines'],
  EnhancementSet: [
    'boostSet.BoostLists[].Boosts',
    'boostSet.Bonuses[].AutoPowers',
    'enhancements[].AttribMods[].*',
    'enhancements[].extras.unknownTopLevelFields.*',
  ],
  Recipe: ['EnhancementReward'],
  NPC: ['className'],
  Archetype: [],
  Animation: [],
  Salvage: [],
}

/** Labels for fields whose own name says too little. */
const WORDS: ReadonlyMap<string, string> = new Map([
  ['mechanic.classGate', 'Who gets it'],
  ['mechanic.powerGate', 'Who gets it'],
])

const inFiles = (paths: readonly string[]) => ({
  to: [...STORED_CONTENT],
  places: Object.fromEntries(paths.map(path => [path, WORDS.get(path) ?? ''])),
  isInFiles: true as const,
})

const FROM = ['Template', ...STORED_CONTENT] as const

/** All fields by which records refer to each other. The checks, the report and all tools use this table. */
export const REFERENCES: readonly Reference[] = [
  ...FROM.flatMap(from => NAMES[from].map(row => ({ from, ...row }))),
  ...STORED_CONTENT.map(from => ({ from, ...inFiles(NAMES_IN_FILES[from]) })),
]

export const referencesFrom = (entityType: string) => REFERENCES.filter(({ from }) => from === entityType)

export const referencesTo = (entityType: string) => REFERENCES.filter(({ to }) => to.some(type => type === entityType))
