import type { HandlersOf } from '#bridge/call.ts'
import type { AssetViewerChannels } from '#bridge/assetViewerChannels.ts'
import type { HostServices } from '../services.ts'
import { unavailable } from '../unavailable.ts'

export const assetHandlers = (_services: HostServices): HandlersOf<AssetViewerChannels> => ({
  'asset-viewer:pick-pigg-file': () => Promise.resolve(null),
  'asset-viewer:pick-asset-root': () => Promise.resolve(null),
  'asset-viewer:list-directory': async () => ({ files: [], truncated: false, ...(await unavailable()) }),
  'asset-viewer:read-file-base64': unavailable,
  'asset-viewer:validate-source-path': async () => ({
    ok: false,
    status: 'error',
    message: (await unavailable()).error,
    pathKind: 'unknown',
  }),
  'asset-viewer:reveal-in-folder': unavailable,
  'asset-viewer:copy-file-to-directory': unavailable,
  'asset-viewer:write-base64-to-directory': unavailable,
  'asset-viewer:read-file-slice-base64': unavailable,
  'asset-viewer:read-pigg-entry-base64': unavailable,
  'asset-viewer:inflate-base64': unavailable,
  'asset-viewer:discover-pigg-files': unavailable,
})
