/*
 * Maps page names to lazily loaded React components, and names the main page and the frame around
 * the pages. Building the table loads no page code: each entry wraps a function that React calls
 * when the page is first rendered. That function waits for the data the page depends on, if there
 * is any, then imports the module and picks its named export, which the `page` helper hands to
 * React as a default export. React remembers the outcome, so opening the page again runs no
 * loader, and a failed load stays failed until the program is reloaded.
 */
import { type ComponentType, lazy } from 'react'
import type { PageName } from '#ui/kit/pages.ts'
import { Layout } from './layout/Layout.tsx'
import {
  loadAnimationCatalog,
  loadArchetypeCatalog,
  loadReferenceIndex,
  loadStarterExamples,
  loadStockPowerPaths,
} from './pageData.ts'

/** "Incarnates" has no page of its own. It leads to the list of incarnate powers. */
type ShownPageName = Exclude<PageName, 'Incarnates'>

/**
 * The record type demands a key for each shown page name. A name added to PageName therefore fails
 * type checking until the table has an entry for it, and so does an entry under an unknown name.
 */
export interface PageConfig {
  /**
   * Has the same type as the keys of the table, so it names a page that has an entry and cannot be
   * 'Incarnates'.
   */
  mainPage: ShownPageName
  Pages: Readonly<Record<ShownPageName, ComponentType>>
  /** The frame around every page. Without it, pages fill the window. */
  Layout?: ComponentType<{ currentPageName: string; children: React.ReactNode }>
}

/** Makes a page whose code is loaded when the user first opens it. */
const page = (load: () => Promise<ComponentType>) => lazy(async () => ({ default: await load() }))

