import type { AssetEntry } from '../entries/assetEntry.ts'

/** What an editor accepts for one of its assets. */
export interface AssetSelectionConfig {
  allowedAssetTypes?: readonly string[]
}

/** The accepted types in small letters; none means all. */
export const allowedTypesOf = (config: AssetSelectionConfig | null | undefined): readonly string[] => [
  ...new Set((config?.allowedAssetTypes ?? []).map(type => type.trim().toLowerCase()).filter(type => type !== '')),
]

export const isAllowedAssetSelection = (entry: AssetEntry | undefined, allowedTypes: readonly string[]) =>
  entry !== undefined && (allowedTypes.length === 0 || allowedTypes.includes(entry.assetType))
