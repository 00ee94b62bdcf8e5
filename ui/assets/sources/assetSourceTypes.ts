/**
 * Lists the kinds of asset source with their texts and what the path of each must be. The form
 * takes its options from the list, and the path check takes the path kind and extensions. Stored
 * sources refer to a type by id, so after renaming an id, stored sources that still have the old
 * one are read as client assets.
 */
export type AssetSourceType =
  | 'client_assets'
  | 'server_assets'
  | 'pigg_library'
  | 'geo_library'
  | 'custom_imports'
  | 'binning_workspace'
  | 'project_workspace'

export interface AssetSourceTypeInfo {
  id: AssetSourceType
  label: string
  description: string
  /** What its path must be: a folder, or a file or folder. */
  expectedPathKind: 'directory' | 'either'
  /**
   * Sent to the host along with the path to check; empty for types that ask for no extension.
   */
  requiredExtensions: readonly string[]
  /** Assets may be copied into it. */
  isWorkspace: boolean
}

/**
 * Shared by the entries below. Without `as const`, the path kind would widen to `string` and not
 * fit the interface.
 */
const folder = { expectedPathKind: 'directory', requiredExtensions: [], isWorkspace: false } as const
const workspace = { ...folder, isWorkspace: true } as const

/**
 * Has a name of its own because it is also the fallback for unknown types.
 */
const CLIENT_ASSETS: AssetSourceTypeInfo = {
  id: 'client_assets',
  label: 'Client Assets',
  description: 'Main game client asset root.',
  ...folder,
}

/**
 * The order here is the order of the options in the form.
 */
export const ASSET_SOURCE_TYPES: readonly AssetSourceTypeInfo[] = [
  CLIENT_ASSETS,
  { id: 'server_assets', label: 'Server Assets', description: 'Server-side data and definitions.', ...folder },
  {
    id: 'pigg_library',
    label: 'PIGG Library',
    description: 'Path to a PIGG file or folder containing PIGG files.',
    expectedPathKind: 'either',
    requiredExtensions: ['.pigg'],
    isWorkspace: false,
  },
  { id: 'geo_library', label: 'GEO Library', description: 'Folder with extracted GEO assets.', ...folder },
  { id: 'custom_imports', label: 'Custom Imports', description: 'Imported external assets.', ...workspace },
  {
    id: 'binning_workspace',
    label: 'Binning Workspace',
    description: 'Staging workspace for copied/extracted files.',
    ...workspace,
  },
  { id: 'project_workspace', label: 'Project Workspace', description: 'Primary project working folder.', ...workspace },
]

/** Describes a source type. An unknown type counts as client assets. */
export const getAssetSourceTypeInfo = (type: unknown): AssetSourceTypeInfo =>
  ASSET_SOURCE_TYPES.find(({ id }) => id === type) ?? CLIENT_ASSETS
