/*
 * Answers the page's asset channels: listing folders, reading files and archive entries, inflating
 * data, copying and writing, and asking the user for a path. A path sent by the page goes through
 * allowed or makeRoom before the disk is used; validate-source-path instead applies its own checks
 * and, if they pass, registers the path so that later calls may use it. Bytes travel to the page
 * as base64 text. Handlers wrapped in answer may throw, and the page then gets ok: false with a
 * message.
 */
import { mkdir } from 'node:fs/promises'
import { dirname } from 'node:path'
import { expectSameArchive } from '#bridge/archives.ts'
import type { AssetViewerChannels, DirectoryListing } from '#bridge/assetViewerChannels.ts'
import type { HandlersOf } from '#bridge/call.ts'
import { answer, messageOf, readNumber, readPayload, requireText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import { pickPath } from '../pickPath.ts'
import { readRange, sizeOfFile, stateOfFile } from '../readFile.ts'
import type { HostServices } from '../services.ts'
import { copyFileWhole, writeFileWhole } from '../writeFile.ts'
import { holdsOther } from './holdsOther.ts'
import { inflateEither } from './inflate.ts'
import { discoverPiggFiles, walkDirectory } from './listFiles.ts'
import { validateSourcePath } from './validateSourcePath.ts'

const MOST_LISTED_FILES = 25_000
const DISCOVERY_DEPTH = 2

/**
 * Negative, missing and unreadable values become 0, and '12' becomes 12. Infinity passes through,
 * so a caller that needs a finite number must check for it.
 */
const readSize = (value: unknown) => Math.max(0, readNumber(value))
const toBase64 = (bytes: Buffer) => bytes.toString('base64')

export function assetHandlers({ security, shell }: HostServices): HandlersOf<AssetViewerChannels> {
  // Ends the handler with a message if access is refused; the operation's name appears in that
  // message. Callers go on with the returned path, not with the text that was sent.
  const allowed = (path: string, operation: string) => granted(security.assertPathAllowed(path, operation)).path

  /** The place of a new file below an approved folder, with its folders made. */
  async function makeRoom(destination: string, relativePath: string, operation: string, accessOperation: string) {
    // The place is resolved before any folder is made, so a refused path leaves nothing behind on
    // the disk.
    const { path } = granted(security.resolveWrittenFile(destination, relativePath, operation, accessOperation))
    await mkdir(dirname(path), { recursive: true })
    return path
  }

  // Catches its own errors because a DirectoryListing has no ok field, which answer would add.
  async function listDirectory(input: unknown): Promise<DirectoryListing> {
    try {
      const { rootPath, maxEntries } = readPayload(input)
      const root = allowed(requireText(rootPath, 'Invalid root path.'), 'list-directory')
      // A cap that is 0, missing or unreadable gives the default. A negative one is passed on as
      // it is.
      return await walkDirectory(root, readNumber(maxEntries) || MOST_LISTED_FILES)
    } catch (error) {
      return { files: [], truncated: false, error: messageOf(error, 'Failed to list directory.') }
    }
  }

  return {
    'asset-viewer:pick-pigg-file': () =>
      pickPath({ security, shell }, () =>
        shell.chooseFile({
          filters: [
            { name: 'PIGG Files', extensions: ['pigg'] },
            { name: 'All Files', extensions: ['*'] },
          ],
        }),
      ),

    'asset-viewer:pick-asset-root': () => pickPath({ security, shell }, () => shell.chooseFolder()),

    'asset-viewer:list-directory': listDirectory,

    'asset-viewer:read-file-base64': answer(async ({ filePath }) => {
      const path = allowed(requireText(filePath, 'Invalid file path.'), 'read-file')
      // An infinite length stands for the rest of the file, here all of it.
      return { data: toBase64(await readRange(path, 0, Infinity)) }
    }, 'Failed to read file.'),

    'asset-viewer:give-file': answer(async ({ filePath, inputId }) => {
      const path = allowed(requireText(filePath, 'Invalid file path.'), 'read-file')
      sizeOfFile(path)
      await shell.giveFile(path, requireText(inputId, 'Invalid read request.'))
    }, 'Failed to read file.'),

    'asset-viewer:validate-source-path': async input => {
      const payload = readPayload(input)
      const validation = await validateSourcePath(security.policy, payload)
      // Must stay behind the check of ok: registering is what opens the path to the other
      // channels.
      if (validation.ok) security.registerTrustedPath(payload.path)
      return validation
    },

    'asset-viewer:reveal-in-folder': answer(
      async ({ path }) => shell.revealFile(allowed(requireText(path, 'Invalid reveal path.'), 'reveal-in-folder')),
      'Failed to reveal path.',
    ),

    'asset-viewer:copy-file-to-directory': answer(async ({ sourceFilePath, destinationRoot, relativePath, spares }) => {
      const refusal = 'Invalid copy request.'
      // Both texts are checked before access is, so an incomplete request fails with the same
      // refusal whichever of them is missing.
      const [from, to] = [requireText(sourceFilePath, refusal), requireText(destinationRoot, refusal)]
      const source = allowed(from, 'copy-source')
      const destination = allowed(to, 'copy-destination')
      const name =
        typeof relativePath === 'string' && relativePath ? relativePath : security.policy.paths.basename(source)
      const destinationPath = await makeRoom(destination, name, 'copy-file-to-directory', 'copy-destination')
      // Lets holdsOther ask for the source in pieces. The write channel below offers the same kind
      // of reader over bytes in memory.
      const read = (offset: number, length: number) => readRange(source, offset, length)
      // The destination is compared only when spares is exactly true; otherwise it is overwritten
      // without a look. Its folders have been made by now, even if the file is then kept.
      const isKept = spares === true && (await holdsOther(destinationPath, sizeOfFile(source), read))
      if (isKept) return { destinationPath, isKept }
      await copyFileWhole(source, destinationPath)
      return { destinationPath }
    }, 'Failed to copy file.'),

    'asset-viewer:write-base64-to-directory': answer(async ({ destinationRoot, relativePath, dataBase64, spares }) => {
      const refusal = 'Invalid write request.'
      const [to, name] = [requireText(destinationRoot, refusal), requireText(relativePath, refusal)]
      // Not requireText, because that refuses an empty text, and here an empty text means an empty
      // file.
      if (typeof dataBase64 !== 'string') throw new Error(refusal)
      const destination = allowed(to, 'write-destination')
      const destinationPath = await makeRoom(destination, name, 'write-base64-to-directory', 'write-destination')
      const data = Buffer.from(dataBase64, 'base64')
      const read = (offset: number, length: number) => data.subarray(offset, offset + length)
      const isKept = spares === true && (await holdsOther(destinationPath, data.length, read))
      if (isKept) return { destinationPath, isKept }
      await writeFileWhole(destinationPath, data)
      return { destinationPath }
    }, 'Failed to write file.'),

    'asset-viewer:read-file-slice-base64': answer(async ({ filePath, offset, length }) => {
      const path = requireText(filePath, 'Invalid read request.')
      const [start, size] = [readSize(offset), readSize(length)]
      // NaN cannot get here, since readNumber turns it into 0, so this refuses Infinity. A huge
      // finite offset such as 1e300 passes and reads nothing.
      if (!Number.isFinite(start) || !Number.isFinite(size)) throw new Error('Invalid read request.')
      const file = allowed(path, 'read-file-slice')
      const bytes = await readRange(file, start, size)
      // bytesRead can be less than the length asked for when the file ends first. The page can
      // send fileState back as archiveState when it reads an entry.
      return { data: toBase64(bytes), bytesRead: bytes.length, fileState: stateOfFile(file) }
    }, 'Failed to read file slice.'),

    'asset-viewer:read-pigg-entry-base64': answer(
      async ({ piggPath, offset, storedSize, uncompressedSize, archiveState }) => {
        const path = allowed(requireText(piggPath, 'Invalid PIGG path.'), 'read-pigg-entry')
        const [stored, full] = [readSize(storedSize), readSize(uncompressedSize)]
        const bytes = await readRange(path, readSize(offset), stored)
        // Compared after the read, so that an archive rewritten before or during it is noticed.
        // Without a state from the page there is no comparison.
        if (typeof archiveState === 'string') expectSameArchive(archiveState, stateOfFile(path))
        // With 40 bytes stored and 5000 declared the entry is inflated. Equal sizes, or a size of
        // 0, return the bytes as stored.
        const isCompressed = stored > 0 && full > 0 && stored !== full
        return { data: toBase64(isCompressed ? await inflateEither(bytes, full) : bytes) }
      },
      'Failed to read PIGG entry.',
    ),

    'asset-viewer:inflate-base64': answer(async ({ data }) => {
      const bytes = Buffer.from(requireText(data, 'Invalid compressed input.'), 'base64')
      // No size is known here, so none is passed on.
      return { data: toBase64(await inflateEither(bytes)) }
    }, 'Decompression failed.'),

    'asset-viewer:discover-pigg-files': answer(async ({ directoryPath, maxDepth }) => {
      const folder = allowed(requireText(directoryPath, 'Invalid directory path.'), 'discover-pigg-files')
      // A depth of 0 also gives the default, so the page cannot ask for the top folder alone in
      // this way.
      return discoverPiggFiles(folder, readNumber(maxDepth) || DISCOVERY_DEPTH)
    }, 'Failed to discover PIGG files.'),
  }
}
