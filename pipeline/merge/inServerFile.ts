import { inWords } from '../inWords.ts'
import { type Place, fileNameOf } from '../places.ts'

/** Reads a file of the server. If it is damaged, the error names it. */
export function inServerFile<T>(place: Place, read: () => T): T {
  try {
    return read()
  } catch (cause) {
    throw new Error(`The server's file ${fileNameOf(place)} can't be changed: ${inWords(cause)}.`, { cause })
  }
}
