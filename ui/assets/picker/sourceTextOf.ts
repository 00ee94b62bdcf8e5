import type { AssetReference } from '#ui/records/assetReference.ts'

/** Where an asset comes from, in words. */
export const sourceTextOf = ({ sourceLabel, sourceType }: AssetReference) =>
  `${sourceLabel || 'Unknown source'}${sourceType ? ` (${sourceType.toUpperCase()})` : ''}`
