/*
 * Runs the exported files of one enhancement set through a fixed list of steps and collects a
 * report. Each step says which files it takes, where they go, how they are merged and how the
 * outcome is counted; the loop over the steps awaits one merge before it starts the next. A failed
 * merge becomes an outcome instead of ending the run, so one bad file doesn't keep the others from
 * being merged, and nothing here takes back what earlier files wrote. The counts are summed up at
 * the end and decide whether the report is a success.
 */
import type { AnalyzedBoostSet } from '../deriveAnalyses.ts'
import type { EnhancementExportFile } from '../enhancementFiles.ts'
import { parseEnhancementPower } from '../readEnhancementPower.ts'
import type { InMemoryFileSystem } from './inMemoryFileSystem.ts'
import { mergeBoostSetIntoCanonical } from './mergeBoostSet.ts'
import { failedOutcome, MergeFailure, type MergeOutcome } from './mergeOutcome.ts'
import { mergeRecipeFragment } from './mergeRecipes.ts'

/** What a merge did, or would do, with one file of a set. */
export interface MergeOperation extends MergeOutcome {
  file: string
  targetPath: string
  /**
   * Set only for files with recipeSchemaSupport, as the section and name of the exported file.
   */
  stagedPath?: string
  dryRun: boolean
}

/**
 * The unit differs by kind of file: merged recipes are counted one by one, while the set, .powers
 * files and string tables count once per file.
 */
export interface MergeSummary {
  new: number
  updated: number
  skipped: number
  conflicts: number
  /**
   * Only recipe files add to this, since countFile turns each failure into a conflict.
   */
  errors: number
}

export interface MergeReport {
  success: boolean
  operations: MergeOperation[]
  summary: MergeSummary
}

const STOCK_ROOT = '/src/reference-data'
const BOOST_SETS = `${STOCK_ROOT}/data/Defs/boostsets/boostsets.def`

/** The files to merge into. A dry run only checks the recipes, and writes nothing. */
interface MergeRun {
  files: InMemoryFileSystem
  dryRun: boolean
}

/** How one kind of file is merged, and how the outcome is counted. */
interface MergeStep {
  isFor: (file: EnhancementExportFile) => boolean
  targetPath: (file: EnhancementExportFile) => string
  merge: (file: EnhancementExportFile, path: string, run: MergeRun, set: AnalyzedBoostSet) => Promise<MergeOutcome>
  count: (outcome: MergeOutcome) => Partial<MergeSummary>
}

/**
 * Serves the first real write of a .powers file as well as dry runs, and countFile counts both as
 * new.
 */
const wouldMerge = (message: string): MergeOutcome => ({ success: true, resultType: 'merged_new', message })

async function installEnhancementPowersFile(
  { content }: EnhancementExportFile,
  path: string,
  { files, dryRun }: MergeRun,
) {
  // Returns before the present file is looked at, so a dry run reports merged_new even where a
  // real run would skip or update the file.
  if (dryRun) return wouldMerge('Dry run - would install/update .powers file')
  const theirs = files.written(path)
  if (theirs === undefined) {
    files.write(path, content)
    return wouldMerge('New enhancement .powers file will be created')
  }
  if (theirs === content) {
    const message = 'Enhancement .powers file already exists with identical content'
    return { success: true, resultType: 'skipped_identical', message } as const
  }
  // The parsed record isn't used. The test makes sure that the text about to be replaced has a
  // Power header, because parseEnhancementPower returns undefined without one. The failure reaches
  // the report through the catch in the merge loop.
  if (!parseEnhancementPower(theirs)) {
    throw new MergeFailure('error_parse_failure', 'Could not parse existing .powers file')
  }
  const message = 'Enhancement .powers file will be updated'
  return {
    success: true,
    resultType: 'merged_update',
    message,
    backupPath: files.replace(path, theirs, content),
  } as const
}

/** Counts the outcome for the set or a `.powers` file. Any failure is a conflict. */
function countFile({ success, resultType }: MergeOutcome): Partial<MergeSummary> {
  if (!success) return { conflicts: 1 }
  if (resultType === 'skipped_identical') return { skipped: 1 }
  return resultType === 'merged_update' ? { updated: 1 } : { new: 1 }
}

