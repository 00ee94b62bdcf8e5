import { inWords } from '../inWords.ts'
import { type Place, fileNameOf } from '../places.ts'

/** Reads or changes the text of a server's file. If that isn't possible, the error names the file. */
export function inServerFile<T>(place: Place, read: () => T): T {
  try {
    return read()
  } catch (cause) {
    const reason = inWords(cause).replace(/\.$/, '')
    throw new Error(`The server's file ${fileNameOf(place)} can't be changed: ${reason}.`, { cause })
  }
}
