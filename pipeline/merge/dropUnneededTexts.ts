import { readSavedText, savedTextOf } from '#ui/data/savedText.ts'
import { dropFromFile, listBlockNames, listNames, reviseFile } from '#ui/defs/merge/fileParts.ts'
import { isCategoryList } from '#ui/defs/merge/sharedFiles.ts'
import { categoryNameKey } from '#ui/defs/text/categoryKey.ts'
import { fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import { inServerFile } from './inServerFile.ts'
import type { ServerFiles } from './openServerFiles.ts'

/** The keys of the texts that name the exported categories. Every powerset exports the name of its category. */
export const listCategoryNames = (creations: readonly Creation[]): ReadonlySet<string> =>
  new Set(
    creations
      .filter(({ place }) => isCategoryList(fileNameOf(place)))
      .flatMap(({ place, content }) => listBlockNames(fileNameOf(place), savedTextOf(content)))
      .map(name => categoryNameKey(name).toLowerCase()),
  )

/** Returns an exported definition file with the server's blocks where these stay. */
function textOnServer({ place, content, madeUp }: Creation, present: ServerFiles['present']): string {
  const filename = fileNameOf(place)
  const text = savedTextOf(content)
  const isCategory = isCategoryList(filename)
  if (!isCategory && madeUp.size === 0) return text
  const server = inServerFile(place, () => listNames(filename, [savedTextOf(present.get(place))]))
  return reviseFile(filename, text, (name, block) =>
    isCategory || madeUp.has(name) ? (server.get(name) ?? block) : block,
  )
}

/**
 * Leaves out of string tables what no definition needs: the names of categories that are called otherwise on the server,
 * and texts that an import has made up for definitions that the server has in full.
 */
export function dropUnneededTexts(
  tables: readonly Creation[],
  definitions: readonly Creation[],
  { present, headersAt }: ServerFiles,
): Creation[] {
  const categoryNames = listCategoryNames(definitions)
  const named = definitions.map(definition => textOnServer(definition, present).toLowerCase()).join('\n')
  return tables.map(table => {
    const { place, content, madeUp } = table
    const { text, encode } = readSavedText(content)
    const there = headersAt(place)
    const isUnneeded = (key: string) =>
      (madeUp.has(key) || categoryNames.has(key)) && !there.has(key) && !named.includes(key)
    const needed = dropFromFile(fileNameOf(place), text, isUnneeded)
    return needed === text ? table : { ...table, content: encode(needed) }
  })
}
