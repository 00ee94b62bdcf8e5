import { joinBytes } from '../bytes/joinBytes.ts'
import { viewOf } from '../bytes/viewOf.ts'
import { type EntrySource, MAX_INDEXED_ASSETS, type PiggEntry } from '../entries/assetEntry.ts'
import { describeKind } from '../entries/assetTypes.ts'
import { sortEntries } from '../entries/sortEntries.ts'
import { STRING_TABLE_HEADER, STRING_TABLE_MARKER, readPiggStringTable } from './readPiggStringTable.ts'

/** Reads a range of the file. Returns fewer bytes if the file ends first. */
export type ReadSlice = (offset: number, length: number) => Promise<Uint8Array>

/** Where an archive was found. */
export interface PiggContainer {
  piggFileName: string
  piggFilePath: string
  /** Relative to the folder that was searched. */
  piggRelativePath: string
}

export interface PiggReadOptions extends EntrySource, Partial<PiggContainer> {
  /** The most entries to list. */
  maxEntries?: number
  archiveState?: string
}

export interface PiggListing {
  entries: PiggEntry[]
  truncated: boolean
  /** How many entries the archive has, including those beyond `maxEntries`. */
  totalAvailable: number
}

const HEADER_SIZE = 16
const HEADER_MARKER = 0x123
const RECORD_SIZE = 48
const RECORD_MARKER = 0x3456
/**
 * The directory is read in pieces, so that a damaged count fails at the first wrong marker, before it takes much
 * memory.
 */
const RECORDS_AT_ONCE = 16_384
/** Enough for a million names: only a damaged table claims to be longer. */
const MOST_NAME_BYTES = 128 * 1024 * 1024

async function readRecordCount(read: ReadSlice): Promise<number> {
  const header = await read(0, HEADER_SIZE)
  if (header.length < HEADER_SIZE) throw new Error('PIGG header is truncated.')
  const view = viewOf(header)
  if (view.getUint32(0, true) !== HEADER_MARKER) throw new Error('Invalid PIGG file header.')
  return view.getUint32(12, true)
}

/** Reads the complete records. A truncated file may end in the middle of its directory. */
async function readRecords(read: ReadSlice, count: number): Promise<Uint8Array> {
  const pieces: Uint8Array[] = []
  let position = 0
  while (position < count) {
    const wanted = Math.min(count - position, RECORDS_AT_ONCE)
    const bytes = await read(HEADER_SIZE + position * RECORD_SIZE, wanted * RECORD_SIZE)
    const view = viewOf(bytes)
    const whole = Math.floor(bytes.length / RECORD_SIZE)
    for (let record = 0; record < whole; record++, position++) {
      if (view.getUint32(record * RECORD_SIZE, true) !== RECORD_MARKER) {
        throw new Error(`Invalid directory marker at entry ${position}.`)
      }
    }
    pieces.push(bytes.subarray(0, whole * RECORD_SIZE))
    if (whole < wanted) break
  }
  return joinBytes(pieces)
}

async function readNames(read: ReadSlice, start: number, recordCount: number): Promise<string[]> {
  const header = await read(start, STRING_TABLE_HEADER)
  if (header.length < STRING_TABLE_HEADER) throw new Error('PIGG string table is truncated.')
  const view = viewOf(header)
  if (view.getUint32(0, true) !== STRING_TABLE_MARKER) throw new Error('PIGG string table not found.')
  const size = Math.min(view.getUint32(8, true), MOST_NAME_BYTES)
  // An archive may have more names than entries, and an entry's name may be one of the last.
  const slots = Math.max(recordCount, view.getUint32(4, true))
  return readPiggStringTable(await read(start, STRING_TABLE_HEADER + size), slots)
}

function readEntry(
  records: DataView,
  position: number,
  names: readonly string[],
  path: string,
  options: PiggReadOptions,
): PiggEntry {
  const field = (place: number) => records.getUint32(position * RECORD_SIZE + place, true)
  const uncompressedSize = field(8)
  const timestamp = field(12)
  const storedSize = field(44)
  const relativePath = names[field(4)] || names[position] || `unknown/${position}`
  const name = relativePath.slice(relativePath.lastIndexOf('/') + 1) || `entry_${position}`
  const kind = describeKind(relativePath, name)
  // One literal with all fields: spreading parts into it takes twice as long for a hundred thousand entries.
  return {
    id: `${position}-${relativePath}`,
    index: position,
    name,
    relativePath,
    extension: kind.extension,
    assetType: kind.assetType,
    previewSupportStatus: kind.previewSupportStatus,
    previewSupported: kind.previewSupported,
    offset: field(16),
    storedSize: storedSize || uncompressedSize,
    uncompressedSize,
    isCompressed: storedSize > 0 && uncompressedSize > 0 && storedSize !== uncompressedSize,
    sourceKind: 'pigg',
    sourcePath: path,
    timestamp,
    modifiedTimeMs: timestamp * 1000 || null,
    sourceId: options.sourceId ?? null,
    sourceLabel: options.sourceLabel ?? null,
    sourceType: options.sourceType ?? null,
    archiveState: options.archiveState,
    piggFileName: options.piggFileName,
    piggFilePath: options.piggFilePath,
    piggRelativePath: options.piggRelativePath,
  }
}

/** Lists the entries of an archive. Reads only its directory and names, not the data. */
export async function readPiggDirectory(
  read: ReadSlice,
  path: string,
  options: PiggReadOptions = {},
): Promise<PiggListing> {
  const most = Math.max(1, options.maxEntries || MAX_INDEXED_ASSETS)
  const count = await readRecordCount(read)
  const records = await readRecords(read, count)
  const totalAvailable = records.length / RECORD_SIZE
  const names = await readNames(read, HEADER_SIZE + count * RECORD_SIZE, totalAvailable)
  const listed = Math.min(totalAvailable, most)
  const view = viewOf(records)
  const entries = Array.from({ length: listed }, (_, position) => readEntry(view, position, names, path, options))
  return { entries: sortEntries(entries), truncated: totalAvailable > listed, totalAvailable }
}
