/** The place in the asset viewer at which the asset can be opened again. */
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

/** A reference to an asset that is attached to a record, with enough data to find the asset again in a later index. */
export interface AssetReference {
  name: string
  assetType: string
  /** The path inside its folder or archive. Without it, the asset can't be found. */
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
