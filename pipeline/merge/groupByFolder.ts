import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { listNames } from '#ui/defs/merge/takeOutOfFile.ts'
import { fileNameOf } from '../places.ts'
import { type DeployedFolder, type EarlierDeploys, type NamedText, textsAt } from './earlierDeploys.ts'

/** Texts on the server that are no longer exported, from one export folder. */
export interface UnexportedTexts {
  /** Empty for the folder that is deployed now. */
  folder: string
  texts: string[]
  /** The texts that are replaced by the game's own when they are removed. */
  restored: string[]
}

/** What the user reads about texts: the text itself, or the name of a file that only has one. */
export const textsOrFileNames = (texts: Iterable<NamedText>) =>
  Array.from(texts, ({ place, text }) => (isMergedInto(fileNameOf(place)) ? text : fileNameOf(place)))

const hasDeployed = ({ files }: DeployedFolder, { place, name }: NamedText) =>
  listNames(fileNameOf(place), textsAt(files, place)).has(name)

/** Groups texts by the folder that they were deployed from. If that is several, the one deployed now comes first. */
export function groupByFolder(
  unexported: readonly NamedText[],
  { own, abandoned, originals }: EarlierDeploys,
): UnexportedTexts[] {
  const folders = [own, ...abandoned]
  const isRestored = ({ place, name }: NamedText) => listNames(fileNameOf(place), textsAt(originals, place)).has(name)
  const groups = folders.map(group => {
    const from = unexported.filter(text => folders.find(folder => hasDeployed(folder, text)) === group)
    return {
      folder: group === own ? '' : group.folder,
      texts: textsOrFileNames(from.filter(text => !isRestored(text))),
      restored: textsOrFileNames(from.filter(isRestored)),
    }
  })
  return groups.filter(({ texts, restored }) => texts.length + restored.length > 0)
}
