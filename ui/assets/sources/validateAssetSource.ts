import { isAssetViewerAvailable, validateSourcePath } from '../disk/assetViewerBridge.ts'
import type { AssetSource, SourceValidation } from './assetSource.ts'
import { getAssetSourceTypeInfo } from './assetSourceTypes.ts'

/** Has the host check the path of a source. If it is valid, the page may read it from then on. */
export async function validateAssetSource({ path, sourceType }: AssetSource): Promise<SourceValidation> {
  if (!path.trim()) return { status: 'invalid', statusMessage: 'Path is required.', lastValidatedAt: null }
  if (!isAssetViewerAvailable()) {
    return { status: 'unknown', statusMessage: 'Paths can only be tested in the desktop app.', lastValidatedAt: null }
  }
  const { expectedPathKind, requiredExtensions } = getAssetSourceTypeInfo(sourceType)
  const { status, message } = await validateSourcePath({ path: path.trim(), expectedPathKind, requiredExtensions })
  return {
    status: status || 'error',
    statusMessage: message || 'Validation completed.',
    lastValidatedAt: new Date().toISOString(),
  }
}
