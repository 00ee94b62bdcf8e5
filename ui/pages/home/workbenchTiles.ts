/*
 * Holds the workbench tiles of the home page as data, which `Home` draws as links in the order of
 * the array.
 */
import { Boxes, Hammer, LibraryBig, type LucideIcon, Palette, Rocket } from 'lucide-react'
import { pagePath } from '#ui/kit/pages.ts'

interface WorkbenchTile {
  /**
   * Serves as the React key in `Home` too, so no two tiles may share a path.
   */
  to: string
  label: string
  description: string
  /**
   * The component itself, not a rendered element, so that `Home` can set its props.
   */
  Icon: LucideIcon
}

export const WORKBENCH_TILES: readonly WorkbenchTile[] = [
  {
    to: pagePath('CreationSuiteHub'),
    label: 'Create',
    description: 'Powers, archetypes, NPCs, and more.',
    Icon: Hammer,
  },
  {
    to: pagePath('LauncherSuiteHub'),
    label: 'Server Suite',
    description: 'Deploy content and tune your server.',
    Icon: Rocket,
  },
  {
    to: pagePath('AssetViewer'),
    label: 'Assets',
    description: 'Inspect GEO, texture, and PIGG sources.',
    Icon: Boxes,
  },
  {
    to: pagePath('ManageTemplates'),
    label: 'Templates',
    description: 'Reuse proven content foundations.',
    Icon: Palette,
  },
  {
    to: pagePath('ReferenceLibrary'),
    label: 'Reference',
    description: 'Browse source-faithful game data.',
    Icon: LibraryBig,
  },
]
