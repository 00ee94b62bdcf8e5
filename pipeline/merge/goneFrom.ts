import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { listNames } from '#ui/defs/merge/takeOutOfFile.ts'
import { fileNameOf } from '../places.ts'
import { type Brought, type Earlier, type NamedText, textsAt } from './brought.ts'

export interface GoneFrom {
  /** Empty for the folder that is deployed now. */
  folder: string
  texts: string[]
  /** The texts in whose place the game's own come back. */
  restored: string[]
}

export const nameThem = (asked: Iterable<NamedText>) =>
  Array.from(asked, ({ place, text }) => (isMergedInto(fileNameOf(place)) ? text : fileNameOf(place)))

const hasBrought = ({ files }: Brought, { place, name }: NamedText) =>
  listNames(fileNameOf(place), textsAt(files, place)).has(name)

/** Groups texts by the folder that has brought them. What this folder has brought too is its own. */
export function byFolder(gone: readonly NamedText[], { own, abandoned, stood }: Earlier): GoneFrom[] {
  const folders = [own, ...abandoned]
  const isRestored = ({ place, name }: NamedText) => listNames(fileNameOf(place), textsAt(stood, place)).has(name)
  const groups = folders.map(brought => {
    const from = gone.filter(text => folders.find(folder => hasBrought(folder, text)) === brought)
    return {
      folder: brought === own ? '' : brought.folder,
      texts: nameThem(from.filter(text => !isRestored(text))),
      restored: nameThem(from.filter(isRestored)),
    }
  })
  return groups.filter(({ texts, restored }) => texts.length + restored.length > 0)
}
