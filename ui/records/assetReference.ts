/** Where to open the asset again. */
export interface AssetViewerContext {
  sourceId: string
  piggFileName: string
  /** The folder to open. */
  browsePath: string
  relativePath: string
  sourceLabel: string
  containerLabel: string
  assetType: string
}

/** An asset attached to a record: enough of its identity to find it again in a later index. */
export interface AssetReference {
  name: string
  assetType: string
  /** The way inside its folder or archive. Without it, a reference points nowhere. */
  relativePath: string
  piggFileName?: string
  containerReference?: string
  containerLabel: string
  sourceId?: string
  sourceType?: string
  sourceLabel: string
  sourceKind?: string
  extension?: string
  previewSupported?: boolean
  selectedAt?: string
  viewerContext: AssetViewerContext
  /** The same as `name`. */
  assetName: string
}

export interface AssetRefs {
  modelReference: AssetReference | null
  fxReference: AssetReference | null
}
