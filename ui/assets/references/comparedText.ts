import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'

/** The form in which names and paths are compared: lower case, forward slashes, no blanks at the ends. */
export const comparedText = (text: string | null | undefined) => (text ?? '').trim().replaceAll('\\', '/').toLowerCase()

/** The source, archive and path of a reference, in the form in which they are compared. */
export const placeOfReference = (reference: AssetReference) => ({
  sourceId: comparedText(sourceIdOf(reference)),
  archive: comparedText(reference.viewerContext.piggFileName || reference.piggFileName),
  path: comparedText(reference.relativePath),
})

export const sourceIdOf = ({ viewerContext, sourceId }: AssetReference) => viewerContext.sourceId || sourceId || ''

/** The archive that holds an entry, or the folder that was listed. */
export const containerOf = (entry: AssetEntry) =>
  entry.sourceKind === 'pigg' ? entry.piggFileName || entry.piggRelativePath || '' : entry.rootPath

export const archiveOf = (entry: AssetEntry) => (entry.sourceKind === 'pigg' ? entry.piggFileName : undefined)
