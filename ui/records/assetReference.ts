/** An asset attached to a record: enough of its identity to find it again in a later index. */
export interface AssetReference {
  name: string
  assetType: string
  relativePath: string
  piggFileName?: string
  containerReference?: string
  containerLabel?: string
  sourceId?: string
  sourceType?: string
  sourceLabel?: string
  sourceKind?: string
  extension?: string
  previewSupported?: boolean
  selectedAt?: string
}

export interface AssetRefs {
  modelReference: AssetReference | null
  fxReference: AssetReference | null
}
