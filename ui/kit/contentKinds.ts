import type { ContentType } from '#ui/records/contentTypes.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { incarnateZipStem } from '#ui/records/incarnates/incarnatePath.ts'
import type { AnyPageName, PageName } from './pages.ts'

/** The name of every kind of content that users make. */
export type ContentKindName = ContentType | 'EnhancementSet'

/** The key of a kind's examples and imports. */
export type ExampleKey =
  | 'powerset'
  | 'archetype'
  | 'inherent'
  | 'temporary'
  | 'incarnate'
  | 'npc'
  | 'animation'
  | 'salvage'
  | 'recipe'
  | 'enhancement'
  | 'inspiration'

/** The contracts that exports are written under. `ui/export/contracts/suiteContracts.ts` has a row for each. */
export type ContractName =
  | 'Powerset'
  | 'Archetype'
  | 'Enhancement'
  | 'InherentPower'
  | 'TemporaryPower'
  | 'IncarnatePower'
  | 'AnimationPfx'
  | 'NPC'
  | 'Inspiration'
  | 'SalvageCrafting'
  | 'RecipeCrafting'

/** The words, pages and names of a kind of content, in one place for all tools and pages. */
export interface ContentKind {
  /** The kind's name, such as "Temporary Power"; `plural` is the word for several. */
  word: string
  plural: string
  /** The type that its records are stored under. */
  storedAs: EntityType
  /** The page that creates a record or, with `?id=`, edits a stored one. */
  editPage: PageName
  /** The page that lists all stored records or, with `?id=`, shows one. */
  viewPage: AnyPageName
  /** Kinds without a key can't be imported from definition text. */
  example?: ExampleKey
  contract: ContractName
  /** The label of the export button. Kinds without one have two buttons: for the last folder, and for another one. */
  exportButton?: string
  /** Replaces the usual tooltip of the first of the two buttons (`quick`), and the usual note under both. */
  exportWords?: { quick: string; note: string }
  /** The word in the message after an export: "Exported Temporary_Powers to ...". */
  exported: string
  /** The start of its archives' names, if that isn't the contract's name. A function returns all of it but the time. */
  archive?: string | ((record: object) => string)
}

