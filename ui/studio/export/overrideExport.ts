import { EXPORT_CONTRACT_FILE_NAME as EXPORT_MANIFEST_FILE_NAME } from '#ui/export/contracts/contractFile.ts'
import { CANONICAL_MERGE_TARGET_DIR } from '#ui/reference/canonicalFiles.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { diffTouchesDisplayStrings } from '../changes/diffFields.ts'
import type { ExportedFile, ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import { buildMessageStoreFragment, collectDisplayStringEntries } from './displayStrings.ts'
import {
  messageStorePathFor,
  PATCH_NOTES_FILE_NAME,
  POWERS_DEFS_SECTION,
  POWERS_TEXTS_SECTION,
  sanitizeFragmentStem,
  splitCanonicalRef,
} from './exportNames.ts'
import { writeOverrideFragment } from './overrideFragment.ts'
import { buildPatchNotesMarkdown } from './patchNotes.ts'

/** A file of an override export, with the game's file that it goes into. */
export interface OverrideFragment {
  section: string
  filename: string
  content: string
  isFragment: true
  mergeTarget: string
}

/** A record that gives no file, and why. */
export interface SkippedOverride {
  canonicalRef: string
  reason: string
}

/** By this file a merge tool finds the place of each fragment. It tells it from other contracts by the first two names. */
export interface OverrideExportManifest {
  schemaVersion: 1
  generator: 'tessmark-server-content-studio'
  kind: 'server-content-profile-export'
  generatedAt: string
  files: readonly Omit<OverrideFragment, 'content'>[]
}

export interface OverrideExport {
  fragments: readonly OverrideFragment[]
  manifest: OverrideExportManifest
  skipped: readonly SkippedOverride[]
}

/** A profile may come from elsewhere, and its file names with it. */
const isBareFileName = (name: string) => name !== '' && !/[\\/]|\.\./.test(name)

function findReasonToSkip({ entityType, canonicalRef, canonicalFile }: ChangeRecord): string | undefined {
  const { category, powerset, power } = splitCanonicalRef(canonicalRef)
  if (!category || !isBareFileName(canonicalFile.trim()))
    return 'Missing category or canonicalFile on the change record.'
  if (entityType === 'power') return powerset && power ? undefined : 'Power canonicalRef must be Category.Set.Power.'
  return powerset ? undefined : 'Powerset canonicalRef must be Category.Set.'
}

/** Two references can make one name. The second file gets a number, or it would take the place of the first. */
function chooseStem({ entityType, canonicalRef }: ChangeRecord, taken: Set<string>): string {
  const { category, powerset, power } = splitCanonicalRef(canonicalRef)
  const first = sanitizeFragmentStem([category, powerset, ...(entityType === 'power' ? [power] : [])].join('_'))
  let stem = first
  for (let number = 2; taken.has(stem.toLowerCase()); number++) stem = `${first}_${number}`
  taken.add(stem.toLowerCase())
  return stem
}

function makeFragments(record: ChangeRecord, stem: string): OverrideFragment[] {
  const { entityType, canonicalRef, canonicalFile, diff } = record
  const { category } = splitCanonicalRef(canonicalRef)
  const definitions: OverrideFragment = {
    section: POWERS_DEFS_SECTION,
    filename: `${stem}.override.${entityType}s`,
    content: writeOverrideFragment(record),
    isFragment: true,
    mergeTarget: `${CANONICAL_MERGE_TARGET_DIR}/${canonicalFile.trim()}`,
  }
  const texts = diffTouchesDisplayStrings(diff) ? collectDisplayStringEntries(record) : []
  if (texts.length === 0) return [definitions]
  return [
    definitions,
    {
      section: POWERS_TEXTS_SECTION,
      filename: `${stem}.ms`,
      content: buildMessageStoreFragment(texts),
      isFragment: true,
      mergeTarget: messageStorePathFor(category),
    },
  ]
}

/** All that an export of these records holds, but for the patch notes. */
export function buildOverrideExport(records: readonly ChangeRecord[]): OverrideExport {
  const checked = records.map(record => ({ record, reason: findReasonToSkip(record) }))
  const taken = new Set<string>()
  const fragments = checked.flatMap(({ record, reason }) =>
    reason ? [] : makeFragments(record, chooseStem(record, taken)),
  )
  return {
    fragments,
    manifest: {
      schemaVersion: 1,
      generator: 'tessmark-server-content-studio',
      kind: 'server-content-profile-export',
      generatedAt: new Date().toISOString(),
      files: fragments.map(({ section, filename, isFragment, mergeTarget }) => ({
        section,
        filename,
        isFragment,
        mergeTarget,
      })),
    },
    skipped: checked.flatMap(({ record: { canonicalRef }, reason }) => (reason ? [{ canonicalRef, reason }] : [])),
  }
}

export interface ProfileExportPayload {
  exportFiles: readonly ExportedFile[]
  skipped: readonly SkippedOverride[]
}

export function buildExportPayload(records: readonly ChangeRecord[], profileName: string): ProfileExportPayload {
  const { fragments, manifest, skipped } = buildOverrideExport(records)
  const patchNotes = buildPatchNotesMarkdown(records, profileName)
  return {
    exportFiles: [
      ...fragments.map(({ section, filename, content }) => ({ relativePath: `${section}/${filename}`, content })),
      { relativePath: EXPORT_MANIFEST_FILE_NAME, content: `${JSON.stringify(manifest, null, 2)}\n` },
      ...(patchNotes ? [{ relativePath: PATCH_NOTES_FILE_NAME, content: patchNotes }] : []),
    ],
    skipped,
  }
}

/** Puts the export in place of the last one in the profile's folder. */
export async function writeProfileExport(
  storage: Pick<ProfileStorageAdapter, 'writeExport'> | undefined,
  records: readonly ChangeRecord[],
  profileName: string,
) {
  if (!storage) throw new Error('A profile storage adapter with writeExport(files) is required.')
  const { exportFiles, skipped } = buildExportPayload(records, profileName)
  await storage.writeExport(exportFiles)
  return { written: exportFiles.length, skipped }
}
