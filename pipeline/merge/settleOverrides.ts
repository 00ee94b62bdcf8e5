import { listNames } from '#ui/defs/merge/fileParts.ts'
import { listHead } from '#ui/defs/merge/mergeEntries.ts'
import { isSameText } from '#ui/defs/merge/sameText.ts'
import { findSharedFile } from '#ui/defs/merge/sharedFiles.ts'
import { fileNameOf } from '../places.ts'
import type { DeployedFolder, EarlierDeploys, OverriddenText, Override } from './earlierDeploys.ts'
import { createDefinitionFinder } from './findDefined.ts'
import type { UnexportedTexts } from './groupByFolder.ts'
import type { TakenOff } from './takeOffOverrides.ts'

/** What an override has changed, for words to the user. Of a list, these are entries, or else the lines above them. */
function listChanged({ place, name, text, before }: OverriddenText): string[] {
  const filename = fileNameOf(place)
  const entries = findSharedFile(filename)?.entries
  const was = listNames(filename, [before])
  return [...listNames(filename, [text])]
    .filter(([part, there]) => !isSameText(there, was.get(part) ?? ''))
    .map(([part, there]) => (entries && part === name ? listHead(there, entries) : there))
}

function describe(folder: string, texts: readonly OverriddenText[]): UnexportedTexts[] {
  if (texts.length === 0) return []
  const isNew = ({ before }: OverriddenText) => before === ''
  return [
    {
      folder,
      texts: texts.filter(isNew).flatMap(listChanged),
      restored: texts.filter(text => !isNew(text)).flatMap(listChanged),
    },
  ]
}

interface ExportedOverrides {
  exported: readonly Override[]
  /** Whether an exported set takes the place of an override that is no longer exported. */
  isInSet: (override: Override) => boolean
  /** Whether the user agrees to remove what is no longer exported. */
  isAgreed: boolean
}

/** Decides which overrides the server has after a deploy, and brings the notes about them up to date. */
export function settleOverrides(
  { exported, isInSet, isAgreed }: ExportedOverrides,
  { thisFolder, abandoned, otherOverrides }: EarlierDeploys,
  { undone, tuned }: Pick<TakenOff, 'undone' | 'tuned'>,
) {
  const isExported = createDefinitionFinder(exported)
  const isUndone = createDefinitionFinder(undone)
  const isTuned = createDefinitionFinder(tuned)
  const listGone = ({ overrides = [] }: DeployedFolder) => overrides.filter(one => !isExported(one))
  /** Whether nothing changes without an override: of several from other folders, the last one wins. */
  const isKeptByOthers = (one: Override) => {
    const last = otherOverrides.findLast(createDefinitionFinder([one]))
    return last?.text === one.text && last.madeFrom === one.madeFrom
  }
  const listAsked = (folder: DeployedFolder) =>
    listGone(folder).filter(one => isUndone(one) && !isInSet(one) && !isKeptByOthers(one))
  const listStaying = (folder: DeployedFolder) => (isAgreed ? [] : listAsked(folder))
  const settle = (folder: DeployedFolder): DeployedFolder => ({
    ...folder,
    overrides: folder.overrides && [...listGone(folder).filter(isTuned), ...listStaying(folder)],
  })
  return {
    /** What is put on the server's files, in this order. */
    overrides: [...abandoned.flatMap(listStaying), ...otherOverrides, ...listStaying(thisFolder), ...exported],
    thisFolder: { ...thisFolder, overrides: [...(settle(thisFolder).overrides ?? []), ...exported] },
    abandoned: abandoned.map(settle),
    unexported: [thisFolder, ...abandoned].flatMap((folder, index) =>
      describe(index === 0 ? '' : folder.folder, undone.filter(createDefinitionFinder(listAsked(folder)))),
    ),
  }
}
