import { encodeOneByteText } from '#bridge/oneByteText.ts'
import { readSavedText, type SavedText } from '#ui/data/savedText.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { pickFromFile, takeOutOfFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf, sameOnWindows } from '../places.ts'
import { type Earlier, type PlacedText, textsAt } from './brought.ts'

export interface TakeOut {
  /** The files that change, with their new content; null for a file that is removed. */
  files: Map<Place, Uint8Array | null>
  /** The texts that are no longer exported and haven't changed since they were deployed. */
  gone: string[]
  /** The texts that somebody has changed on the server since. They always stay. */
  changed: string[]
  /** What remains on the server of earlier deploys. */
  left: PlacedText[]
}

interface Merged {
  /** What is exported now. */
  exported: readonly PlacedText[]
  /** Returns the server's file as it will be after the merge. */
  contentOf: (place: Place) => Uint8Array | null | undefined
}

interface Asked {
  place: Place
  name: string
  text: string
}

const nameThem = (asked: Iterable<Asked>) =>
  Array.from(asked, ({ place, text }) => (isMergedInto(fileNameOf(place)) ? text : fileNameOf(place)))

/** The content of earlier deploys that is still on the server, so that the next deploy asks about it again. */
const leftOf = (earlier: readonly PlacedText[], asked: readonly Asked[]): PlacedText[] =>
  earlier.flatMap(({ place, text }) => {
    const names = asked.filter(other => other.place === place).map(({ name }) => name)
    const left = pickFromFile(fileNameOf(place), text, (name, part) =>
      names.some(other => other === name || part.toLowerCase().includes(other)),
    )
    return left ? { place, text: left } : []
  })

/**
 * Removes what was deployed from a folder that no longer has it, if the user agrees. What was changed by hand stays,
 * and so does everything that it names: a power keeps its place in the set and its texts.
 */
export function planTakeOut({ exported, contentOf }: Merged, earlier: Earlier, isAgreed: boolean): TakeOut {
  const staying = new Map<string, Asked>()
  const changed = new Map<string, Asked>()
  const gone = new Map<string, Asked>()

  const isNeeded = (name: string) =>
    [...staying.values()].some(({ place, text }) => `${place}\n${text}`.toLowerCase().includes(name))

  /**
   * Writes a file in the encoding that it had originally, even if an earlier change has left no special letters in it.
   */
  function write(place: Place, text: string, { text: before, encode }: SavedText) {
    const isPlain = Buffer.byteLength(before) === before.length
    const hadOneByte = earlier.stood.some(
      stood => stood.isOneByte && sameOnWindows(stood.place) === sameOnWindows(place),
    )
    return (isPlain && hadOneByte ? encodeOneByteText : encode)(text)
  }

  function takeOut(place: Place): [Place, Uint8Array | null][] {
    const there = contentOf(place)
    if (!there) return []
    const saved = readSavedText(there)
    const before = {
      written: textsAt(earlier.own, place),
      kept: textsAt([...exported, ...earlier.others], place),
      stood: textsAt(earlier.stood, place),
    }
    const rest = takeOutOfFile(fileNameOf(place), saved.text, before, (name, theirs, isAsWritten) => {
      const key = `${place} ${name}`
      const asked = { place, name, text: theirs }
      if (isAsWritten && !isNeeded(name)) {
        gone.set(key, asked)
        return isAgreed
      }
      staying.set(key, asked)
      if (!isAsWritten) changed.set(key, asked)
      return false
    })
    return rest === saved.text ? [] : [[place, rest === '' ? null : write(place, rest, saved)]]
  }

  const places = new Set(earlier.own.map(({ place }) => place))
  let files: TakeOut['files']
  let found: number
  do {
    // Content that stays may refer to more that has to stay.
    found = staying.size
    gone.clear()
    files = new Map([...places].flatMap(takeOut))
  } while (staying.size > found)

  const left = leftOf(earlier.own, [...staying.values(), ...(isAgreed ? [] : gone.values())])
  return { files, gone: nameThem(gone.values()), changed: nameThem(changed.values()), left }
}
