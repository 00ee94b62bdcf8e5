/** The name of every page: its route is "/" and the name. */
export type PageName =
  | 'Home'
  | 'Search'
  | 'UserProfile'
  | 'Dashboard'
  | 'ReportIssue'
  | 'Settings'
  | 'Splash'
  | 'ManageTemplates'
  | 'ReferenceLibrary'
  | 'StarterExamples'
  | 'CreationSuiteHub'
  | 'SuiteWizard'
  | 'PowersetWizard'
  | 'CreatePowerset'
  | 'ViewPowerset'
  | 'PowersetEditor'
  | 'CreateArchetype'
  | 'ViewArchetype'
  | 'ArchetypeEditor'
  | 'InherentPowerEditor'
  | 'PowerProgressionSimulator'
  | 'QuickstartTemplates'
  | 'CreateInherentPower'
  | 'ViewInherentPower'
  | 'CreateTemporaryPower'
  | 'ViewTemporaryPower'
  | 'CreateInspiration'
  | 'ViewInspiration'
  | 'CreateNPC'
  | 'ViewNPC'
  | 'CreateAnimation'
  | 'ManageAnimations'
  | 'ManagePFXCollections'
  | 'CreatePFXCollection'
  | 'ViewPFXCollection'
  | 'Incarnates'
  | 'ManageIncarnateSlots'
  | 'ManageIncarnatePowers'
  | 'CreateIncarnatePower'
  | 'ViewIncarnatePower'
  | 'CreateEnhancement'
  | 'CreateSalvage'
  | 'CreateRecipe'
  | 'CreateTokenCurrency'
  | 'ServerContent'
  | 'LauncherSuiteHub'
  | 'LauncherSetup'
  | 'LauncherDeploy'
  | 'DeploymentSetup'
  | 'LauncherIntegrations'
  | 'LauncherServerPortal'
  | 'LauncherDiagnostics'
  | 'LauncherSuite'
  | 'AssetViewer'
  | 'IconStudio'

/** Pages that links refer to but that don't exist in this program: they lead to the not-found page. */
const MISSING_PAGES = [
  'CreateModPackage',
  'DeveloperConsole',
  'DeveloperPanel',
  'Diagnostics',
  'GameServerExport',
  'GameStatistics',
  'ManagePresets',
  'PresetLibrary',
  'SupportHub',
  'UpdateCenter',
] as const

export type MissingPageName = (typeof MISSING_PAGES)[number]

export type AnyPageName = PageName | MissingPageName

export const isMissingPage = (page: string) => MISSING_PAGES.some(missing => missing === page)

/** Returns the route of a page. The name may include a query: `pagePath('ViewPowerset?id=abc')`. */
export const pagePath = (page: AnyPageName | `${AnyPageName}?${string}`) => `/${page.replaceAll(' ', '-')}`
