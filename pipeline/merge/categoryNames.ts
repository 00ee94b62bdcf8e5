import { readSavedText } from '#ui/data/savedText.ts'
import { findHeaders } from '#ui/defs/merge/findHeaders.ts'
import { isCategoryList } from '#ui/defs/merge/sharedFiles.ts'
import { dropFromFile, listNames } from '#ui/defs/merge/takeOutOfFile.ts'
import { categoryNameKey } from '#ui/defs/text/categoryKey.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'

type Present = ReadonlyMap<Place, Uint8Array | undefined>

const textAt = (present: Present, place: Place) => readSavedText(present.get(place) ?? new Uint8Array()).text

/**
 * The keys of the texts that name the exported categories, with the server's block of each category; undefined if it
 * has none. Every powerset exports the name of its category.
 */
export function listCategoryNames(creations: readonly Creation[], present: Present): Map<string, string | undefined> {
  const keys = new Map<string, string | undefined>()
  for (const { place, content } of creations.filter(({ place }) => isCategoryList(fileNameOf(place)))) {
    const filename = fileNameOf(place)
    const there = listNames(filename, [textAt(present, place)])
    for (const name of listNames(filename, [readSavedText(content).text]).keys())
      keys.set(categoryNameKey(name).toLowerCase(), there.get(name))
  }
  return keys
}

/** Leaves out of string tables the names of categories that have another one on the server. */
export function dropCategoryNames(
  tables: readonly Creation[],
  definitions: readonly Creation[],
  present: Present,
): Creation[] {
  const names = listCategoryNames(definitions, present)
  const isUnused = (key: string) => names.get(key)?.toLowerCase().includes(key) === false
  return tables.map(creation => {
    const { place, content } = creation
    const filename = fileNameOf(place)
    const { text, encode } = readSavedText(content)
    const there = new Set(findHeaders(filename, textAt(present, place)))
    const needed = dropFromFile(filename, text, key => isUnused(key) && !there.has(key))
    return needed === text ? creation : { ...creation, content: encode(needed) }
  })
}
