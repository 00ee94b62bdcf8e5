/**
 * The characters 0x80 to 0x9F of the old Windows encoding, where Latin 1 has control characters. 0 is an unused byte.
 */
const FROM_0X80 = [
  0x20ac, 0, 0x201a, 0x0192, 0x201e, 0x2026, 0x2020, 0x2021, 0x02c6, 0x2030, 0x0160, 0x2039, 0x0152, 0, 0x017d, 0, 0,
  0x2018, 0x2019, 0x201c, 0x201d, 0x2022, 0x2013, 0x2014, 0x02dc, 0x2122, 0x0161, 0x203a, 0x0153, 0, 0x017e, 0x0178,
]

/** The character code of each byte. The decoders of runtimes differ in 0x80 to 0x9F, so we use our own table. */
const LETTERS = Uint16Array.from({ length: 256 }, (_, byte) => FROM_0X80[byte - 0x80] || byte)
const BYTES = new Map(Array.from(LETTERS, (letter, byte) => [letter, byte]))

/** How many characters `String.fromCharCode` gets at once: a call can only take so many arguments. */
const CHUNK = 8192

/** Decodes text with one byte for each character, as old tools wrote it. Any bytes are valid. */
export function decodeOneByteText(bytes: Uint8Array): string {
  // A plain loop: an archive has millions of letters, and anything finer takes ten times as long.
  const letters = new Uint16Array(bytes.length)
  for (let place = 0; place < bytes.length; place++) letters[place] = LETTERS[bytes[place] ?? 0] ?? 0

  const pieces: string[] = []
  for (let start = 0; start < bytes.length; start += CHUNK) {
    pieces.push(Reflect.apply(String.fromCharCode, null, letters.subarray(start, start + CHUNK)))
  }
  return pieces.join('')
}

/** Encodes what `decodeOneByteText` decodes. Throws at a character that the encoding doesn't have. */
export const encodeOneByteText = (text: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(text, letter => {
    const byte = letter.length === 1 ? BYTES.get(letter.charCodeAt(0)) : undefined
    if (byte === undefined) throw new Error(`The file's encoding has no letter ${letter}.`)
    return byte
  })
