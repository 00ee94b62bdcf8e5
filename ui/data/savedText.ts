import { decodeOneByteText, encodeOneByteText } from '#bridge/oneByteText.ts'

/**
 * The text of a file that other programs may have written. `encode` turns text back into bytes in the encoding of that
 * file, so that unchanged parts keep their bytes.
 */
export interface SavedText {
  text: string
  encode: (text: string) => Uint8Array<ArrayBuffer>
}

/**
 * Reads a text that another one is added to. While it has only plain letters, it is written in the encoding of the
 * other: the game would show each special letter of that as two signs.
 */
export function readTextToExtend(bytes: Uint8Array, added: Uint8Array): SavedText {
  const saved = readSavedText(bytes)
  const isPlain = saved.text.length === bytes.length && saved.encode('é').length > 1
  return isPlain ? { ...saved, encode: readSavedText(added).encode } : saved
}

/** The text of a file that other programs may have written; empty if there is no file. */
export const savedTextOf = (bytes: Uint8Array | undefined): string => (bytes ? readSavedText(bytes).text : '')

export function readSavedText(bytes: Uint8Array): SavedText {
  try {
    const text = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(bytes)
    return { text, encode: changed => new TextEncoder().encode(changed) }
  } catch {
    return { text: decodeOneByteText(bytes), encode: encodeOneByteText }
  }
}