export const CONTENT_KINDS: Readonly<Record<ContentKindName, ContentKind>> = {
  Powerset: {
    word: 'Powerset',
    plural: 'Powersets',
    storedAs: 'Powerset',
    editPage: 'CreatePowerset',
    viewPage: 'ViewPowerset',
    example: 'powerset',
    contract: 'Powerset',
    exportWords: {
      quick: 'Export to last-used folder using CoH data paths',
      note: 'Files are written as City of Heroes data paths (for example data/defs/powers and texts/english/powers) under the folder you choose, with no extra project wrapper folder. Download reuses the last folder you granted access to; Generate Files always opens the folder picker.',
    },
    exported: 'powerset files',
  },
  Archetype: {
    word: 'Archetype',
    plural: 'Archetypes',
    storedAs: 'Archetype',
    editPage: 'CreateArchetype',
    viewPage: 'ViewArchetype',
    example: 'archetype',
    contract: 'Archetype',
    exported: 'archetype files',
  },
  TemporaryPower: {
    word: 'Temporary Power',
    plural: 'Temporary Powers',
    storedAs: 'TemporaryPower',
    editPage: 'CreateTemporaryPower',
    viewPage: 'ViewTemporaryPower',
    example: 'temporary',
    contract: 'TemporaryPower',
    exportButton: 'Export Temporary_Powers Files (.categories / .powersets / .powers)',
    exported: 'Temporary_Powers',
  },
  Inspiration: {
    word: 'Inspiration',
    plural: 'Inspirations',
    storedAs: 'Inspiration',
    editPage: 'CreateInspiration',
    viewPage: 'ViewInspiration',
    example: 'inspiration',
    contract: 'Inspiration',
    exportButton: 'Export Inspiration Files (.powers / .powersets / .categories / .ms)',
    exported: 'Inspirations',
  },
  InherentPower: {
    word: 'Inherent Power',
    plural: 'Inherent Powers',
    storedAs: 'InherentPower',
    editPage: 'CreateInherentPower',
    viewPage: 'ViewInherentPower',
    example: 'inherent',
    contract: 'InherentPower',
    exportButton: 'Export Inherent Power Files',
    exported: 'Inherent Power',
  },
  // A whole mechanic is stored among the single powers and exported under their contract.
  InherentMechanic: {
    word: 'Inherent Mechanic',
    // They are listed with the single powers.
    plural: 'Inherent Powers',
    storedAs: 'InherentPower',
    editPage: 'CreateInherentPower',
    viewPage: 'ViewInherentPower',
    contract: 'InherentPower',
    exportButton: 'Export Inherent Files',
    exported: 'mechanic files',
    archive: 'mechanic',
  },
  IncarnatePower: {
    word: 'Incarnate Power',
    plural: 'Incarnate Powers',
    storedAs: 'IncarnatePower',
    editPage: 'CreateIncarnatePower',
    viewPage: 'ViewIncarnatePower',
    example: 'incarnate',
    contract: 'IncarnatePower',
    exportButton: 'Export Incarnate Files',
    exported: 'Incarnate power',
    archive: incarnateZipStem,
  },
  NPC: {
    word: 'NPC',
    plural: 'NPCs',
    storedAs: 'NPC',
    editPage: 'CreateNPC',
    viewPage: 'ViewNPC',
    example: 'npc',
    contract: 'NPC',
    exportButton: 'Export NPC File',
    exported: 'NPC',
  },
  Animation: {
    word: 'Animation',
    plural: 'Animations',
    storedAs: 'Animation',
    editPage: 'CreateAnimation',
    viewPage: 'ManageAnimations',
    example: 'animation',
    contract: 'AnimationPfx',
    exportButton: 'Export Animation File',
    exported: 'animation',
  },
  EnhancementSet: {
    word: 'Enhancement Set',
    plural: 'Enhancement Sets',
    storedAs: 'EnhancementSet',
    editPage: 'CreateEnhancement',
    viewPage: 'CreateEnhancement',
    example: 'enhancement',
    contract: 'Enhancement',
    exportButton: 'Export Enhancement Files',
    exported: 'enhancement set',
  },
  Salvage: {
    word: 'Salvage',
    plural: 'Salvage',
    storedAs: 'Salvage',
    editPage: 'CreateSalvage',
    viewPage: 'CreateSalvage',
    example: 'salvage',
    contract: 'SalvageCrafting',
    exportButton: 'Export Fragment',
    exported: 'salvage',
  },
  Recipe: {
    word: 'Recipe',
    plural: 'Recipes',
    storedAs: 'Recipe',
    editPage: 'CreateRecipe',
    viewPage: 'CreateRecipe',
    example: 'recipe',
    contract: 'RecipeCrafting',
    exportButton: 'Export Fragment',
    exported: 'recipe',
  },
}

const isKindName = (name: string): name is ContentKindName => Object.hasOwn(CONTENT_KINDS, name)

/** Kinds by their own name and by their contract's, which differs for some. All keys are in lower case. */
const namesByKey: ReadonlyMap<string, ContentKindName> = new Map(
  Object.keys(CONTENT_KINDS)
    .filter(isKindName)
    .flatMap(name => [[CONTENT_KINDS[name].contract, name] as const, [name, name] as const])
    .toSorted(([key, name]) => (key === name ? 1 : -1))
    .map(([key, name]) => [key.toLowerCase(), name]),
)

/** Finds the kind for a name from a stored record, an address or a caller. */
export const findKindName = (name: string): ContentKindName | undefined => namesByKey.get(name.toLowerCase())

export function findKind(name: string): ContentKind | undefined {
  const kind = findKindName(name)
  return kind && CONTENT_KINDS[kind]
}

/** Returns the word for a record's type, as shown on badges. */
export const wordOfType = (entityType: string): string =>
  findKind(entityType)?.word ?? entityType.replaceAll(/(?<=[a-z])(?=[A-Z])/g, ' ')

/** Returns a kind's name as written in the middle of a sentence. */
export const inWords = (word: string): string => (/[A-Z]{2}/.test(word) ? word : word.toLowerCase())

/** The page that edits a record or, without an id, creates one. Templates are edited on the page that lists them. */
export const editPageOf = (entityType: string): PageName | undefined =>
  entityType === 'Template' ? 'ManageTemplates' : findKind(entityType)?.editPage
