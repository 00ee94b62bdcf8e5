/** The text of a file that others have written, and the way back to bytes without a change to what it held. */
export interface SavedText {
  text: string
  encode: (text: string) => Uint8Array<ArrayBuffer>
}

/** Old definition files hold one byte for each letter; what cannot be one is refused. */
function readSingleBytes(bytes: Uint8Array): SavedText {
  const decoder = new TextDecoder('windows-1252')
  const codes = new Map(Array.from({ length: 256 }, (_, code) => [decoder.decode(Uint8Array.of(code)), code]))
  return {
    text: decoder.decode(bytes),
    encode: text =>
      Uint8Array.from(text, letter => {
        const code = codes.get(letter)
        if (code === undefined) throw new Error(`The file's encoding has no letter ${letter}.`)
        return code
      }),
  }
}

export function readSavedText(bytes: Uint8Array): SavedText {
  try {
    const text = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(bytes)
    return { text, encode: changed => new TextEncoder().encode(changed) }
  } catch {
    return readSingleBytes(bytes)
  }
}