/** All pages. A new page needs a line here. */
export const pagesConfig: PageConfig = {
  mainPage: 'Home',
  Layout,
  Pages: {
    Home: page(async () => (await import('#ui/pages/home/Home.tsx')).Home),
    CreationSuiteHub: page(async () => (await import('#ui/suites/hub/CreationSuiteHub.tsx')).CreationSuiteHub),
    SuiteWizard: page(async () => (await import('./creationPages.tsx')).SuiteWizardPage),
    CreatePowerset: page(async () => {
      // Both loads start together, so the wait lasts as long as the slower one: loads of 200 ms
      // and 300 ms take about 300 ms, not 500. If either fails, the import below does not run and
      // the page fails with that error.
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      // Importing a module runs its top-level code, so this comes after the data. Code there, and
      // the first render, can then count on finished loads.
      return (await import('#ui/suites/powersets/CreatePowerset.tsx')).CreatePowerset
    }),
    PowersetWizard: page(async () => {
      // A page whose code starts to use another catalog needs the matching loader here as well.
      // The type checker cannot notice a missing one.
      await loadArchetypeCatalog()
      return (await import('#ui/suites/powersets/PowersetWizard.tsx')).PowersetWizard
    }),
    PowersetEditor: page(async () => {
      // Each entry lists its own needs, because the user may open this page without having visited
      // another one that loads the same data.
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/powersets/PowersetEditor.tsx')).PowersetEditor
    }),
    ViewPowerset: page(async () => {
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/powersets/ViewPowerset.tsx')).ViewPowerset
    }),
    CreateInherentPower: page(async () => {
      // Creating and viewing an inherent power wait for the same two loads, while the editor for
      // them, further down, imports its module straight away.
      await Promise.all([loadArchetypeCatalog(), loadStockPowerPaths()])
      return (await import('#ui/suites/inherent-powers/CreateInherentPower.tsx')).CreateInherentPower
    }),
    ViewInherentPower: page(async () => {
      await Promise.all([loadArchetypeCatalog(), loadStockPowerPaths()])
      return (await import('#ui/suites/inherent-powers/ViewInherentPower.tsx')).ViewInherentPower
    }),
    InherentPowerEditor: page(
      async () => (await import('#ui/suites/inherent-powers/InherentPowerEditor.tsx')).InherentPowerEditor,
    ),
    CreateArchetype: page(async () => {
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/archetypes/CreateArchetype.tsx')).CreateArchetype
    }),
    ViewArchetype: page(async () => {
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/archetypes/ViewArchetype.tsx')).ViewArchetype
    }),
    ArchetypeEditor: page(async () => {
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/archetypes/workspace/ArchetypeEditor.tsx')).ArchetypeEditor
    }),
    PowerProgressionSimulator: page(async () => {
      // A single load needs no Promise.all, but it still has to be awaited. Otherwise the page
      // could render before the catalog has arrived, and a failed load would not reach React as
      // the page's error.
      await loadArchetypeCatalog()
      return (await import('#ui/suites/archetypes/simulator/PowerProgressionSimulator.tsx')).PowerProgressionSimulator
    }),
    QuickstartTemplates: page(async () => {
      await loadArchetypeCatalog()
      return (await import('#ui/suites/archetypes/quickstart/QuickstartTemplates.tsx')).QuickstartTemplates
    }),
    CreateTemporaryPower: page(async () => {
      // Creating needs both kinds of data, whereas the entry for viewing a temporary power waits
      // for its module alone.
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/temporary-powers/CreateTemporaryPower.tsx')).CreateTemporaryPower
    }),
    ViewTemporaryPower: page(
      async () => (await import('#ui/suites/temporary-powers/ViewTemporaryPower.tsx')).ViewTemporaryPower,
    ),
    AssetViewer: page(async () => (await import('#ui/pages/asset-viewer/AssetViewer.tsx')).AssetViewer),
    CreateEnhancement: page(
      async () => (await import('#ui/suites/enhancements/CreateEnhancement.tsx')).CreateEnhancement,
    ),
    CreateSalvage: page(async () => (await import('#ui/suites/crafting/salvage/CreateSalvage.tsx')).CreateSalvage),
    CreateRecipe: page(async () => (await import('#ui/suites/crafting/recipes/CreateRecipe.tsx')).CreateRecipe),
    CreateTokenCurrency: page(
      async () => (await import('#ui/suites/crafting/currency/CreateTokenCurrency.tsx')).CreateTokenCurrency,
    ),
    IconStudio: page(async () => (await import('#ui/pages/icon-studio/IconStudio.tsx')).IconStudio),
    CreateInspiration: page(
      async () => (await import('#ui/suites/inspirations/CreateInspiration.tsx')).CreateInspiration,
    ),
    ViewInspiration: page(async () => (await import('#ui/suites/inspirations/ViewInspiration.tsx')).ViewInspiration),
    CreateIncarnatePower: page(async () => {
      await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/incarnates/CreateIncarnatePower.tsx')).CreateIncarnatePower
    }),
    ViewIncarnatePower: page(async () => {
      // Viewing waits for the examples but not for the archetype catalog, which the entry for
      // creating an incarnate power does load.
      await loadStarterExamples()
      return (await import('#ui/suites/incarnates/ViewIncarnatePower.tsx')).ViewIncarnatePower
    }),
    ManageIncarnatePowers: page(
      async () => (await import('#ui/suites/incarnates/ManageIncarnatePowers.tsx')).ManageIncarnatePowers,
    ),
    ManageIncarnateSlots: page(
      async () => (await import('#ui/suites/incarnates/ManageIncarnateSlots.tsx')).ManageIncarnateSlots,
    ),
    CreateNPC: page(async () => {
      await loadStarterExamples()
      return (await import('#ui/suites/npcs/CreateNPC.tsx')).CreateNPC
    }),
    ViewNPC: page(async () => {
      await loadStarterExamples()
      return (await import('#ui/suites/npcs/ViewNPC.tsx')).ViewNPC
    }),
    CreateAnimation: page(async () => {
      // The animation catalog takes the place of the archetype catalog here. This is the one entry
      // that combines it with the starter examples.
      await Promise.all([loadAnimationCatalog(), loadStarterExamples()])
      return (await import('#ui/suites/animations/CreateAnimation.tsx')).CreateAnimation
    }),
    ManageAnimations: page(async () => {
      // Goes through the same catalog module as CreateAnimation. A module is evaluated once per
      // page load, so the page that opens second does not run that code again.
      await loadAnimationCatalog()
      return (await import('#ui/suites/animations/ManageAnimations.tsx')).ManageAnimations
    }),
    ManagePFXCollections: page(
      async () => (await import('#ui/suites/animations/PfxCollections.tsx')).ManagePFXCollections,
    ),
    CreatePFXCollection: page(
      async () => (await import('#ui/suites/animations/PfxCollections.tsx')).CreatePFXCollection,
    ),
    ViewPFXCollection: page(async () => (await import('#ui/suites/animations/PfxCollections.tsx')).CreatePFXCollection),
    ManageTemplates: page(async () => (await import('#ui/pages/templates/ManageTemplates.tsx')).ManageTemplates),
    ReferenceLibrary: page(async () => {
      // No other entry loads the reference index, so its module is not fetched through this table
      // until the library opens.
      await Promise.all([loadReferenceIndex(), loadStarterExamples()])
      return (await import('#ui/pages/reference/ReferenceLibrary.tsx')).ReferenceLibrary
    }),
    StarterExamples: page(async () => {
      await loadStarterExamples()
      return (await import('#ui/pages/reference/StarterExamples.tsx')).StarterExamples
    }),
    ServerContent: page(async () => {
      // The studio needs the stock power paths before its first render, but none of the catalogs
      // or examples.
      await loadStockPowerPaths()
      return (await import('#ui/studio/ServerContent.tsx')).ServerContent
    }),
    LauncherSuiteHub: page(async () => (await import('#ui/server-suite/hub/LauncherSuiteHub.tsx')).LauncherSuiteHub),
    LauncherSetup: page(async () => (await import('#ui/server-suite/setup/LauncherSetup.tsx')).LauncherSetup),
    LauncherDeploy: page(async () => (await import('#ui/server-suite/deploy/LauncherDeploy.tsx')).LauncherDeploy),
    DeploymentSetup: page(async () => (await import('#ui/server-suite/providers/DeploymentSetup.tsx')).DeploymentSetup),
    LauncherIntegrations: page(
      async () => (await import('#ui/server-suite/tools/LauncherIntegrations.tsx')).LauncherIntegrations,
    ),
    LauncherServerPortal: page(
      async () => (await import('#ui/server-suite/portal/LauncherServerPortal.tsx')).LauncherServerPortal,
    ),
    LauncherDiagnostics: page(
      async () => (await import('#ui/server-suite/processes/LauncherDiagnostics.tsx')).LauncherDiagnostics,
    ),
    LauncherSuite: page(async () => (await import('#ui/pages/LauncherSuite.tsx')).LauncherSuite),
    Search: page(async () => (await import('#ui/pages/search/Search.tsx')).Search),
    UserProfile: page(async () => (await import('#ui/pages/profile/UserProfile.tsx')).UserProfile),
    Dashboard: page(async () => (await import('#ui/pages/profile/Dashboard.tsx')).Dashboard),
    ReportIssue: page(async () => (await import('#ui/pages/report-issue/ReportIssue.tsx')).ReportIssue),
    Settings: page(async () => (await import('#ui/pages/settings/Settings.tsx')).Settings),
    Splash: page(async () => (await import('./splash/Splash.tsx')).Splash),
  },
}
