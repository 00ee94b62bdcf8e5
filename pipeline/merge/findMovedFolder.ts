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

const keysOf = (definitions: readonly NamedText[]): ReadonlySet<string> =>
  new Set(definitions.map(({ place, name }) => definitionKey(place, name)))

/**
 * Returns a function that lists what tells one folder from another. A name does, unless the server has it itself: several
 * people may have imported that, so only what each of them has made of it counts.
 */
function createSignsFinder(originals: readonly PlacedText[]) {
  const own = new Map(
    listDefinitions(originals).map(({ place, name, text }) => [definitionKey(place, name), squeeze(text)]),
  )
  return (definitions: readonly NamedText[], overrides: readonly NamedText[]): ReadonlySet<string> => {
    const signs = definitions.flatMap(({ place, name, text }) => {
      const key = definitionKey(place, name)
      if (!own.has(key)) return key
      return own.get(key) === squeeze(text) ? [] : `${key} ${squeeze(text)}`
    })
    return new Set([...signs, ...overrides.map(({ place, name, text }) => `${definitionKey(place, name)} ${text}`)])
  }
}

const countCommon = (one: ReadonlySet<string>, other: ReadonlySet<string>) =>
  [...one].filter(text => other.has(text)).length

/**
 * Finds the folder that the exports may have been in at earlier deploys, before their first one from here: under another
 * name of the computer, or another path. Of several, it is the one with the same path, or else with the least besides.
 */
export function findMovedFolder(
  { creations, overrides }: Pick<FoundCreations, 'creations' | 'overrides'>,
  { record, thisFolder, abandoned, otherFolders, originals }: EarlierDeploys,
): NotedFolder | undefined {
  if (record !== undefined) return undefined
  const isEmpty = creations.length + overrides.length === 0
  const findSigns = createSignsFinder(originals)
  const exported = listDefinitions(creations.map(exportedTextOf))
  const [names, signs] = [keysOf([...exported, ...overrides]), findSigns(exported, overrides)]

  const candidates = otherFolders.filter(hasDeployed).map(folder => {
    const deployed = listDefinitions(folder.files)
    const theirs = findSigns(deployed, folder.overrides ?? [])
    const common = countCommon(theirs, signs)
    const isSamePath = sameOnWindows(folder.folder) === sameOnWindows(thisFolder.folder)
    // Two people may have the same path by chance, and then nothing in common.
    const isLike = isSamePath
      ? names.size === 0 || countCommon(keysOf([...deployed, ...(folder.overrides ?? [])]), names) > 0
      : common * 2 > signs.size
    // A folder that is gone from this computer is known already, and may be the one that was moved.
    const isEmptied = isEmpty && (isSamePath || !abandoned.some(hasDeployed))
    return { folder, isSamePath, besides: theirs.size - common, isLike: isEmptied || isLike }
  })
  const [best] = candidates
    .filter(({ isLike }) => isLike)
    .toSorted((one, other) => Number(other.isSamePath) - Number(one.isSamePath) || one.besides - other.besides)
  return best?.folder
}
