import { toast } from 'sonner'
import type { ScriptRunResult } from '#bridge/launcherChannels.ts'
import { textsOf } from '#ui/records/looseValue.ts'

/** Tells the user if a run has first undone an interrupted deploy, and where it has saved the changes of others. */
export function tellTakenBack(result: ScriptRunResult['result']): void {
  const sentences = textsOf(result?.tookBack)
  if (sentences.length > 0) toast.info(sentences.join(' '), { duration: Infinity })
}
