import { ProcessBox } from '../processes/ProcessBox.tsx'
import { useProcessRecords } from '../processes/processStore.ts'

/** What the latest run of this name prints, or has printed. */
export function RunOutput({ name }: { name: string }) {
  const run = useProcessRecords().findLast(process => process.name === name)
  return run && <ProcessBox process={run} />
}
