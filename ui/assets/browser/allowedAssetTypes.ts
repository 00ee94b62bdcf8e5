import type { AssetEntry } from '../entries/assetEntry.ts'

/** Which assets an editor accepts for a field. */
export interface AssetSelectionConfig {
  allowedAssetTypes?: readonly string[]
}

/** The accepted types in lower case. An empty list accepts all. */
export const allowedTypesOf = (config: AssetSelectionConfig | null | undefined): readonly string[] => [
  ...new Set((config?.allowedAssetTypes ?? []).map(type => type.trim().toLowerCase()).filter(type => type !== '')),
]

export const isAllowedAssetSelection = (entry: AssetEntry | undefined, allowedTypes: readonly string[]) =>
  entry !== undefined && (allowedTypes.length === 0 || allowedTypes.includes(entry.assetType))
