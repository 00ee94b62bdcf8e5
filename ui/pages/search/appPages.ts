/*
 * Finds the program's own pages by a typed text, using a fixed directory and no stored records.
 * Pages reported as missing are dropped once, when the module loads. A search then normalizes the
 * text, scores each remaining entry, discards the zeros, sorts and cuts the list, and finally
 * converts the entries to hits. The scores serve only to rank entries against each other and are
 * not part of a hit.
 */
import { type AnyPageName, isMissingPage } from '#ui/kit/pages.ts'
import { collator } from '#ui/records/collation.ts'

interface AppPageEntry {
  /**
   * Shown as the title and weighted highest in the search; it also settles the order among equal
   * scores.
   */
  name: string
  description: string
  /**
   * The page that opens, which may be named differently from what the user sees: "Server Suite"
   * leads to LauncherSuiteHub. It must be unique in the directory because the hit's id is made
   * from it.
   */
  page: AnyPageName
  /**
   * Passed on with the hit but ignored by the scoring, so searching for a category finds a page
   * only if its texts contain that word.
   */
  category: 'Page' | 'Suite' | 'Studio' | 'Feature'
  /** Lower-case words that are searched and never shown. */
  keywords: string
}

/** A page found by its name, its description or its keywords. */
export interface AppPageHit {
  id: string
  /**
   * A constant that tells pages apart from records when both stand in one result list.
   */
  entityType: 'Page'
  displayName: string
  description: string
  category: AppPageEntry['category']
  page: AnyPageName
}

/** The program's pages, as the search finds and shows them. */
export const APP_PAGE_DIRECTORY: readonly AppPageEntry[] = [
  {
    name: 'Home',
    description: 'App home and getting started',
    page: 'Home',
    category: 'Page',
    keywords: 'home start landing welcome main',
  },
  {
    name: 'Server Suite',
    description: 'Server suite hub: setup, portal, deploy, integrations, diagnostics',
    page: 'LauncherSuiteHub',
    category: 'Suite',
    keywords: 'server suite launcher hub portal cityvault',
  },
  {
    name: 'Server Portal',
    description: 'Launch server and client batch files, Smart Scan client folder',
    page: 'LauncherServerPortal',
    category: 'Suite',
    keywords: 'server portal smart scan client batch startup shutdown cityvault',
  },
  {
    name: 'Server Setup',
    description: 'Configure server paths and tools',
    page: 'LauncherSetup',
    category: 'Suite',
    keywords: 'server setup launcher configure paths',
  },
  {
    name: 'Server Deploy',
    description: 'Deploy server content',
    page: 'LauncherDeploy',
    category: 'Suite',
    keywords: 'server deploy launcher publish deployment',
  },
  {
    name: 'Tool Integrations',
    description: 'CityVault and external tool integrations',
    page: 'LauncherIntegrations',
    category: 'Suite',
    keywords: 'integrations tools cityvault icon city hall',
  },
  {
    name: 'Server Diagnostics',
    description: 'Launcher and server diagnostics',
    page: 'LauncherDiagnostics',
    category: 'Suite',
    keywords: 'server diagnostics launcher health check',
  },
  {
    name: 'Server Content Studio',
    description: 'Canonical server content: browse, override, export',
    page: 'ServerContent',
    category: 'Studio',
    keywords: 'server content studio canonical override export bin',
  },
  {
    name: 'Creation Suite Hub',
    description: 'Hub for all creation suites',
    page: 'CreationSuiteHub',
    category: 'Suite',
    keywords: 'creation suite hub create powerset archetype npc',
  },
  {
    name: 'Suite Wizard',
    description: 'Guided creation wizard',
    page: 'SuiteWizard',
    category: 'Feature',
    keywords: 'suite wizard guided creation',
  },
  {
    name: 'Powerset Wizard',
    description: 'Guided powerset creation',
    page: 'PowersetWizard',
    category: 'Feature',
    keywords: 'powerset wizard create powers',
  },
  {
    name: 'Powerset Editor',
    description: 'Edit powersets and powers',
    page: 'PowersetEditor',
    category: 'Feature',
    keywords: 'powerset editor edit powers',
  },
  {
    name: 'Archetype Editor',
    description: 'Edit archetypes',
    page: 'ArchetypeEditor',
    category: 'Feature',
    keywords: 'archetype editor edit classes at',
  },
  {
    name: 'Inherent Power Editor',
    description: 'Edit inherent powers',
    page: 'InherentPowerEditor',
    category: 'Feature',
    keywords: 'inherent power editor edit',
  },
  {
    name: 'Icon Studio',
    description: 'Create and edit power icons',
    page: 'IconStudio',
    category: 'Studio',
    keywords: 'icon studio emblem picker crest image',
  },
  {
    name: 'Reference Library',
    description: 'Game reference data library',
    page: 'ReferenceLibrary',
    category: 'Feature',
    keywords: 'reference library game data powers',
  },
  {
    name: 'Asset Viewer',
    description: 'Browse game assets and pigg archives',
    page: 'AssetViewer',
    category: 'Feature',
    keywords: 'asset viewer pigg textures models browse',
  },
  {
    name: 'Templates',
    description: 'Manage content templates',
    page: 'ManageTemplates',
    category: 'Feature',
    keywords: 'templates manage starter quickstart',
  },
  {
    name: 'Your Profile',
    description: 'Your profile, overview stats, and created content',
    page: 'UserProfile',
    category: 'Page',
    keywords: 'profile dashboard user activity account stats overview local',
  },
  {
    name: 'Settings',
    description: 'App settings and preferences',
    page: 'Settings',
    category: 'Page',
    keywords: 'settings preferences options configuration',
  },
  {
    name: 'Report Issue',
    description: 'Report a bug or issue',
    page: 'ReportIssue',
    category: 'Page',
    keywords: 'report issue bug support feedback',
  },
  {
    name: 'Update Center',
    description: 'App updates and release channel',
    page: 'UpdateCenter',
    category: 'Page',
    keywords: 'update center release channel version',
  },
  {
    name: 'Incarnates',
    description: 'Incarnate slots and powers',
    page: 'Incarnates',
    category: 'Feature',
    keywords: 'incarnate slots powers alpha judgement',
  },
  {
    name: 'Manage Animations',
    description: 'Manage custom animations',
    page: 'ManageAnimations',
    category: 'Feature',
    keywords: 'animations manage anim fx',
  },
  {
    name: 'Preset Library',
    description: 'Animation and content presets',
    page: 'PresetLibrary',
    category: 'Feature',
    keywords: 'presets library animation',
  },
  {
    name: 'Power Progression Simulator',
    description: 'Simulate power progression builds',
    page: 'PowerProgressionSimulator',
    category: 'Feature',
    keywords: 'power progression simulator build planner',
  },
  {
    name: 'Game Statistics',
    description: 'Game balance statistics',
    page: 'GameStatistics',
    category: 'Feature',
    keywords: 'game statistics stats balance charts',
  },
  {
    name: 'Manual Export & API',
    description: 'Export content and API access',
    page: 'GameServerExport',
    category: 'Feature',
    keywords: 'export api game server manual',
  },
]

