import type { BridgeResult } from '#bridge/call.ts'

/** Returns the host's answer. Throws if it is a failure, with the host's message or else the given one. */
export function unwrapAnswer<Fields>(answer: BridgeResult<Fields>, failure: string): { ok: true } & Fields {
  if (!answer.ok) throw new Error(answer.error || failure)
  return answer
}
