import type { AssetReference } from '#ui/records/assetReference.ts'
import { normalizeAssetReference } from '#ui/records/normalizeAssetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { archiveOf, containerOf } from './comparedText.ts'

/** Creates the reference by which a record names an indexed asset. */
export const assetReferenceFromEntry = (entry: AssetEntry): AssetReference | null =>
  normalizeAssetReference({
    name: entry.name,
    assetType: entry.assetType,
    relativePath: entry.relativePath,
    piggFileName: archiveOf(entry) ?? '',
    containerReference: entry.sourceKind === 'pigg' ? (entry.piggRelativePath ?? '') : entry.rootPath,
    containerLabel: containerOf(entry),
    sourceId: entry.sourceId ?? '',
    sourceType: entry.sourceType ?? '',
    sourceLabel: entry.sourceLabel ?? '',
    sourceKind: entry.sourceKind,
    extension: entry.extension,
    previewSupported: entry.previewSupported,
    selectedAt: new Date().toISOString(),
  })
