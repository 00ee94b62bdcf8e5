/*
 * Assembles the complete set of files for an export: the fragments, the manifest and, if there are
 * any, the patch notes. `buildExportPayload` only builds them in memory, so the folder and the ZIP
 * share one result. `writeProfileExport` passes them to the storage adapter.
 */
import { EXPORT_CONTRACT_FILE_NAME } from '#bridge/exportContract.ts'
import { listNamedIcons } from '#ui/export/write/namedIcons.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import type { ExportedFile, ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import { PATCH_NOTES_FILE_NAME } from './exportNames.ts'
import { buildOverrideExport, type SkippedOverride } from './overrideExport.ts'
import { buildPatchNotesMarkdown } from './patchNotes.ts'

export interface ProfileExportPayload {
  exportFiles: readonly ExportedFile[]
  skipped: readonly SkippedOverride[]
  /** The user's own icons that the overrides name. They aren't exported; the user has to copy them. */
  icons: readonly string[]
}

export async function buildExportPayload(
  records: readonly ChangeRecord[],
  profileName: string,
): Promise<ProfileExportPayload> {
  const { fragments, manifest, skipped } = await buildOverrideExport(records)
  const skippedRefs = skipped.map(({ canonicalRef }) => canonicalRef)
  // Skipped records are left out, so that the patch notes don't announce changes that the export
  // lacks. They are matched by `canonicalRef`, so records that share a skipped reference drop out
  // together.
  const exported = records.filter(({ canonicalRef }) => !skippedRefs.includes(canonicalRef))
  const patchNotes = buildPatchNotesMarkdown(exported, profileName)
  return {
    exportFiles: [
      ...fragments.map(({ section, filename, content }) => ({ relativePath: `${section}/${filename}`, content })),
      { relativePath: EXPORT_CONTRACT_FILE_NAME, content: `${JSON.stringify(manifest, null, 2)}\n` },
      ...(patchNotes ? [{ relativePath: PATCH_NOTES_FILE_NAME, content: patchNotes }] : []),
    ],
    skipped,
    icons: listNamedIcons(fragments),
  }
}

/** Replaces the last export in the profile's folder. */
export async function writeProfileExport(
  storage: Pick<ProfileStorageAdapter, 'writeExport'> | undefined,
  records: readonly ChangeRecord[],
  profileName: string,
) {
  // Checked before the build, so a missing adapter fails at once.
  if (!storage) throw new Error('A profile storage adapter with writeExport(files) is required.')
  const { exportFiles, ...rest } = await buildExportPayload(records, profileName)
  // Awaited, so a failed write reaches the caller instead of a count. The manifest is part of each
  // payload, so `written` is at least 1 even without fragments.
  await storage.writeExport(exportFiles)
  return { written: exportFiles.length, ...rest }
}
