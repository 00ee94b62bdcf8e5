/*
 * Builds the navigation entries as constant data: a main list, and titled groups for developers.
 * The entries go through one helper that turns a page name into its address while this module
 * loads, so the lists name pages and contain no written-out addresses.
 */
import {
  Bug,
  Code,
  Cuboid,
  Download,
  HardDrive,
  LibraryBig,
  LifeBuoy,
  type LucideIcon,
  Music,
  Palette,
  PenTool,
  Rocket,
  Search,
  Settings,
  Sparkles,
  Terminal,
  UserRound,
  Wrench,
} from 'lucide-react'
import { type AnyPageName, pagePath } from '#ui/kit/pages.ts'

export interface NavItem {
  label: string
  /**
   * The component itself, not a rendered element, so whoever shows the entry decides on its props.
   */
  icon: LucideIcon
  href: string
}

export interface NavGroup {
  label: string
  items: readonly NavItem[]
}

/**
 * Calls pagePath once per entry at import, so the address is fixed from then on and not worked out
 * again at each render.
 */
const item = (label: string, page: AnyPageName, icon: LucideIcon): NavItem => ({ label, icon, href: pagePath(page) })

/**
 * Label and page are independent: 'Server Suite' opens LauncherSuiteHub, so changing a label never
 * moves its link.
 */
export const MAIN_NAV_ITEMS: readonly NavItem[] = [
  item('Server Suite', 'LauncherSuiteHub', Rocket),
  item('Server Content Studio', 'ServerContent', HardDrive),
  item('Your Profile', 'UserProfile', UserRound),
  item('Search', 'Search', Search),
  item('Reference Library', 'ReferenceLibrary', LibraryBig),
  item('Asset Viewer', 'AssetViewer', Cuboid),
  item('Icon Studio', 'IconStudio', PenTool),
  item('Templates', 'ManageTemplates', Palette),
  item('Report Issue', 'ReportIssue', Bug),
  item('Settings', 'Settings', Settings),
]

/** Shown to developers only. */
export const ADVANCED_NAV_GROUPS: readonly NavGroup[] = [
  {
    label: 'Operations',
    items: [item('Developer Panel', 'DeveloperPanel', Terminal), item('Update Centre', 'UpdateCenter', Download)],
  },
  {
    label: 'Content Tools',
    items: [
      item('Diagnostics Console', 'DeveloperConsole', Code),
      item('Support Hub', 'SupportHub', LifeBuoy),
      item('Incarnates', 'Incarnates', Sparkles),
      item('Manage Animations', 'ManageAnimations', Music),
      item('Animation Presets', 'ManagePresets', Palette),
      item('Preset Library', 'PresetLibrary', Palette),
    ],
  },
  {
    label: 'Diagnostics',
    items: [item('Diagnostics', 'Diagnostics', Wrench), item('Game Statistics', 'GameStatistics', Code)],
  },
  { label: 'Import / Export', items: [item('Manual Export & API', 'GameServerExport', Code)] },
]
