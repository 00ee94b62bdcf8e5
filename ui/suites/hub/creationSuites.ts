/*
 * Holds the table of creation suites, from which the hub draws its cards and the suite wizard
 * finds the suite named in an address. The table is keyed by suite, and the catalog turns it into
 * a list whose entries carry their key as well. The texts, paths and icons are plain data, so a
 * suite is changed here without touching the pages that show it. A key also links a suite to its
 * count and to its wizard loader, so the three tables have to agree on the keys.
 */
import {
  Coins,
  Film,
  FlaskConical,
  Gem,
  InfinityIcon,
  Layers,
  Palette,
  Pickaxe,
  ScrollText,
  Sparkles,
  Timer,
  UserRound,
  Users,
  type LucideIcon,
} from 'lucide-react'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { tableRows } from '#ui/records/tableRows.ts'
import type { CreationSuiteKey } from '#ui/tools/creations/countSuites.ts'

/**
 * What the pages need to know of one suite. The paths to the form and to the wizard are required,
 * because every card starts the wizard and the wizard can be skipped to the form. The optional
 * fields switch buttons of the card on: viewPath gives "Browse Existing", importType the import
 * dialog, and suitePath "Open Suite".
 */
export interface CreationSuiteEntry {
  /**
   * Compared with the "suite" parameter of the address, and used to look up the count and the
   * wizard.
   */
  key: CreationSuiteKey
  name: string
  description: string
  Icon: LucideIcon
  /**
   * Shown on the card word for word. "stable" is coloured as a success, and anything else as a
   * warning.
   */
  status: 'stable' | 'beta'
  /** The page of the suite's form. */
  createPath: string
  /** The page of the wizard that leads to the form. */
  wizardPath: string
  /** The page that lists the stored records. */
  viewPath?: string
  /** The type of files that can be imported. */
  importType?: ExampleKey
  /** The page with reference content for this suite. */
  suitePath?: string
}

/**
 * The Record type makes the compiler demand an entry for each suite key, so a new key can't be
 * forgotten here. Where a wizardPath has a "suite" parameter, it must repeat the entry's own key,
 * or the wizard page reports an unknown suite. Powersets have a wizard page of their own instead.
 * Values in a query must be percent-encoded: "Archetype/Class" is written as Archetype%2FClass.
 * For enhancements, salvage and recipes the same page serves as form and as list, so createPath
 * and viewPath are equal.
 */
