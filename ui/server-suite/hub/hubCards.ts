/*
 * Holds the texts, icons and targets of the hub's cards as plain data. The hub renders each list
 * as a section of its own, in the order written here. An entry is all that a new card needs, as
 * long as its page is a known PageName.
 */
import { Activity, BookOpen, FolderCog, type LucideIcon, PlugZap, Rocket, Server, Waypoints } from 'lucide-react'
import type { PageName } from '#ui/kit/pages.ts'

export interface HubCard {
  /**
   * Serves as the link target, through pagePath, and as the React key of the card, so a page must
   * not occur twice in one list.
   */
  page: PageName
  /**
   * Appears twice on the card: as its heading and in its last line, where "Setup" becomes "Open
   * Setup →".
   */
  name: string
  description: string
  /**
   * The component itself and not a rendered element, because the card adds its own size and tone
   * classes.
   */
  Icon: LucideIcon
  /** The colour of the icon. It has no meaning beyond telling the cards apart. */
  tone: string
}

export const LAUNCHER_HUB_CARDS: readonly HubCard[] = [
  {
    page: 'LauncherSetup',
    name: 'Setup',
    description: 'Configure Custom Creations, Ouroboros, merge pipeline, and client folders.',
    Icon: FolderCog,
    tone: 'text-accent',
  },
  {
    page: 'DeploymentSetup',
    name: 'Deployment Setup',
    description:
      'Choose a deployment provider (City Hall, Direct Bin Server, or Manual). Validates paths by evidence, so any folder layout works.',
    Icon: Waypoints,
    tone: 'text-info',
  },
  {
    page: 'LauncherDeploy',
    name: 'Deploy Content',
    description: 'Check your server, prepare a safe workspace, then build and deploy your content.',
    Icon: Rocket,
    tone: 'text-success',
  },
  {
    page: 'LauncherIntegrations',
    name: 'Tool Integrations',
    description: 'Scan and configure City Hall, City Icon, and CityVault.',
    Icon: PlugZap,
    tone: 'text-warning',
  },
  {
    page: 'LauncherServerPortal',
    name: 'Server Portal',
    description: 'Basic small-server management via batch files.',
    Icon: Server,
    tone: 'text-active',
  },
  {
    page: 'LauncherDiagnostics',
    name: 'Diagnostics',
    description: 'View readiness reports, process logs, and deployment history.',
    Icon: Activity,
    tone: 'text-danger',
  },
]

/**
 * Stays a list even with a single entry, since the hub's Cards component maps over it.
 */
export const STUDIO_HUB_CARDS: readonly HubCard[] = [
  {
    page: 'ServerContent',
    name: 'Server Content Studio',
    description:
      'Open named server profiles to browse and edit the game’s existing canonical content, track every field change for patch notes, and export bin-ready fragments for deployment through City Hall.',
    Icon: BookOpen,
    tone: 'text-accent',
  },
]
