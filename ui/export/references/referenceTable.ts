import { STORED_CONTENT } from '#ui/defs/definitions.ts'
import type { StoredContentType } from '#ui/records/contentTypes.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'

/** Where records of one type name others, and how the tools speak of it. */
export interface Reference {
  from: EntityType
  /** What the names lead to: the first type that has them. */
  to: readonly EntityType[]
  /** The fields, and what each is called. One without a word holds a copy of what another one says. */
  places: Readonly<Record<string, string>>
  /** Set where the fields hold names as the game's files have them, among other words or alone. */
  isInFiles?: true
  /** Where the sets that a class names in these fields have to stand: the fields that say so. */
  standsIn?: Readonly<Record<string, string>>
  /** They may also name a record as the screen shows it. */
  byShownName?: true
  /** On the page of a named record: what the field is called, where it isn't as above. */
  usage?: string
  /** Before a deletion: the field, where the places say too much. */
  lost?: string
  /** Before a renaming: what stands behind the name of the referring record. */
  remark?: string
}

type Row = Omit<Reference, 'from' | 'isInFiles'>

/** Where a record has the plain name of another. */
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

/** Where the key of the file says too little. */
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

/** Everything by which records name each other: the checks, the report and all tools ask it. */
export const REFERENCES: readonly Reference[] = [
  ...FROM.flatMap(from => NAMES[from].map(row => ({ from, ...row }))),
  ...STORED_CONTENT.map(from => ({ from, ...inFiles(NAMES_IN_FILES[from]) })),
]

export const referencesFrom = (entityType: string) => REFERENCES.filter(({ from }) => from === entityType)

export const referencesTo = (entityType: string) => REFERENCES.filter(({ to }) => to.some(type => type === entityType))
