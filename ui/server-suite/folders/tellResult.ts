import { toast } from 'sonner'
import type { BridgeResult } from '#bridge/call.ts'

/** Shows in one message whether the host's work succeeded. */
export function tellResult(answer: BridgeResult, done: string, failed: string): void {
  if (answer.ok) toast.success(done)
  else toast.error(answer.error || failed)
}
