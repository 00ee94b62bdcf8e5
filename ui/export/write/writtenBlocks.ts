import { readStoredObject, storeObject } from '#ui/data/storedObject.ts'
import { listWholeBlocks } from '#ui/defs/merge/mergeIntoFile.ts'

const WRITTEN_BLOCKS_KEY = 'tm_written_blocks'

/** Tells two texts apart, whatever their line ends. Short, for there are many blocks and little room. */
function fingerprint(text: string): string {
  let hash = 0x811c9dc5
  for (const letter of text.replace(/\s+/g, ' ')) hash = Math.imul(hash ^ (letter.codePointAt(0) ?? 0), 0x01000193)
  return (hash >>> 0).toString(36)
}

/** Remembers how the blocks of exported files read, so that the next export may replace them. */
export function rememberBlocks(files: readonly { name: string; text: string }[]): void {
  const written = files.flatMap(({ name, text }) => [...listWholeBlocks(name, text)])
  if (written.length === 0) return
  const known = {
    ...readStoredObject(WRITTEN_BLOCKS_KEY),
    ...Object.fromEntries(written.map(([path, text]) => [path, fingerprint(text)])),
  }
  storeObject(WRITTEN_BLOCKS_KEY, known)
}

/** The blocks that an export would replace and that read otherwise than this program has last written them. */
export function findForeignBlocks(filename: string, theirs: string, ours: string): string[] {
  const own = listWholeBlocks(filename, ours)
  if (own.size === 0) return []
  const known = readStoredObject(WRITTEN_BLOCKS_KEY)
  return [...listWholeBlocks(filename, theirs)].flatMap(([path, text]) => {
    const ourText = own.get(path)
    if (ourText === undefined || fingerprint(text) === fingerprint(ourText)) return []
    return known[path] === fingerprint(text) ? [] : text
  })
}
