import type { AssetViewerChannels, WrittenAsset } from '#bridge/assetViewerChannels.ts'
import type { BridgeResult } from '#bridge/call.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { MAX_INDEXED_ASSETS } from '../entries/assetEntry.ts'
import { base64ToBytes } from './base64ToBytes.ts'

/** How deep below a folder its archives are looked for. */
const DISCOVERY_DEPTH = 2

const getAssetViewerBridge = () => hostBridge()?.assetViewer

export const isAssetViewerAvailable = () => getAssetViewerBridge() !== undefined

function requireAssetViewerBridge() {
  const bridge = getAssetViewerBridge()
  if (!bridge) throw new Error('The Asset Viewer is only available in the desktop app.')
  return bridge
}

/** What the host answered. A failure is thrown in its words, or in the given ones when it has none. */
async function answered<Fields>(answer: Promise<BridgeResult<Fields>>, failure: string) {
  const result = await answer
  if (!result.ok) throw new Error(result.error || failure)
  return result
}

type Takes<Channel extends keyof AssetViewerChannels> = AssetViewerChannels[Channel]['takes']

export const pickPiggFile = async () => requireAssetViewerBridge().pickPiggFile()
export const pickAssetRoot = async () => requireAssetViewerBridge().pickAssetRoot()

/** The files of a folder. Its `error` is left to the caller. */
export const listDirectory = async (rootPath: string, maxEntries = MAX_INDEXED_ASSETS) =>
  requireAssetViewerBridge().listDirectory({ rootPath, maxEntries })

/** A path that passes may be read from then on, as long as the host runs. */
export const validateSourcePath = async (request: Takes<'asset-viewer:validate-source-path'>) =>
  requireAssetViewerBridge().validateSourcePath(request)

export async function revealInFolder(path: string): Promise<void> {
  await answered(requireAssetViewerBridge().revealInFolder({ path }), 'Failed to reveal path.')
}

export const copyFileToDirectory = async (
  request: Takes<'asset-viewer:copy-file-to-directory'>,
): Promise<WrittenAsset> => answered(requireAssetViewerBridge().copyFileToDirectory(request), 'Failed to copy file.')

export const writeBase64ToDirectory = async (
  request: Takes<'asset-viewer:write-base64-to-directory'>,
): Promise<WrittenAsset> =>
  answered(requireAssetViewerBridge().writeBase64ToDirectory(request), 'Failed to write file.')

/** Puts a file into a file input of the page. */
export async function giveFile(filePath: string, inputId: string): Promise<void> {
  await answered(requireAssetViewerBridge().giveFile({ filePath, inputId }), 'Failed to read file.')
}

export async function readFileBytes(filePath: string) {
  const reading = requireAssetViewerBridge().readFileBase64({ filePath })
  return base64ToBytes((await answered(reading, 'Failed to read file.')).data)
}

export async function readFileSlice(filePath: string, offset: number, length: number) {
  const reading = requireAssetViewerBridge().readFileSliceBase64({ filePath, offset, length })
  const { data, fileState } = await answered(reading, 'Failed to read file slice.')
  return { bytes: base64ToBytes(data), fileState }
}

/** An archive's entry as Base64, unpacked by the host. */
export async function readPiggEntryBase64(request: Takes<'asset-viewer:read-pigg-entry-base64'>): Promise<string> {
  const reading = requireAssetViewerBridge().readPiggEntryBase64(request)
  return (await answered(reading, 'Failed to read PIGG entry.')).data
}

export async function discoverPiggFiles(directoryPath: string, maxDepth = DISCOVERY_DEPTH) {
  const looking = requireAssetViewerBridge().discoverPiggFiles({ directoryPath, maxDepth })
  return answered(looking, 'Failed to discover PIGG files.')
}
