import type { AssetViewerChannels, WrittenAsset } from '#bridge/assetViewerChannels.ts'
import type { BridgeResult } from '#bridge/call.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { MAX_INDEXED_ASSETS } from '../entries/assetEntry.ts'
import { base64ToBytes } from './base64ToBytes.ts'

/** How many levels of folders are searched for archives. */
const DISCOVERY_DEPTH = 2

const getAssetViewerBridge = () => hostBridge()?.assetViewer

export const isAssetViewerAvailable = () => getAssetViewerBridge() !== undefined

function requireAssetViewerBridge() {
  const bridge = getAssetViewerBridge()
  if (!bridge) throw new Error('The Asset Viewer is only available in the desktop app.')
  return bridge
}

/** Returns the host's answer. Throws if it is a failure, with the host's message or else the given one. */
async function unwrapAnswer<Fields>(answer: Promise<BridgeResult<Fields>>, failure: string) {
  const result = await answer
  if (!result.ok) throw new Error(result.error || failure)
  return result
}

type Takes<Channel extends keyof AssetViewerChannels> = AssetViewerChannels[Channel]['takes']

export const pickPiggFile = async () => requireAssetViewerBridge().pickPiggFile()
export const pickAssetRoot = async () => requireAssetViewerBridge().pickAssetRoot()

/** Lists the files of a folder. Doesn't throw when that fails: the caller checks `error`. */
export const listDirectory = async (rootPath: string, maxEntries = MAX_INDEXED_ASSETS) =>
  requireAssetViewerBridge().listDirectory({ rootPath, maxEntries })

/** Checks a path. If it is valid, the host lets the page read it until the program ends. */
export const validateSourcePath = async (request: Takes<'asset-viewer:validate-source-path'>) =>
  requireAssetViewerBridge().validateSourcePath(request)

export async function revealInFolder(path: string): Promise<void> {
  await unwrapAnswer(requireAssetViewerBridge().revealInFolder({ path }), 'Failed to reveal path.')
}

export const copyFileToDirectory = async (
  request: Takes<'asset-viewer:copy-file-to-directory'>,
): Promise<WrittenAsset> =>
  unwrapAnswer(requireAssetViewerBridge().copyFileToDirectory(request), 'Failed to copy file.')

export const writeBase64ToDirectory = async (
  request: Takes<'asset-viewer:write-base64-to-directory'>,
): Promise<WrittenAsset> =>
  unwrapAnswer(requireAssetViewerBridge().writeBase64ToDirectory(request), 'Failed to write file.')

/** Puts a file into a file input of the page. */
export async function giveFile(filePath: string, inputId: string): Promise<void> {
  await unwrapAnswer(requireAssetViewerBridge().giveFile({ filePath, inputId }), 'Failed to read file.')
}

export async function readFileBytes(filePath: string) {
  const reading = requireAssetViewerBridge().readFileBase64({ filePath })
  return base64ToBytes((await unwrapAnswer(reading, 'Failed to read file.')).data)
}

export async function readFileSlice(filePath: string, offset: number, length: number) {
  const reading = requireAssetViewerBridge().readFileSliceBase64({ filePath, offset, length })
  const { data, fileState } = await unwrapAnswer(reading, 'Failed to read file slice.')
  return { bytes: base64ToBytes(data), fileState }
}

/** An archive's entry as Base64, unpacked by the host. */
export async function readPiggEntryBase64(request: Takes<'asset-viewer:read-pigg-entry-base64'>): Promise<string> {
  const reading = requireAssetViewerBridge().readPiggEntryBase64(request)
  return (await unwrapAnswer(reading, 'Failed to read PIGG entry.')).data
}

export async function discoverPiggFiles(directoryPath: string, maxDepth = DISCOVERY_DEPTH) {
  const looking = requireAssetViewerBridge().discoverPiggFiles({ directoryPath, maxDepth })
  return unwrapAnswer(looking, 'Failed to discover PIGG files.')
}
