import { decodeOneByteText } from '#bridge/oneByteText.ts'
import { viewOf } from '../bytes/viewOf.ts'

export const STRING_TABLE_MARKER = 0x6789
export const STRING_TABLE_HEADER = 12

/**
 * Returns the names in an archive, one for each slot, with `/` between folders. A damaged slot is named
 * `unknown_<slot>`, and reading goes on right after its length.
 */
export function readPiggStringTable(bytes: Uint8Array, slotCount = 0): string[] {
  const view = viewOf(bytes)
  if (view.getUint32(0, true) !== STRING_TABLE_MARKER) throw new Error('Invalid PIGG string table marker.')
  const slots = slotCount > 0 ? slotCount : view.getUint32(4, true)

  const starts: number[] = []
  const ends: number[] = []
  let position = STRING_TABLE_HEADER
  while (starts.length < slots && position + 4 <= bytes.length) {
    const length = view.getUint32(position, true)
    position += 4
    // The last name may lack its closing zero.
    const isSound = length > 0 && position + length <= bytes.length + 1
    starts.push(position)
    if (isSound) position += length
    ends.push(isSound ? position - 1 : -1)
  }

  // Each byte is one letter, so the whole table is decoded at once, and the names are cut out of the text.
  const text = decodeOneByteText(withSlashes(bytes.slice(0, position)))
  return ends.map((end, slot) => (end < 0 ? `unknown_${slot}` : withoutZeros(text.slice(starts[slot], end))))
}

function withSlashes(letters: Uint8Array) {
  const backslash = 0x5c
  for (let at = letters.indexOf(backslash); at >= 0; at = letters.indexOf(backslash, at + 1)) letters[at] = 0x2f
  return letters
}

const withoutZeros = (name: string) => (name.includes('\0') ? name.replaceAll('\0', '') : name)
