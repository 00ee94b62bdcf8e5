import { deflateSync, inflateSync, strFromU8, strToU8 } from 'fflate'

/** The page's storage counts characters, whatever they are: each of these holds 15 bits, and none is half of a pair. */
const FIRST_LETTER = 0x3400
const LETTER_BITS = 15

function lettersOf(bytes: Uint8Array): string {
  const letters = new Uint16Array(Math.ceil((bytes.length * 8) / LETTER_BITS))
  let count = 0
  let held = 0
  let heldBits = 0
  const add = (bits: number) => (letters[count++] = FIRST_LETTER + (bits & 0x7fff))
  for (const byte of bytes) {
    held = ((held & 0x7fff) << 8) | byte
    heldBits += 8
    if (heldBits >= LETTER_BITS) add(held >> (heldBits -= LETTER_BITS))
  }
  if (heldBits > 0) add(held << (LETTER_BITS - heldBits))
  return new TextDecoder('utf-16le').decode(letters)
}

function bytesOf(letters: string): Uint8Array {
  const bytes = new Uint8Array(Math.floor((letters.length * LETTER_BITS) / 8))
  let count = 0
  let held = 0
  let heldBits = 0
  for (let at = 0; at < letters.length; at++) {
    const bits = letters.charCodeAt(at) - FIRST_LETTER
    // A damaged file has other characters in their place, and would give back a record with wrong values.
    if (bits >> LETTER_BITS !== 0) throw new Error('A packed text is damaged.')
    held = ((held & 0xff) << LETTER_BITS) | bits
    heldBits += LETTER_BITS
    while (heldBits >= 8) bytes[count++] = held >> (heldBits -= 8)
  }
  return bytes
}

/** A text as it is stored: a large record takes a thirtieth of its room. */
export const packText = (text: string): string => lettersOf(deflateSync(strToU8(text)))

/** Throws when the text was not packed whole. Older versions are packed in base64, which has no such letters. */
export const unpackText = (packed: string): string =>
  strFromU8(inflateSync(packed.charCodeAt(0) < FIRST_LETTER ? strToU8(atob(packed), true) : bytesOf(packed)))
