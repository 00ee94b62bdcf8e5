import { listNames } from '#ui/defs/merge/fileParts.ts'
import { squeeze } from '#ui/defs/merge/sameText.ts'
import { isSharedList, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { fileNameOf, sameOnWindows } from '../places.ts'
import { exportedTextOf } from './creation.ts'
import {
  type EarlierDeploys,
  type NamedText,
  type NotedFolder,
  type PlacedText,
  hasDeployed,
} from './earlierDeploys.ts'
import type { FoundCreations } from './findCreations.ts'
import { definitionKey, listDefined } from './findDefined.ts'

/** Lists the definitions in some files. Lists that many records write into say nothing about whose they are. */
const listDefinitions = (files: readonly PlacedText[]): NamedText[] =>
  files.flatMap(({ place, text }) => {
    const filename = fileNameOf(place)
    if (isStringTable(filename)) return []
    const texts = listNames(filename, [text])
    return listDefined({ place, text })
      .filter(name => !isSharedList(filename, name))
      .map(name => ({ place, name, text: texts.get(name) ?? text }))
  })

/**
 * Returns a function that lists by what one recognises the content of a folder: names, and for what the server has itself
 * what was made of it. Several people may have imported or overridden the same.
 */
function createSignsFinder(originals: readonly PlacedText[]) {
  const own = new Map(listDefinitions(originals).map(({ place, name, text }) => [definitionKey(place, name), text]))
  return (files: readonly PlacedText[], overrides: readonly NamedText[] = []): ReadonlySet<string> => {
    const signs = listDefinitions(files).flatMap(({ place, name, text }) => {
      const key = definitionKey(place, name)
      const there = own.get(key)
      if (there === undefined) return key
      return squeeze(there) === squeeze(text) ? [] : `${key} ${squeeze(text)}`
    })
    return new Set([...signs, ...overrides.map(({ place, name, text }) => `${definitionKey(place, name)} ${text}`)])
  }
}

/**
 * Finds the folder that the exports may have been in at earlier deploys, before their first one from here: under another
 * name of the computer, or another path. Of several, it is the one with the same path, or else with the least besides.
 */
export function findMovedFolder(
  { creations, overrides }: Pick<FoundCreations, 'creations' | 'overrides'>,
  { record, thisFolder, otherFolders, originals }: EarlierDeploys,
): NotedFolder | undefined {
  const earlier = otherFolders.filter(hasDeployed)
  if (record !== undefined || earlier.length === 0) return undefined
  const isEmpty = creations.length + overrides.length === 0
  const findSigns = createSignsFinder(originals)
  const exported = findSigns(creations.map(exportedTextOf), overrides)
  const candidates = earlier.map(folder => {
    const signs = findSigns(folder.files, folder.overrides)
    const common = [...signs].filter(sign => exported.has(sign)).length
    const isSamePath = sameOnWindows(folder.folder) === sameOnWindows(thisFolder.folder)
    const isLike = isSamePath ? common > 0 || exported.size === 0 : common * 2 > exported.size
    return { folder, isSamePath, besides: signs.size - common, isLike: isEmpty || isLike }
  })
  const [best] = candidates
    .filter(({ isLike }) => isLike)
    .toSorted((one, other) => Number(other.isSamePath) - Number(one.isSamePath) || one.besides - other.besides)
  return best?.folder
}
