import { readSavedText, savedTextOf } from '#ui/data/savedText.ts'
import { listFileBlocks } from '#ui/defs/merge/fileBlocks.ts'
import { isBlank } from '#ui/defs/merge/fileLines.ts'
import { reviseFile } from '#ui/defs/merge/fileParts.ts'
import { reviseBlocks } from '#ui/defs/merge/mergeBlocks.ts'
import { isIncludeList } from '#ui/defs/merge/sharedFiles.ts'
import { stripLineComments } from '#ui/defs/text/defComments.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { type Place, fileNameOf, sameOnWindows } from '../places.ts'
import { type Creation, exportedTextOf } from './creation.ts'
import type { PlacedText } from './earlierDeploys.ts'
import { inServerFile } from './inServerFile.ts'

export const isClassFile = (place: Place): boolean => /\/defs\/classes\/.+\.def$/i.test(place)

/** The names of the classes in a file, in lower case. */
export const listClasses = (text: string): string[] =>
  listFileBlocks(text)
    .filter(({ keyword }) => isSameName(keyword, 'Class'))
    .map(({ name, start, end }) => name || (/^\s*Name\s+"?([^\s"]+)/im.exec(text.slice(start, end))?.[1] ?? ''))
    .map(name => name.toLowerCase())

/** Whether a class file has nothing but classes and comments. */
const hasOnlyClasses = (text: string) =>
  isBlank(stripLineComments(reviseBlocks(text, { keyword: 'Class', nameKey: 'Name' }, () => '')))

/** The path by which a list includes a class file. */
const includePath = (place: Place) => place.replace(/^.*?\/defs\/classes\//i, 'defs/classes/')

interface SettledClasses {
  placed: Creation[]
  /** The exported classes whose file on the server has more. Replacing that file would remove it. */
  sharingFile: Creation[]
}

const classesIn = (texts: readonly PlacedText[]) =>
  texts
    .filter(({ place }) => isClassFile(place))
    .flatMap(({ place, text }) => listClasses(text).map(name => ({ place, name })))

/**
 * Leaves out the classes whose files on the server have more, and makes the lists include the right files. Takes the
 * exports with their usual places, what each of them has become, and what was deployed before.
 */
export function settleClasses(
  usual: readonly Creation[],
  parts: readonly (readonly Creation[])[],
  deployed: readonly PlacedText[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
): SettledClasses {
  const creations = parts.flat()
  const exported = classesIn(creations.map(exportedTextOf))
  const outdated = classesIn(deployed).filter(({ name }) => !exported.some(other => other.name === name))

  function hasMore({ place, content }: Creation): boolean {
    if (!isClassFile(place)) return false
    const ours = [
      ...listClasses(savedTextOf(content)),
      ...outdated.filter(old => old.place === place).map(({ name }) => name),
    ]
    const text = savedTextOf(present.get(place))
    const there = inServerFile(place, () => listClasses(text))
    return there.length > 1 || !hasOnlyClasses(text) || there.some(name => !ours.includes(name))
  }
  const leftOut = new Set(creations.filter(hasMore))
  const included = new Map(
    usual.flatMap(({ place }, index) =>
      (parts[index] ?? []).map(part => [
        sameOnWindows(includePath(place)),
        leftOut.has(part) ? '' : includePath(part.place),
      ]),
    ),
  )
  function withIncludes(creation: Creation): Creation {
    const filename = fileNameOf(creation.place)
    if (!isIncludeList(filename)) return creation
    const { text, encode } = readSavedText(creation.content)
    const lines = reviseFile(filename, text, (usual, line) => {
      const path = included.get(usual) ?? usual
      if (sameOnWindows(path) === usual) return line
      return path && line.replace(/(?<=include\s+)\S+/i, path)
    })
    return { ...creation, content: encode(lines) }
  }
  return {
    placed: creations.filter(creation => !leftOut.has(creation)).map(withIncludes),
    sharingFile: [...leftOut],
  }
}