/** Counts the recipes of a file one by one. Errors and conflicts are counted separately. */
function countRecipes({ resultType, actionSummary }: MergeOutcome): Partial<MergeSummary> {
  // A merge that failed before its recipes were compared, for example because the target is
  // missing, has no actionSummary.
  const { new: added = 0, updated = 0 } = actionSummary ?? {}
  if (resultType === 'merged_new') return { new: added }
  // One updated recipe makes the whole file an update, so its new recipes count as updated too: 3
  // new and 1 updated give 4 updated and 0 new. Recipes skipped in such a file aren't counted.
  if (resultType === 'merged_update') return { updated: updated + added }
  if (resultType === 'skipped_identical' || resultType === 'fragment_only_manual_required') return { skipped: 1 }
  return resultType.startsWith('conflict_') ? { conflicts: 1 } : { errors: 1 }
}

/** In the order in which a set's files are merged. */
const STEPS: readonly MergeStep[] = [
  {
    isFor: ({ section }) => section === 'data/defs/boostsets',
    targetPath: ({ mergeTarget = '' }) => mergeTarget,
    // Merges the analyzed set, not the text of the exported file, and passes BOOST_SETS as the
    // target. The path from targetPath is only reported.
    merge: async (_, _path, { files, dryRun }, set) =>
      dryRun
        ? wouldMerge('Dry run - would merge into canonical boostsets.def')
        : mergeBoostSetIntoCanonical(set, BOOST_SETS, files),
    count: countFile,
  },
  {
    isFor: ({ section }) => section?.startsWith('texts/') ?? false,
    targetPath: ({ mergeTarget = '' }) => mergeTarget,
    merge: async () => ({
      success: true,
      resultType: 'fragment_only',
      message: 'Message string merge remains fragment-based. Exported .ms output is ready for manual append/merge.',
    }),
    count: () => ({ skipped: 1 }),
  },
  {
    isFor: ({ recipeSchemaSupport }) => recipeSchemaSupport !== undefined,
    targetPath: ({ mergeTarget }) => `${STOCK_ROOT}/${mergeTarget}`,
    merge: (file, path, { files, dryRun }) => mergeRecipeFragment(file, path, files, dryRun),
    count: countRecipes,
  },
  {
    isFor: ({ isFragment }) => !isFragment,
    targetPath: ({ filename }) => `${STOCK_ROOT}/data/Defs/powers/${filename}`,
    merge: installEnhancementPowersFile,
    count: countFile,
  },
]

/** A set and its exported files. */
export interface MergedSet {
  boostSet: AnalyzedBoostSet
  exported: readonly EnhancementExportFile[]
}

/** Merges the exported files of a set into the game's. The report lists those that couldn't be merged. */
export async function mergeEnhancementSetIntoCanonical(
  { boostSet, exported }: MergedSet,
  run: MergeRun,
): Promise<MergeReport> {
  const operations: MergeOperation[] = []
  const counts: Partial<MergeSummary>[] = []
  for (const step of STEPS) {
    // A file is merged once for each step that matches it and is missing from the report if none
    // does, so the isFor of a new step has to leave out files that another step takes.
    for (const file of exported.filter(step.isFor)) {
      const targetPath = step.targetPath(file)
      // The catch sees rejected promises only. A merge that threw before it returned its promise
      // would end the whole run, so each one has to be an async function or call one.
      const outcome = await step.merge(file, targetPath, run, boostSet).catch(failedOutcome)
      // Spreading undefined adds nothing, so other files get no stagedPath key at all.
      const staged = file.recipeSchemaSupport && { stagedPath: `${file.section}/${file.filename}` }
      operations.push({ file: file.filename, targetPath, ...staged, ...outcome, dryRun: run.dryRun })
      counts.push(step.count(outcome))
    }
  }
  // Each count holds just the keys it adds to, so a missing key is taken as 0.
  const total = (key: keyof MergeSummary) => counts.reduce((sum, count) => sum + (count[key] ?? 0), 0)
  const [conflicts, errors] = [total('conflicts'), total('errors')]
  // Recipes left for manual merging count as skipped, so they don't make the report a failure.
  return {
    success: conflicts + errors === 0,
    operations,
    summary: { new: total('new'), updated: total('updated'), skipped: total('skipped'), conflicts, errors },
  }
}

/** The report as lines of text. */
export const formatMergeSummary = ({ summary, operations }: MergeReport): string =>
  [
    'Merge Operation Summary:',
    `- New: ${summary.new}`,
    `- Updated: ${summary.updated}`,
    `- Skipped (identical): ${summary.skipped}`,
    `- Conflicts: ${summary.conflicts}`,
    `- Errors: ${summary.errors}`,
    '',
    ...(operations.length > 0 ? ['Operations:'] : []),
    ...operations.flatMap(({ success, file, resultType, message }) => [
      `${success ? '✓' : '✗'} ${file} → ${resultType}`,
      `  ${message}`,
    ]),
  ].join('\n')
