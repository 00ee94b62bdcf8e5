import { encodeOneByteText } from '#bridge/oneByteText.ts'
import { readSavedText, type SavedText } from '#ui/data/savedText.ts'
import { listNames, pickFromFile, takeOutOfFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf, sameOnWindows } from '../places.ts'
import { type Brought, type Earlier, type NamedText, type PlacedText, listOurs, textsAt } from './brought.ts'
import { forgetTaken } from './forget.ts'
import { type GoneFrom, byFolder, nameThem } from './goneFrom.ts'

export interface TakeOut {
  /** The files that change, with their new content; null for a file that is removed. */
  files: Map<Place, Uint8Array | null>
  /** The texts that are no longer exported and haven't changed since they were deployed, by the folder they are from. */
  gone: GoneFrom[]
  /** What is taken out, if the user has agreed. */
  taken: readonly NamedText[]
  /** The texts that somebody has changed on the server since. They always stay. */
  changed: string[]
  /** What remains on the server of earlier deploys from this folder, and from those that are gone. */
  left: readonly PlacedText[]
  abandoned: readonly Brought[]
}

interface Merged {
  /** What is exported now. */
  exported: readonly PlacedText[]
  /** What stays on the server under exported names, since somebody else has changed it. */
  staying: readonly NamedText[]
  /** Returns the server's file as it will be after the merge. */
  contentOf: (place: Place) => Uint8Array | null | undefined
}

/** The content of earlier deploys that is still on the server, so that the next deploy asks about it again. */
const leftOf = (earlier: readonly PlacedText[], asked: readonly NamedText[]): PlacedText[] =>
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
export function planTakeOut(
  { exported, staying: keptByUser, contentOf }: Merged,
  earlier: Earlier,
  isAgreed: boolean,
): TakeOut {
  const ours = listOurs(earlier)
  const staying = new Map<string, NamedText>()
  const changed = new Map<string, NamedText>()
  const gone = new Map<string, NamedText>()
  /** What comes back since ours had replaced it, and what it needs of ours: that belongs to it from then on. */
  const returning = new Map<string, NamedText>()
  const stood = [...earlier.stood, ...earlier.replaced]

  const isNeededBy = (texts: readonly NamedText[], name: string) =>
    texts.some(({ place, text }) => `${place}\n${text}`.toLowerCase().includes(name))

  /**
   * Writes a file in the encoding that it had originally, even if an earlier change has left no special letters in it.
   */
  function write(place: Place, text: string, { text: before, encode }: SavedText) {
    const isPlain = Buffer.byteLength(before) === before.length
    const hadOneByte = stood.some(other => other.isOneByte && sameOnWindows(other.place) === sameOnWindows(place))
    return (isPlain && hadOneByte ? encodeOneByteText : encode)(text)
  }

  function takeOut(place: Place): [Place, Uint8Array | null][] {
    const there = contentOf(place)
    if (!there) return []
    const saved = readSavedText(there)
    const before = {
      written: textsAt(ours, place),
      kept: textsAt([...exported, ...earlier.others], place),
      stood: textsAt(stood, place),
    }
    const replaced = listNames(fileNameOf(place), textsAt(earlier.replaced, place))
    const theirOwn = listNames(fileNameOf(place), before.stood)
    const rest = takeOutOfFile(fileNameOf(place), saved.text, before, (name, theirs, isAsWritten) => {
      const key = `${place} ${name}`
      const asked = { place, name, text: theirs }
      if (!theirOwn.has(name) && isNeededBy([...returning.values()], name)) {
        returning.set(key, asked)
        return false
      }
      // Where the server's own comes back, nothing is missed.
      if (isAsWritten && (theirOwn.has(name) || !isNeededBy([...keptByUser, ...staying.values()], name))) {
        gone.set(key, asked)
        const text = replaced.get(name)
        if (isAgreed && text !== undefined) returning.set(key, { place, name, text })
        return isAgreed
      }
      staying.set(key, asked)
      if (!isAsWritten) changed.set(key, asked)
      return false
    })
    return rest === saved.text ? [] : [[place, rest === '' ? null : write(place, rest, saved)]]
  }

  const places = new Set(ours.map(({ place }) => place))
  let files: TakeOut['files']
  let found: number
  do {
    // Content that stays may refer to more that has to stay.
    found = staying.size + returning.size
    gone.clear()
    files = new Map([...places].flatMap(takeOut))
  } while (staying.size + returning.size > found)

  const taken = isAgreed ? [...gone.values()] : []
  const forgotten = [...taken, ...returning.values()]
  const stays = [...staying.values(), ...(isAgreed ? [] : gone.values())]
  return {
    files,
    gone: byFolder([...gone.values()], { ...earlier, stood }),
    taken,
    changed: nameThem(changed.values()),
    left: leftOf(earlier.own.files, stays),
    abandoned: earlier.abandoned.map(brought => ({ ...brought, files: forgetTaken(brought.files, forgotten) })),
  }
}
