import { readStoredObject, storeObject } from '#ui/data/storedObject.ts'
import { isMergedInto, listWholeBlocks } from '#ui/defs/merge/sharedFiles.ts'
import type { TreeFile } from './exportTree.ts'

const WRITTEN_BLOCKS_KEY = 'tm_written_blocks'

/** Tells two texts apart, whatever their line ends. Short, for there are many blocks and little room. */
function fingerprint(text: string): string {
  let hash = 0x811c9dc5
  for (const letter of text.replace(/\s+/g, ' ')) hash = Math.imul(hash ^ (letter.codePointAt(0) ?? 0), 0x01000193)
  return (hash >>> 0).toString(36)
}

/** What an export replaces: blocks by their names, or a whole file that nothing is merged into by its path. */
function listReplaced(path: string, text: string): ReadonlyMap<string, string> {
  const name = path.split('/').at(-1) ?? ''
  return isMergedInto(name) ? listWholeBlocks(name, text) : new Map([[path.toLowerCase(), text]])
}

/** A test server and a live one may each still have what an earlier export has brought them. */
const MOST_KNOWN = 5

/** Their fingerprints, the latest first. Older stores have one for each path, outside a list. */
const knownOf = (known: Readonly<Record<string, unknown>>, path: string) => [known[path] ?? []].flat()

/** Remembers how the blocks of exported files read, so that the next export may replace them. */
export function rememberBlocks(files: readonly TreeFile[]): void {
  const written = files.flatMap(({ path, content }) => [...listReplaced(path, content)])
  if (written.length === 0) return
  const known = readStoredObject(WRITTEN_BLOCKS_KEY)
  const now = written.map(([path, text]) => {
    const latest = new Set([fingerprint(text), ...knownOf(known, path)])
    return [path, [...latest].slice(0, MOST_KNOWN)]
  })
  storeObject(WRITTEN_BLOCKS_KEY, { ...known, ...Object.fromEntries(now) })
}

/** The blocks that an export would replace and that read otherwise than this program has lately written them. */
export function findForeignBlocks({ path: filePath, content }: TreeFile, theirs: string): string[] {
  const own = listReplaced(filePath, content)
  if (own.size === 0) return []
  const known = readStoredObject(WRITTEN_BLOCKS_KEY)
  return [...listReplaced(filePath, theirs)].flatMap(([path, text]) => {
    const ourText = own.get(path)
    if (ourText === undefined || fingerprint(text) === fingerprint(ourText)) return []
    return knownOf(known, path).includes(fingerprint(text)) ? [] : text
  })
}
