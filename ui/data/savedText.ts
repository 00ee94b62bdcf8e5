import { decodeOneByteText, encodeOneByteText } from '#bridge/oneByteText.ts'

/**
 * The text of a file that other programs may have written. `encode` turns text back into bytes in the encoding of that
 * file, so that unchanged parts keep their bytes.
 */
export interface SavedText {
  text: string
  encode: (text: string) => Uint8Array<ArrayBuffer>
}

export function readSavedText(bytes: Uint8Array): SavedText {
  try {
    const text = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(bytes)
    return { text, encode: changed => new TextEncoder().encode(changed) }
  } catch {
    return { text: decodeOneByteText(bytes), encode: encodeOneByteText }
  }
}