/**
 * An entry may therefore stay in the directory without being found: the tests expect "game
 * statistics" to give nothing.
 */
const PAGES_TO_FIND = APP_PAGE_DIRECTORY.filter(({ page }) => !isMissingPage(page))

/** Returns the pages that match a text, the best match first. */
export function searchAppPages(text: string, limit = 5): AppPageHit[] {
  // Names and descriptions are lowered in the same way before comparing, so " SETTINGS " finds
  // "Settings".
  const query = text.trim().toLowerCase()
  // Every name starts with the empty text, so without this check a blank query would give each
  // page a score of 60.
  if (!query) return []
  // Equal scores are ordered by name, and the limit cuts afterwards. For "server" six names start
  // with the word and score 60; "Server Suite" comes last among them and falls outside the default
  // limit of 5.
  return PAGES_TO_FIND.map(entry => ({ entry, score: scoreOf(entry, query) }))
    .filter(({ score }) => score > 0)
    .toSorted((one, other) => other.score - one.score || collator.compare(one.entry.name, other.entry.name))
    .slice(0, limit)
    .map(({ entry }) => hitOf(entry))
}

/**
 * Returns the score of the first test that matches, so the tests must run from the strictest to
 * the loosest: an exact name would also pass each of the later ones. The query must be trimmed, in
 * lower case and not empty.
 */
function scoreOf(entry: AppPageEntry, query: string): number {
  const name = entry.name.toLowerCase()
  // Keywords are used as they are, which is why the directory must hold them in lower case. A
  // query may also run across the joins: "home app" matches the end of the name Home and the start
  // of its description.
  const text = `${name} ${entry.description.toLowerCase()} ${entry.keywords}`
  if (name === query) return 100
  if (name.startsWith(query)) return 60
  // For "suite", "Suite Wizard" has already scored 60 as a start, while "Creation Suite Hub" and
  // "Server Suite" get 40 here.
  if (name.includes(query)) return 40
  // Reached by "cityvault" for "Server Portal", where the word stands only among the keywords.
  if (text.includes(query)) return 20
  // Each word must occur somewhere, but parts of words count. "power editor" gives "Powerset
  // Editor" 10, since "power" is found inside "powerset", while "Inherent Power Editor" scores 40
  // for the unbroken phrase.
  return query.split(/\s+/).every(word => text.includes(word)) ? 10 : 0
}

/**
 * Leaves the keywords behind and prefixes the id, so Home becomes "app-page-Home".
 */
const hitOf = ({ name, description, category, page }: AppPageEntry): AppPageHit => ({
  id: `app-page-${page}`,
  entityType: 'Page',
  displayName: name,
  description,
  category,
  page,
})
