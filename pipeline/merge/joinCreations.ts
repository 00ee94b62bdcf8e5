import { readSavedText, readTextToExtend } from '#ui/data/savedText.ts'
import { listNames } from '#ui/defs/merge/fileParts.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'

const namesOf = ({ place, content }: Creation) => [
  ...listNames(fileNameOf(place), [readSavedText(content).text]).keys(),
]

/** Joins two exports into one file. Where both have a name, the later text is used, unless an import has made it up. */
function join(earlier: Creation, later: Creation): Creation {
  const filename = fileNameOf(later.place)
  if (!isMergedInto(filename)) return later
  const { text, encode } = readTextToExtend(earlier.content, later.content)
  const isUsed = (name: string) => !later.madeUp.has(name) || earlier.madeUp.has(name)
  const joined = mergeIntoFile(
    filename,
    text,
    readSavedText(later.content).text,
    name => isUsed(name) && 'keep-entries',
  )
  const [before, now] = [new Set(namesOf(earlier)), new Set(namesOf(later))]
  const madeUp = [
    ...[...earlier.madeUp].filter(name => !now.has(name) || later.madeUp.has(name)),
    ...[...later.madeUp].filter(name => !before.has(name)),
  ]
  return { ...later, content: joined === text ? earlier.content : encode(joined), madeUp: new Set(madeUp) }
}

/**
 * Joins the exports that go into the same file, so that a large file of the server is merged only once. An export that
 * can't be joined stays separate, and its error is reported when it is merged.
 */
export function joinCreations(creations: readonly Creation[]): Creation[] {
  const joined = new Map<Place, Creation>()
  const apart: Creation[] = []
  for (const creation of creations) {
    const earlier = joined.get(creation.place)
    try {
      joined.set(creation.place, earlier ? join(earlier, creation) : creation)
    } catch {
      apart.push(creation)
    }
  }
  return [...joined.values(), ...apart]
}
