/*
 * Wraps the desktop host's asset channels in functions that the page can call. Many of them pass
 * the host's answer through `unwrapAnswer` with a text for the failure, while the pickers,
 * `listDirectory` and `validateSourcePath` hand it back as it came. File contents cross the bridge
 * as Base64: `readFileBytes` and `readFileSlice` decode them, whereas `readPiggEntryBase64` leaves
 * the text to its caller.
 */
import type { AssetViewerChannels, WrittenAsset } from '#bridge/assetViewerChannels.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'
import { unwrapAnswer } from '#ui/data/unwrapAnswer.ts'
import { MAX_INDEXED_ASSETS } from '../entries/assetEntry.ts'
import { base64ToBytes } from './base64ToBytes.ts'

/** How many levels of folders are searched for archives. */
const DISCOVERY_DEPTH = 2

/**
 * Looked up on every call and not stored, so nothing here needs the bridge to exist at import.
 */
const getAssetViewerBridge = () => hostBridge()?.assetViewer

/**
 * Lets a caller ask first, where the functions below would fail with an error.
 */
export const isAssetViewerAvailable = () => getAssetViewerBridge() !== undefined

function requireAssetViewerBridge() {
  const bridge = getAssetViewerBridge()
  if (!bridge) throw new Error('The Asset Viewer is only available in the desktop app.')
  return bridge
}

/**
 * Ties an argument to what its channel takes, so that a change to the channel shows up as a type
 * error.
 */
type Takes<Channel extends keyof AssetViewerChannels> = AssetViewerChannels[Channel]['takes']

/**
 * Being `async` turns the throw for a missing bridge into a rejected promise, so callers handle it
 * like any other failure. The same holds for the functions below.
 */
export const pickPiggFile = async () => requireAssetViewerBridge().pickPiggFile()
export const pickAssetRoot = async () => requireAssetViewerBridge().pickAssetRoot()

/** Lists the files of a folder. Doesn't throw when that fails: the caller checks `error`. */
export const listDirectory = async (rootPath: string, maxEntries = MAX_INDEXED_ASSETS) =>
  requireAssetViewerBridge().listDirectory({ rootPath, maxEntries })

/** Checks a path. If it is valid, the host lets the page read it until the program ends. */
export const validateSourcePath = async (request: Takes<'asset-viewer:validate-source-path'>) =>
  requireAssetViewerBridge().validateSourcePath(request)

export async function revealInFolder(path: string): Promise<void> {
  unwrapAnswer(await requireAssetViewerBridge().revealInFolder({ path }), 'Failed to reveal path.')
}

export const copyFileToDirectory = async (
  request: Takes<'asset-viewer:copy-file-to-directory'>,
): Promise<WrittenAsset> =>
  unwrapAnswer(await requireAssetViewerBridge().copyFileToDirectory(request), 'Failed to copy file.')

export const writeBase64ToDirectory = async (
  request: Takes<'asset-viewer:write-base64-to-directory'>,
): Promise<WrittenAsset> =>
  unwrapAnswer(await requireAssetViewerBridge().writeBase64ToDirectory(request), 'Failed to write file.')

/** Puts a file into a file input of the page. */
export async function giveFile(filePath: string, inputId: string): Promise<void> {
  // Nothing is returned, because the file arrives in the input itself: `takeFile` appends the
  // input to the document first and reads its `files` afterwards.
  unwrapAnswer(await requireAssetViewerBridge().giveFile({ filePath, inputId }), 'Failed to read file.')
}

/**
 * The whole file crosses as one string, a third longer than its bytes: 3 MB become 4 MB of text.
 * `readFileSlice` fetches just a part.
 */
export async function readFileBytes(filePath: string) {
  const answer = await requireAssetViewerBridge().readFileBase64({ filePath })
  return base64ToBytes(unwrapAnswer(answer, 'Failed to read file.').data)
}

/**
 * The state comes back with the bytes, so that a caller can compare it with an entry's
 * `archiveState` and notice that the archive has changed since it was listed.
 */
export async function readFileSlice(filePath: string, offset: number, length: number) {
  const answer = await requireAssetViewerBridge().readFileSliceBase64({ filePath, offset, length })
  const { data, fileState } = unwrapAnswer(answer, 'Failed to read file slice.')
  return { bytes: base64ToBytes(data), fileState }
}

/** An archive's entry as Base64, unpacked by the host. */
export async function readPiggEntryBase64(request: Takes<'asset-viewer:read-pigg-entry-base64'>): Promise<string> {
  const answer = await requireAssetViewerBridge().readPiggEntryBase64(request)
  return unwrapAnswer(answer, 'Failed to read PIGG entry.').data
}

export async function discoverPiggFiles(directoryPath: string, maxDepth = DISCOVERY_DEPTH) {
  const answer = await requireAssetViewerBridge().discoverPiggFiles({ directoryPath, maxDepth })
  return unwrapAnswer(answer, 'Failed to discover PIGG files.')
}
