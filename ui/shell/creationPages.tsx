/*
 * Maps each suite to a function that loads its wizard, and hands the map to the wizard page. The
 * wizard modules are imported dynamically, so their code is fetched when a loader is called and
 * not with this module. Some loaders first wait for shared reference data.
 */
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { loadStarterExamples } from '#ui/reference/library/starterExamples.ts'
import { SuiteWizard } from '#ui/suites/hub/SuiteWizard.tsx'
import type { SuiteWizards } from '#ui/suites/hub/suiteWizards.ts'

/** The wizard of each suite. A new suite needs a line here. */
export const WIZARD_REGISTRY: SuiteWizards = {
  // The catalog is awaited before the import, so that it is ready for code that runs while the
  // wizard's module loads. Starting both together would lose that order.
  archetypes: async () => {
    await loadArchetypeCatalog()
    return (await import('#ui/suites/archetypes/wizard.ts')).ARCHETYPE_WIZARD
  },
  inherentPowers: async () => {
    await loadArchetypeCatalog()
    return (await import('#ui/suites/inherent-powers/wizard.ts')).INHERENT_POWER_WIZARD
  },
  inspirations: async () => (await import('#ui/suites/inspirations/wizard.ts')).INSPIRATION_WIZARD,
  enhancements: async () => (await import('#ui/suites/enhancements/wizard.ts')).ENHANCEMENT_SET_WIZARD,
  salvage: async () => (await import('#ui/suites/crafting/salvage/wizard.ts')).SALVAGE_WIZARD,
  // This module exports a function instead of a finished wizard. It runs on each call of the
  // loader, although the module itself is evaluated only once.
  recipeCrafting: async () => (await import('#ui/suites/crafting/recipes/wizard.ts')).loadRecipeWizard(),
  currency: async () => (await import('#ui/suites/crafting/currency/wizard.ts')).TOKEN_CURRENCY_WIZARD,
  icons: async () => (await import('#ui/suites/icons/wizard.ts')).ICON_WIZARD,
  animations: async () => {
    await loadStarterExamples()
    return (await import('#ui/suites/animations/wizard.ts')).ANIMATION_WIZARD
  },
  incarnates: async () => {
    await loadStarterExamples()
    return (await import('#ui/suites/incarnates/wizard.ts')).INCARNATE_WIZARD
  },
  npcs: async () => {
    await loadStarterExamples()
    return (await import('#ui/suites/npcs/wizard.ts')).NPC_WIZARD
  },
  powersets: async () => {
    await loadArchetypeCatalog()
    return (await import('#ui/suites/powersets/wizard.ts')).POWERSET_WIZARD
  },
  temporaryPowers: async () => {
    await loadStarterExamples()
    return (await import('#ui/suites/temporary-powers/wizard.ts')).TEMPORARY_POWER_WIZARD
  },
}

/**
 * Passes the whole registry, whose loaders have not run yet.
 */
export const SuiteWizardPage = () => <SuiteWizard wizards={WIZARD_REGISTRY} />
