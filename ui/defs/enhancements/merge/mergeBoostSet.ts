/*
 * Decides whether a set is new to the game's list, already there, or a permitted update, and then
 * writes the merged list. Reading and deciding come before the only write, so a failure leaves the
 * files as they were.
 */
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import type { BoostSetDraft } from '#ui/records/enhancements/boostSetDraft.ts'
import { hasImportedName } from '#ui/records/nameInFiles.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { mergeIntoFile } from '../../merge/mergeIntoFile.ts'
import { serializeBoostSet } from '../boostSetText.ts'
import { parseBoostSets } from '../readBoostSets.ts'
import type { InMemoryFileSystem } from './inMemoryFileSystem.ts'
import { MergeFailure, type MergeOutcome } from './mergeOutcome.ts'

type AnySet = BoostSetRecord | BoostSetDraft

/**
 * The two kinds of set may hold the same path in different fields. Without this fallback, a draft
 * that has it in AllowedPowerCategories would never match its stock counterpart.
 */
const includePathOf = (set: AnySet) =>
  set.IncludePath || ('AllowedPowerCategories' in set ? set.AllowedPowerCategories : '')

/** What must be equal in two sets of the same name before one may replace the other. */
const fixedFieldsOf = (set: AnySet) => [set.MinLevel, set.MaxLevel, includePathOf(set)]

/**
 * The conversion groups are sorted because their order makes no difference here; `toSorted` leaves
 * the set's own list alone.
 */
const contentOf = (set: AnySet) => [
  set.DisplayName,
  set.GroupName,
  ...fixedFieldsOf(set),
  set.ConversionGroups.toSorted(),
  set.BoostLists.length,
  set.Bonuses.length,
]

/**
 * Works because both arrays come from the same function and so have their values in the same
 * order. The number 10 and the text `10` differ.
 */
const isAlike = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

function decideBoostSetMerge(stock: BoostSetRecord | undefined, set: BoostSetDraft) {
  if (!stock) return { resultType: 'merged_new', message: 'New BoostSet will be added' } as const
  if (isAlike(contentOf(stock), contentOf(set))) {
    return { resultType: 'skipped_identical', message: 'BoostSet already exists with identical content' } as const
  }
  // An imported set is the stock one itself, with the user's changes.
  if (hasImportedName(set, 'Name') || isAlike(fixedFieldsOf(stock), fixedFieldsOf(set))) {
    return { resultType: 'merged_update', message: 'BoostSet will be updated with compatible changes' } as const
  }
  // Reached, for example, if the stock set ends at level 20 and a set that wasn't imported ends at
  // 50.
  throw new MergeFailure(
    'conflict_structural_mismatch',
    'BoostSet exists with incompatible structure - manual merge required',
  )
}

/** Merges a set into the game's list of sets. Throws if that isn't possible. */
export async function mergeBoostSetIntoCanonical(
  set: BoostSetDraft,
  path: string,
  files: InMemoryFileSystem,
): Promise<MergeOutcome> {
  const theirs = await files.read(path)
  // Only undefined means that the file is missing; an empty text would be merged into.
  if (theirs === undefined) throw new MergeFailure('error_target_missing', `Cannot read canonical file: ${path}`)
  const stock = parseBoostSets(theirs).find(({ Name }) => isSameName(Name, set.Name))
  const decision = decideBoostSetMerge(stock, set)
  // Returns before anything is written, so this outcome has no backup path.
  if (decision.resultType === 'skipped_identical') return { success: true, ...decision }
  const merged = mergeIntoFile('boostsets.def', theirs, serializeBoostSet(set))
  return { success: true, ...decision, backupPath: files.replace(path, theirs, merged) }
}
