import { isSameText, squeeze } from '#ui/defs/merge/sameText.ts'
import { isCategoryList, isIncludeList, isSharedHead } from '#ui/defs/merge/sharedFiles.ts'
import { fileNameOf } from '../places.ts'
import type { ComparedFile } from './compareFiles.ts'
import type { NamedText } from './earlierDeploys.ts'

/** What the server has in another version than the exports. */
export interface ChangedByOthers {
  /** What the user has to decide. */
  asked: NamedText[]
  /**
   * What stays without a question. The user chose to keep it before, and neither the server's text nor the exported one
   * has changed since. Or the export only has what the server had there earlier.
   */
  leftAlone: NamedText[]
  /** What is replaced without a question, since it is still as it was deployed. */
  outdated: NamedText[]
}

/**
 * Finds the texts that differ between the exports and the server, except for those that an import has made up: they
 * replace nothing.
 *
 * @param categoryNames The keys of the texts that name categories.
 */
export function findChanged(files: readonly ComparedFile[], categoryNames: ReadonlySet<string>): ChangedByOthers {
  const found: ChangedByOthers = { asked: [], leftAlone: [], outdated: [] }

  /** Whether the server's text stays without a question, because many records write into it. */
  function isShared({ place, name, text }: NamedText, { isOwn, findFolder }: ComparedFile['history']): boolean {
    const filename = fileNameOf(place)
    if (isIncludeList(filename) || (isCategoryList(filename) && name.includes('.'))) return true
    if (isSharedHead(filename, name, text)) return isOwn(name) || findFolder(name, text) !== undefined
    return categoryNames.has(name) && isOwn(name)
  }

  function compare(
    { creation, history }: ComparedFile,
    name: string,
    texts: readonly string[],
    exported: readonly string[],
  ) {
    const { place } = creation
    const isOwn = history.isOwn(name)
    const isExported = (other: string) => exported.some(one => isSameText(one, other))
    // A string table may have a second text for the same key.
    const text = texts.find(other => !isExported(other) && !history.isWritten(name, other, texts))
    if (text === undefined) {
      const isOutdated = !isOwn || texts.some(other => !isExported(other))
      if (isOutdated) found.outdated.push({ place, name, text: texts[0] ?? '' })
      // A change was undone since, and the server's own text that takes its place is a newer one.
      const own = history.ownTexts.get(name)
      if (own !== undefined && !isExported(own) && isOutdated && history.isFormer(name, exported))
        found.leftAlone.push({ place, name, text: squeeze(own), isServersOwn: true, isFollowed: true })
      return
    }
    if (isShared({ place, name, text }, history)) return
    const from = history.findFolder(name, text)
    const isServersOwn = isOwn && !history.isDeployed(name, text)
    const isFollowed = isServersOwn && history.isFormer(name, exported)
    found[isFollowed || history.isLeftAlone(name, text, exported) ? 'leftAlone' : 'asked'].push({
      place,
      name,
      text,
      ...(from !== undefined && { from }),
      ...(isServersOwn && { isServersOwn }),
      ...(isFollowed && { isFollowed }),
    })
  }

  for (const file of files) {
    const { madeUp } = file.creation
    for (const [name, texts] of file.server) {
      const exported = file.exported.get(name)
      if (exported && !madeUp.has(name)) compare(file, name, texts, exported)
    }
  }
  return found
}
