import { listNames } from '#ui/defs/merge/fileParts.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type EarlierDeploys, type NamedText, type PlacedText, textsAt } from './earlierDeploys.ts'

/** Texts on the server that are no longer exported, from one export folder. */
export interface UnexportedTexts {
  /** Empty for the folder that is deployed now. */
  folder: string
  texts: string[]
  /** The texts that are replaced by the game's own when they are removed. */
  restored: string[]
}

/** Joins the groups of the same folder. */
export function joinGroups(groups: readonly UnexportedTexts[]): UnexportedTexts[] {
  const joined = new Map<string, UnexportedTexts>()
  for (const { folder, texts, restored } of groups) {
    const known = joined.get(folder) ?? { texts: [], restored: [] }
    joined.set(folder, { folder, texts: [...known.texts, ...texts], restored: [...known.restored, ...restored] })
  }
  return [...joined.values()]
}

/** What the user reads about texts: the text itself, or the name of a file that only has one. */
export const textsOrFileNames = (texts: Iterable<NamedText>) =>
  Array.from(texts, ({ place, text }) => (isMergedInto(fileNameOf(place)) ? text : fileNameOf(place)))

/** Returns a function that tells whether one of the texts has a name. The names of each place are read once. */
function createNameFinder(texts: readonly PlacedText[]) {
  const known = new Map<Place, ReadonlyMap<string, string>>()
  return ({ place, name }: NamedText): boolean => {
    const names = known.get(place) ?? listNames(fileNameOf(place), textsAt(texts, place))
    known.set(place, names)
    return names.has(name)
  }
}

/** Groups texts by the folder that they were deployed from. If that is several, the one deployed now comes first. */
export function groupByFolder(
  unexported: readonly NamedText[],
  { thisFolder, abandoned, originals }: EarlierDeploys,
): UnexportedTexts[] {
  const folders = [thisFolder, ...abandoned].map(({ folder, files }) => ({
    folder,
    hasDeployed: createNameFinder(files),
  }))
  const isRestored = createNameFinder(originals)
  const groups = folders.map((group, index) => {
    const from = unexported.filter(text => folders.find(({ hasDeployed }) => hasDeployed(text)) === group)
    return {
      folder: index === 0 ? '' : group.folder,
      texts: textsOrFileNames(from.filter(text => !isRestored(text))),
      restored: textsOrFileNames(from.filter(isRestored)),
    }
  })
  return groups.filter(({ texts, restored }) => texts.length + restored.length > 0)
}
