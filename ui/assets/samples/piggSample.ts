import { deflateSync, zlibSync } from 'fflate'
import { joinBytes } from '../bytes/joinBytes.ts'
import { createByteWriter } from './byteWriter.ts'

export interface SampleFile {
  /** With backslashes, as archives have them. */
  name: string
  data?: Uint8Array
  packing?: 'stored' | 'zlib' | 'raw'
  timestamp?: number
  /** Which slot of the string table has its name; by default, the one with the file's own number. */
  slot?: number
}

const pack = { stored: (data: Uint8Array) => data, zlib: zlibSync, raw: deflateSync }

/** The names of an archive, each with its length and a closing zero. */
function makeStringTable(names: readonly string[]) {
  const table = createByteWriter()
  for (const name of names) table.u32(name.length + 1).text(`${name}\0`)
  const bytes = table.end()
  return createByteWriter().u32(0x6789, names.length, bytes.length).bytes(bytes).end()
}

/** A made-up archive for tests. */
export function makePigg(files: readonly SampleFile[], names = files.map(file => file.name)): Uint8Array<ArrayBuffer> {
  const packed = files.map(({ data = new Uint8Array(), packing = 'stored' }) => pack[packing](data))
  const table = makeStringTable(names)
  const head = createByteWriter().u32(0x123, 0, 0, files.length)
  let offset = 16 + files.length * 48 + table.length
  for (const [index, { data, packing, timestamp = 0, slot = index }] of files.entries()) {
    const size = packed[index]?.length ?? 0
    head.u32(0x3456, slot, data?.length ?? 0, timestamp, offset, 0, 0xffffffff).zeros(16)
    head.u32(packing && packing !== 'stored' ? size : 0)
    offset += size
  }
  return joinBytes([head.end(), table, ...packed])
}
