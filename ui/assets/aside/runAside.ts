import { makeAside } from '#ui/data/aside/makeAside.ts'
import type { Tasks } from './tasks.ts'

/** Reads assets in another thread. */
export const runAside = makeAside<Tasks>(
  () => new Worker(new URL('./assetWorker.ts', import.meta.url), { type: 'module' }),
  'This asset is too much for the program.',
)
