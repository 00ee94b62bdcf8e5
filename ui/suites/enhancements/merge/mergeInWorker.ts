import { makeWorker } from '#ui/data/worker/makeWorker.ts'
import type { MergedSet } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import type { MergeTasks } from './mergeWorker.ts'

const runMerge = makeWorker<MergeTasks>(
  () => new Worker(new URL('./mergeWorker.ts', import.meta.url), { type: 'module' }),
  "The game's files are too much for the program.",
)

/**
 * Simulates, in a worker, the merge of a set's files with the game's own, which can be megabytes. Nothing is written.
 */
export const mergeInWorker = (set: MergedSet, { dryRun }: { dryRun: boolean }) => runMerge('merge', { set, dryRun })