const SUITES: Readonly<Record<CreationSuiteKey, Omit<CreationSuiteEntry, 'key'>>> = {
  powersets: {
    name: 'Powersets',
    description: 'Create custom power sets with unique abilities.',
    Icon: Layers,
    status: 'stable',
    createPath: '/CreatePowerset',
    wizardPath: '/PowersetWizard',
    viewPath: '/ViewPowerset',
    importType: 'powerset',
    suitePath: '/ReferenceLibrary?contentType=Powerset',
  },
  archetypes: {
    name: 'Archetypes',
    description: 'Define character classes with stats and powers.',
    Icon: UserRound,
    status: 'stable',
    createPath: '/CreateArchetype',
    wizardPath: '/SuiteWizard?suite=archetypes',
    viewPath: '/ViewArchetype',
    importType: 'archetype',
    suitePath: '/ReferenceLibrary?contentType=Archetype%2FClass',
  },
  inherentPowers: {
    name: 'Inherent Powers',
    description:
      'Author inherent mechanics — class-gated systems like Fury, Domination, and Impulse stacks — plus standalone inherent powers.',
    Icon: InfinityIcon,
    status: 'stable',
    createPath: '/CreateInherentPower',
    wizardPath: '/SuiteWizard?suite=inherentPowers',
    viewPath: '/ViewInherentPower',
    importType: 'inherent',
    suitePath: '/ReferenceLibrary?contentType=Inherent%20Power',
  },
  temporaryPowers: {
    name: 'Temporary Powers',
    description: 'Design limited-use abilities with charges and durations.',
    Icon: Timer,
    status: 'stable',
    createPath: '/CreateTemporaryPower',
    wizardPath: '/SuiteWizard?suite=temporaryPowers',
    viewPath: '/ViewTemporaryPower',
    importType: 'temporary',
    suitePath: '/ReferenceLibrary?contentType=Temporary%20Power',
  },
  incarnates: {
    name: 'Incarnates',
    description: 'Build slot-based Incarnate powers with guided and expert editing.',
    Icon: Sparkles,
    status: 'stable',
    createPath: '/CreateIncarnatePower',
    wizardPath: '/SuiteWizard?suite=incarnates',
    viewPath: '/ViewIncarnatePower',
    importType: 'incarnate',
    suitePath: '/Incarnates',
  },
  npcs: {
    name: 'NPCs',
    description: 'Create vendors, buyers, and quest givers.',
    Icon: Users,
    status: 'stable',
    createPath: '/CreateNPC',
    wizardPath: '/SuiteWizard?suite=npcs',
    viewPath: '/ViewNPC',
    importType: 'npc',
    suitePath: '/ReferenceLibrary?contentType=NPC',
  },
  animations: {
    name: 'Animations',
    description: 'Design visual effects and animation sequences.',
    Icon: Film,
    status: 'stable',
    createPath: '/CreateAnimation',
    wizardPath: '/SuiteWizard?suite=animations',
    viewPath: '/ManageAnimations',
    importType: 'animation',
    suitePath: '/ReferenceLibrary?contentType=Animation%20%2F%20FX%20%2F%20PFX',
  },
  enhancements: {
    name: 'Enhancements',
    description: 'Create custom enhancement sets with set bonuses.',
    Icon: Gem,
    status: 'stable',
    createPath: '/CreateEnhancement',
    wizardPath: '/SuiteWizard?suite=enhancements',
    viewPath: '/CreateEnhancement',
    importType: 'enhancement',
    suitePath: '/ReferenceLibrary?contentType=Enhancement',
  },
  salvage: {
    name: 'Salvage',
    description: 'Create simple salvage items for recipes and crafting.',
    Icon: Pickaxe,
    status: 'beta',
    createPath: '/CreateSalvage',
    wizardPath: '/SuiteWizard?suite=salvage',
    viewPath: '/CreateSalvage',
    importType: 'salvage',
    suitePath: '/ReferenceLibrary?extension=.salvage',
  },
  recipeCrafting: {
    name: 'Recipes / Crafting',
    description: 'Create DetailRecipe entries for enhancements and recipe purchases.',
    Icon: ScrollText,
    status: 'beta',
    createPath: '/CreateRecipe',
    wizardPath: '/SuiteWizard?suite=recipeCrafting',
    viewPath: '/CreateRecipe',
    importType: 'recipe',
    suitePath: '/ReferenceLibrary?extension=.recipe',
  },
  currency: {
    name: 'Currency',
    description:
      "Create brand-new token currencies consumed by recipes. The game's built-in economy currencies (Influence, Infamy, Prestige, account/store) are hardcoded in the engine and can't be edited.",
    Icon: Coins,
    status: 'beta',
    createPath: '/CreateTokenCurrency',
    wizardPath: '/SuiteWizard?suite=currency',
  },
  inspirations: {
    name: 'Inspirations',
    description: 'Create single-use inspirations (heals, buffs, break-frees) on the canonical Inspirations pipeline.',
    Icon: FlaskConical,
    status: 'beta',
    createPath: '/CreateInspiration',
    wizardPath: '/SuiteWizard?suite=inspirations',
    viewPath: '/ViewInspiration',
    importType: 'inspiration',
    suitePath: '/ReferenceLibrary?search=Inspirations',
  },
  icons: {
    name: 'Icon Studio',
    description:
      'Compose CoH-style power icons, inspiration icons, emblems, coins, currency tokens, badges, and logos from canonical template layers, with shading-preserving colors and PNG export.',
    Icon: Palette,
    status: 'beta',
    createPath: '/IconStudio',
    wizardPath: '/SuiteWizard?suite=icons',
    viewPath: '/IconStudio?tab=library',
  },
}

/** All creation suites, in the order of the hub. */
export const CREATION_SUITE_CATALOG: readonly CreationSuiteEntry[] = tableRows(SUITES)

/**
 * Takes the raw parameter of the address. The comparison is exact, so "npcs" finds its suite,
 * while "NPCs", an unknown word or null gives undefined, which the caller has to handle.
 */
export const getCreationSuiteType = (key: string | null) => CREATION_SUITE_CATALOG.find(suite => suite.key === key)
