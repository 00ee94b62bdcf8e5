import type { AssetRefs } from './assetReference.ts'
import { fieldsOf } from './looseValue.ts'
import { normalizeAssetReference } from './normalizeAssetReference.ts'

/** Reads the references to the assets of a power or powerset. */
export function normalizeAssetRefs(value: unknown, fallback?: AssetRefs): AssetRefs {
  const { modelReference, fxReference } = fieldsOf(value)
  return {
    modelReference: normalizeAssetReference(modelReference ?? fallback?.modelReference),
    fxReference: normalizeAssetReference(fxReference ?? fallback?.fxReference),
  }
}
