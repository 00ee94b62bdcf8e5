/*
 * Names a BIN file's type from the first row of KINDS whose text occurs in its lower-cased name.
 * The bytes supply only the magic number and version, unless there are too few of them.
 */
import { viewOf } from '../bytes/viewOf.ts'

export interface BinHeader {
  type: string
  version?: string
  magic?: string
  info: string
}

/**
 * The first match wins, so 'PowersAndMessages.bin' is 'powers' and not 'messagestore'. The empty
 * text occurs in every name, so its row must stay last.
 */
const KINDS: readonly (readonly [nameHas: string, type: string, info: string])[] = [
  ['powers', 'powers', 'Powers definition file (Cryptic format)'],
  ['classes', 'classes', 'Classes definition file (Cryptic format)'],
  ['message', 'messagestore', 'Message store file (Cryptic format)'],
  ['attrib', 'attribnames', 'Attribute names file (Cryptic format)'],
  ['', 'generic_bin', 'Binary file (format unknown)'],
]

/** Guesses from its name and first bytes what a BIN file is. */
export function inspectBinHeader(bytes: Uint8Array, fileName: string): BinHeader {
  if (bytes.length < 16) return { type: 'unknown', info: 'File too small to parse' }
  const view = viewOf(bytes)
  const [, type, info] = KINDS.find(([nameHas]) => fileName.toLowerCase().includes(nameHas)) ?? ['', '', '']
  const version = view.getUint32(4, true)
  // Outside 1 to 10 the spread adds nothing, so the result has no `version` key.
  return {
    type,
    info,
    magic: `0x${view.getUint32(0, true).toString(16).toUpperCase().padStart(8, '0')}`,
    ...(version >= 1 && version <= 10 && { version: `Parse ${version}` }),
  }
}
