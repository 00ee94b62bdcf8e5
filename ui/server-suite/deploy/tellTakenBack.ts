import { toast } from 'sonner'
import type { ScriptRunResult } from '#bridge/launcherChannels.ts'
import { textsOf } from '#ui/records/looseValue.ts'

/** Tells the user when a run has first taken back a deploy that was cut short, and where the changes of others are. */
export function tellTakenBack(result: ScriptRunResult['result']): void {
  const sentences = textsOf(result?.tookBack)
  if (sentences.length > 0) toast.info(sentences.join(' '), { duration: Infinity })
}
