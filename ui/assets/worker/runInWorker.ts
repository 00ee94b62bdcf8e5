import { makeWorker } from '#ui/data/worker/makeWorker.ts'
import type { Tasks } from './tasks.ts'

/** Reads assets in another thread. */
export const runInWorker = makeWorker<Tasks>(
  () => new Worker(new URL('./assetWorker.ts', import.meta.url), { type: 'module' }),
  'This asset is too much for the program.',
)
