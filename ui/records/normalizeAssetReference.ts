import type { AssetReference, AssetViewerContext } from './assetReference.ts'
import { fieldsOf, textOf } from './looseValue.ts'

const KEPT_TEXTS = [
  'piggFileName',
  'containerReference',
  'sourceId',
  'sourceType',
  'sourceKind',
  'extension',
  'selectedAt',
] as const

type Fields = ReturnType<typeof fieldsOf>

/** Returns the folder of a path, with `/` between its parts; empty for a path at the top. */
export function parentFolder(path: string): string {
  const parts = path.replaceAll('\\', '/')
  return parts.slice(0, Math.max(0, parts.lastIndexOf('/')))
}

/** Returns the first value that is a text and not empty, trimmed. */
const firstText = (...values: readonly unknown[]) => (values.map(textOf).find(text => text) ?? '').trim()

/** Returns all stored fields. Those that a reference knows are converted to its types. */
function keptFields(fields: Fields) {
  const texts = KEPT_TEXTS.filter(key => key in fields).map(key => [key, textOf(fields[key])])
  const preview = 'previewSupported' in fields ? { previewSupported: Boolean(fields.previewSupported) } : {}
  const kept: Partial<Record<(typeof KEPT_TEXTS)[number], string>> = Object.fromEntries(texts)
  return { ...fields, ...kept, ...preview }
}

/** Reads a stored reference; null if the value is no record. Unknown fields are kept. */
export function normalizeAssetReference(value: unknown): AssetReference | null {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return null
  const fields = fieldsOf(value)
  const name = firstText(fields.name, fields.assetName)
  const shared = {
    assetType: firstText(fields.assetType).toLowerCase() || 'unknown',
    relativePath: firstText(fields.relativePath),
    containerLabel: firstText(fields.containerLabel, fields.piggFileName, fields.containerReference),
    sourceLabel: firstText(fields.sourceLabel),
  }
  const old = fieldsOf(fields.viewerContext)
  const viewerContext: AssetViewerContext = {
    sourceId: firstText(old.sourceId, fields.sourceId),
    piggFileName: firstText(old.piggFileName, fields.piggFileName),
    browsePath: firstText(old.browsePath, fields.browsePath, parentFolder(shared.relativePath)),
    ...shared,
  }
  return { ...keptFields(fields), name, ...shared, viewerContext, assetName: name }
}
