import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'

/** Texts are compared without regard to letter case, to the kind of slash and to blanks at their ends. */
export const keyForm = (text: string | null | undefined) => (text ?? '').trim().replaceAll('\\', '/').toLowerCase()

/** What a reference says of its place, in the form in which it is compared. */
export const placeOfReference = (reference: AssetReference) => ({
  sourceId: keyForm(sourceIdOf(reference)),
  archive: keyForm(reference.viewerContext.piggFileName || reference.piggFileName),
  path: keyForm(reference.relativePath),
})

export const sourceIdOf = ({ viewerContext, sourceId }: AssetReference) => viewerContext.sourceId || sourceId || ''

/** The archive that holds an entry, or the folder that was listed. */
export const containerOf = (entry: AssetEntry) =>
  entry.sourceKind === 'pigg' ? entry.piggFileName || entry.piggRelativePath || '' : entry.rootPath

export const archiveOf = (entry: AssetEntry) => (entry.sourceKind === 'pigg' ? entry.piggFileName : undefined)
