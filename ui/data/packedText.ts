import { deflateSync, inflateSync, strFromU8, strToU8 } from 'fflate'

/**
 * The first character of packed text. The page's storage counts characters, whatever they are, so each one here holds
 * 15 bits. None of them is half of a surrogate pair.
 */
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
    // Other characters mean that the text is damaged. Unpacking it would return a record with wrong values.
    if (bits >> LETTER_BITS !== 0) throw new Error('A packed text is damaged.')
    held = ((held & 0xff) << LETTER_BITS) | bits
    heldBits += LETTER_BITS
    while (heldBits >= 8) bytes[count++] = held >> (heldBits -= 8)
  }
  return bytes
}

/**
 * Holds one text at a time while it is unpacked. Without it, each small text would take 131 KB of new memory. A text that
 * doesn't fit is unpacked twice.
 */
const ROOM = new Uint8Array(1_048_576)

function inflate(bytes: Uint8Array): Uint8Array {
  const inflated = inflateSync(bytes, { out: ROOM })
  return inflated.length < ROOM.length ? inflated : inflateSync(bytes)
}

/** Packs a text for the storage: a large record then takes a thirtieth of its room. */
export const packText = (text: string): string => lettersOf(deflateSync(strToU8(text)))

/**
 * Unpacks a text. Throws when it is damaged or incomplete. Older texts are packed in base64, which has no characters
 * from `FIRST_LETTER` on.
 */
export const unpackText = (packed: string): string =>
  strFromU8(inflate(packed.charCodeAt(0) < FIRST_LETTER ? strToU8(atob(packed), true) : bytesOf(packed)))
