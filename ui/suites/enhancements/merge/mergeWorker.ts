import { answerTasks } from '#ui/data/worker/answerTasks.ts'
import { InMemoryFileSystem } from '#ui/defs/enhancements/merge/inMemoryFileSystem.ts'
import { mergeEnhancementSetIntoCanonical, type MergedSet } from '#ui/defs/enhancements/merge/mergeEnhancementSet.ts'
import { loadPageText } from '#ui/reference/pageData.ts'

/** The game's files as the page has them, in memory: no merge here ever writes to the disk. */
const stockFiles = () => new InMemoryFileSystem(path => loadPageText(path.replace(/^\//, '')))

const tasks = {
  merge: ({ set, dryRun }: { set: MergedSet; dryRun: boolean }) =>
    mergeEnhancementSetIntoCanonical(set, { files: stockFiles(), dryRun }),
}

export type MergeTasks = typeof tasks

answerTasks(tasks)
