import { encodeOneByteText } from '#bridge/oneByteText.ts'
import { readSavedText } from '#ui/data/savedText.ts'

/** Whether a file has the old Windows encoding. */
export const isOneByte = (content: Uint8Array) => readSavedText(content).encode('é').length === 1

/**
 * Encodes an earlier text of a file as it was then. A file that has no special letters now doesn't show its encoding, so
 * the notes say whether it had the old Windows one.
 */
export function encodeAsBefore(text: string, now: Uint8Array, wasOneByte: boolean): Uint8Array {
  const saved = readSavedText(now)
  const isPlain = saved.text.length === now.length
  return (isPlain && wasOneByte ? encodeOneByteText : saved.encode)(text)
}
