import { toast } from 'sonner'
import type { BridgeResult } from '#bridge/call.ts'

/** Says in one message how the host's work ended. */
export function tellResult(answer: BridgeResult, done: string, failed: string): void {
  if (answer.ok) toast.success(done)
  else toast.error(answer.error || failed)
}
