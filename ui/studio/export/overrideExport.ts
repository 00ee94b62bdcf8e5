import { STUDIO_GENERATOR } from '#bridge/exportContract.ts'
import { CANONICAL_MERGE_TARGET_DIR } from '#ui/reference/canonicalFiles.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { diffTouchesDisplayStrings } from '../changes/diffFields.ts'
import { rebaseOverride } from '../stock/rebaseOverride.ts'
import { buildMessageStoreFragment, collectDisplayStringEntries } from './displayStrings.ts'
import {
  messageStorePathFor,
  POWERS_DEFS_SECTION,
  POWERS_TEXTS_SECTION,
  sanitizeFragmentStem,
  splitCanonicalRef,
} from './exportNames.ts'
import { findSource, writeOverrideFragment } from './overrideFragment.ts'

/** A file of an override export, and the game's file that it is merged into. */
export interface OverrideFragment {
  section: string
  filename: string
  content: string
  isFragment: true
  mergeTarget: string
  /** The game's whole block as it was before the override. By it a deploy knows what the override changes. */
  madeFrom?: string | undefined
}

/** A change that can't be exported, and why. */
export interface SkippedOverride {
  canonicalRef: string
  reason: string
}

/**
 * Tells a deploy which file each fragment is merged into. `generator` and `kind` distinguish it from other contract
 * files.
 */
export interface OverrideExportManifest {
  schemaVersion: 1
  generator: typeof STUDIO_GENERATOR
  kind: 'server-content-profile-export'
  generatedAt: string
  files: readonly Omit<OverrideFragment, 'content'>[]
}

export interface OverrideExport {
  fragments: readonly OverrideFragment[]
  manifest: OverrideExportManifest
  skipped: readonly SkippedOverride[]
}

/** A profile may come from somebody else, so its file names can't be trusted. */
const isBareFileName = (name: string) => name !== '' && !/[\\/]|\.\./.test(name)

function findReasonToSkip({ entityType, canonicalRef, canonicalFile }: ChangeRecord): string | undefined {
  const { category, powerset, power } = splitCanonicalRef(canonicalRef)
  if (!category || !isBareFileName(canonicalFile.trim()))
    return 'Missing category or canonicalFile on the change record.'
  if (entityType === 'power') return powerset && power ? undefined : 'Power canonicalRef must be Category.Set.Power.'
  return powerset ? undefined : 'Powerset canonicalRef must be Category.Set.'
}

/**
 * Two references can lead to the same file name. The second file then gets a number, so that it doesn't replace the
 * first.
 */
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
    madeFrom: findSource(record),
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

const UNREADABLE = "The change record can't be written out. Open it in the editor and save it again."
/** The reason for a change of something that the game no longer has. */
export const GONE = 'The game no longer has it.'

interface ExportedRecord {
  fragments: readonly OverrideFragment[]
  reason?: string
}

/** `present` is the record applied to the game's present block. It is undefined if the game no longer has one. */
function exportRecord(present: ChangeRecord | undefined, taken: Set<string>): ExportedRecord {
  if (!present) return { fragments: [], reason: GONE }
  const reason = findReasonToSkip(present)
  if (reason) return { fragments: [], reason }
  try {
    return { fragments: makeFragments(present, chooseStem(present, taken)) }
  } catch {
    // A profile may come from somebody else. One damaged record must not stop the export of the others.
    return { fragments: [], reason: UNREADABLE }
  }
}

/** Builds the export of these records, without the patch notes. */
export async function buildOverrideExport(records: readonly ChangeRecord[]): Promise<OverrideExport> {
  const taken = new Set<string>()
  const present = await Promise.all(records.map(record => rebaseOverride(record).catch(() => record)))
  const exported = records.map(({ canonicalRef }, index) => ({ ...exportRecord(present[index], taken), canonicalRef }))
  const fragments = exported.flatMap(record => record.fragments)
  return {
    fragments,
    manifest: {
      schemaVersion: 1,
      generator: STUDIO_GENERATOR,
      kind: 'server-content-profile-export',
      generatedAt: new Date().toISOString(),
      files: fragments.map(({ section, filename, isFragment, mergeTarget, madeFrom }) => ({
        section,
        filename,
        isFragment,
        mergeTarget,
        ...(madeFrom !== undefined && { madeFrom }),
      })),
    },
    skipped: exported.flatMap(({ canonicalRef, reason }) => (reason ? [{ canonicalRef, reason }] : [])),
  }
}
