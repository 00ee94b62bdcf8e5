import { readFileSync } from 'node:fs'
import { readSavedText } from '#ui/data/savedText.ts'
import { listBlockNames } from '#ui/defs/merge/fileParts.ts'
import { findHeaders } from '#ui/defs/merge/findHeaders.ts'
import { findSharedFile, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { listTree } from '../listTree.ts'
import { type Place, fileNameOf, hiddenBy, sameOnWindows } from '../places.ts'
import { pathOf } from '../workspace.ts'
import { isClassFile, listClasses } from './classFiles.ts'
import { type NamedText, type PlacedText, textsAt } from './earlierDeploys.ts'
import { inServerFile } from './inServerFile.ts'
import type { ServerFiles } from './openServerFiles.ts'

/** What a file defines; undefined for files that are only found by their own names. */
function kindOf(place: Place): string | undefined {
  const filename = fileNameOf(place)
  if (isStringTable(filename)) return 'text'
  return isClassFile(place) ? 'Class' : findSharedFile(filename)?.keyword
}

/** Identifies a definition: a power and its text may have the same name. */
export const definitionKey = (place: Place, name: string): string => `${kindOf(place)} ${name}`

/** Returns a function that tells whether one of the texts defines the same as another one, in whatever file. */
export function createDefinitionFinder(texts: readonly NamedText[]) {
  const keys = new Set(texts.map(({ place, name }) => definitionKey(place, name)))
  return ({ place, name }: NamedText): boolean => keys.has(definitionKey(place, name))
}

/** Lists what a file defines: blocks, texts or classes, but no entries of lists. */
export function listDefined({ place, text }: PlacedText): string[] {
  if (!kindOf(place)) return []
  return isClassFile(place) ? listClasses(text) : listBlockNames(fileNameOf(place), text)
}

/** The folder in which a server may have the same kind of definitions: one below `defs`, or that of all string tables. */
const folderOf = (place: Place) =>
  (/^.*?\/(texts\/english|defs(\/[^/]+(?=\/))?)(?=\/)/i.exec(place)?.[0] ?? place) as Place

/** Lists all files of a server in a folder, without those in `serverdata` that are hidden by others. */
async function listServerFiles({ workspace, spell }: ServerFiles, folder: Place) {
  const files = new Map<string, { place: Place; path: string }>()
  for (const area of [folder, ...hiddenBy(folder)]) {
    const top = pathOf(workspace, await spell(area))
    for (const file of (await listTree(top)).files) {
      const place: Place = `${folder}/${file}`
      const key = sameOnWindows(place)
      if (!files.has(key)) files.set(key, { place, path: `${top}/${file}` })
    }
  }
  return [...files.values()]
}

/**
 * Finds where the server defines what is exported, if the usual files don't: people give their files names of their own.
 * The files that earlier deploys have put the same into come first: all others are read only for something new.
 */
export async function findDefined(
  files: ServerFiles,
  exported: readonly PlacedText[],
  deployed: readonly PlacedText[],
): Promise<ReadonlyMap<string, Place>> {
  const missing = new Map<string, Place>()
  for (const text of exported)
    for (const name of listDefined(text))
      if (!files.headersAt(text.place).has(name)) missing.set(definitionKey(text.place, name), text.place)

  const found = new Map<string, Place>()
  /** Looks in a file of the server for the names that it may define. */
  function look(place: Place, content: Uint8Array, names: Iterable<string>) {
    const wanted = [...names].filter(name => missing.has(definitionKey(place, name)))
    if (wanted.length === 0) return
    const { text } = readSavedText(content)
    const defined = new Set(inServerFile(place, () => listDefined({ place, text })))
    for (const name of wanted) {
      const key = definitionKey(place, name)
      if (!defined.has(name) || !missing.delete(key)) continue
      found.set(key, place)
      files.present.set(place, content)
    }
  }
  for (const place of new Set(deployed.map(text => text.place))) {
    const content = files.present.get(place)
    if (!content || missing.size === 0) continue
    const names = textsAt(deployed, place).flatMap(text => listDefined({ place, text }))
    look(place, content, names)
  }
  for (const folder of new Set(Array.from(missing.values(), folderOf))) {
    const kinds = new Set([...missing.values()].filter(place => folderOf(place) === folder).map(kindOf))
    for (const { place, path } of await listServerFiles(files, folder)) {
      if (!kinds.has(kindOf(place))) continue
      const content = files.present.has(place) ? files.present.get(place) : readFileSync(path)
      if (content) look(place, content, findHeaders(fileNameOf(place), readSavedText(content).text))
    }
  }
  // What the server lacks goes into one file, even if exports with different usual files have it.
  return new Map([...found, ...missing])
}
