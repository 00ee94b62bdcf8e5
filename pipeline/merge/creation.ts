import { savedTextOf } from '#ui/data/savedText.ts'
import type { Place } from '../places.ts'
import type { PlacedText } from './earlierDeploys.ts'

/** An exported file with the place that it goes to. */
export interface Creation {
  /** Its path below the folder of exports, for words to the user. */
  source: string
  place: Place
  content: Uint8Array
  /** The names whose text an import has made up. They are only added where the server has nothing. */
  madeUp: ReadonlySet<string>
}

export const exportedTextOf = ({ place, content }: Creation): PlacedText => ({ place, text: savedTextOf(content) })
