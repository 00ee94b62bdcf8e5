import { listNames } from '#ui/defs/merge/fileParts.ts'
import { isSharedList } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import {
  type DeployedFolder,
  type EarlierDeploys,
  type NamedText,
  type OverriddenText,
  textsAt,
} from './earlierDeploys.ts'
import { listDefined } from './findDefined.ts'
import { forgetWritten } from './forget.ts'
import { overrideText } from './overrideText.ts'

/*
 * Notes of older versions have overrides among the exported texts, and what the game had there among the server's own.
 */

const isOlder = ({ overrides }: DeployedFolder) => overrides === undefined

/** Lists what the overrides in older notes have changed on the server, if they are exported still. */
export function listOlderOverridden(
  { thisFolder, abandoned, originals }: EarlierDeploys,
  isOverridden: (text: NamedText) => boolean,
  isInSet: (text: NamedText) => boolean,
): OverriddenText[] {
  const older = [...abandoned, thisFolder].filter(isOlder).flatMap(({ files }) => files)

  function listAt(place: Place): OverriddenText[] {
    const filename = fileNameOf(place)
    const deployed = listNames(filename, textsAt(older, place))
    const before = listNames(filename, textsAt(originals, place))
    const isOneByte = originals.some(text => text.isOneByte && text.place === place)
    return [...new Set(textsAt(older, place).flatMap(text => listDefined({ place, text })))]
      .map(name => ({ place, name, text: deployed.get(name) ?? '', before: before.get(name) ?? '', isOneByte }))
      .filter(text => isOverridden(text) && (isSharedList(filename, text.name) || !isInSet(text)))
      .map(text => (text.before ? { ...text, text: overrideText(filename, text.before, text) } : text))
  }
  return [...new Set(older.map(({ place }) => place))].flatMap(listAt)
}

/** Returns the notes without overrides among the exported texts. */
export function forgetOlder(earlier: EarlierDeploys, overridden: readonly OverriddenText[]): EarlierDeploys {
  const forget = (folder: DeployedFolder) =>
    isOlder(folder) ? { ...folder, files: forgetWritten(folder.files, overridden) } : folder
  return { ...earlier, thisFolder: forget(earlier.thisFolder), abandoned: earlier.abandoned.map(forget) }
}
