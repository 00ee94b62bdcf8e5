import type { ScriptRunResult } from '#bridge/launcherChannels.ts'
import { type Payload, messageOf, readPayload } from '../answer.ts'
import { type OutputChunk, followChild } from './childOutput.ts'
import { type JsonObject, parseLastJsonObject } from './lastJsonObject.ts'
import { keepLatest } from './latestOutput.ts'
import type { ProcessReport } from './processes.ts'
import { spawnRuntime } from './spawnOutliving.ts'

export interface ScriptRun {
  /** The arguments of the script runtime: its options, the script's path, the script's own arguments. */
  command: readonly string[]
  succeeded: (result: JsonObject) => boolean
  /** The error when the system gives no message of its own. */
  notStarted: string
  report?: ProcessReport
}

/** Runs a script to its end. Whether it succeeded depends on the last object that it prints, never on its exit code. */
export async function runScript({ command, succeeded, notStarted, report }: ScriptRun): Promise<ScriptRunResult> {
  const printed: OutputChunk[] = []
  const keep = keepLatest(printed)
  const textOf = (type: OutputChunk['type']) =>
    printed.flatMap(chunk => (chunk.type === type ? [chunk.text] : [])).join('')

  let ended: number | null
  try {
    const child = spawnRuntime(command)
    report?.started(child)
    ended = await followChild(child, async chunk => {
      keep(chunk)
      await report?.output(chunk)
    })
  } catch (error) {
    const message = messageOf(error, notStarted)
    return { ok: false, exitCode: 1, error: message, stdout: textOf('stdout'), stderr: textOf('stderr') }
  }

  const exitCode = report ? await report.exited(ended) : ended
  const result = parseLastJsonObject(textOf('stdout'))
  const stopped = exitCode === null
  return { ok: !stopped && result !== null && succeeded(result), exitCode, result, stderr: textOf('stderr') }
}

export const saysOk = (result: JsonObject) => result.ok === true

/**
 * Makes a handler of a script's run. The page gets the run's own result; a refusal or a missing script becomes such a
 * result.
 */
export const scriptAnswer =
  (run: (payload: Payload) => Promise<ScriptRunResult>, unavailable: string) =>
  async (input: unknown): Promise<ScriptRunResult> => {
    try {
      return await run(readPayload(input))
    } catch (error) {
      return { ok: false, error: messageOf(error, unavailable) }
    }
  }
