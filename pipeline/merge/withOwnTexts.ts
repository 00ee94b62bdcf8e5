import { readSavedText } from '#ui/data/savedText.ts'
import { reviseFile } from '#ui/defs/merge/fileParts.ts'
import { reviseEntries } from '#ui/defs/merge/mergeEntries.ts'
import type { Revise } from '#ui/defs/merge/replaces.ts'
import { isSameText, squeeze } from '#ui/defs/merge/sameText.ts'
import { findSharedFile } from '#ui/defs/merge/sharedFiles.ts'
import { fileNameOf } from '../places.ts'
import type { ComparedFile } from './compareFiles.ts'
import type { Creation } from './creation.ts'

/**
 * Returns an export with the server's own texts where it says the same as they do, or did earlier. Once the user has
 * undone a change, the server's file is as it was, with its white space, or as it would be by now.
 */
export function withOwnTexts({ creation, server, history: { ownTexts, isFormer } }: ComparedFile): Creation {
  if (ownTexts.size === 0) return creation
  const filename = fileNameOf(creation.place)
  const entries = findSharedFile(filename)?.entries
  const { text, encode } = readSavedText(creation.content)
  const restore: Revise = (name, part) => {
    const own = ownTexts.get(name)
    const isOwn = own !== undefined && (isSameText(own, part) || (server.has(name) && isFormer(name, [squeeze(part)])))
    return isOwn ? own : part
  }
  const restored = reviseFile(filename, text, (name, block) => {
    const own = restore(name, block)
    return entries && own === block ? reviseEntries(block, entries, restore) : own
  })
  return restored === text ? creation : { ...creation, content: encode(restored) }
}
