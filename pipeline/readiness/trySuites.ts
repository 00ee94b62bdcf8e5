import { join } from 'node:path'
import { deploy } from '../deploy/deploy.ts'
import { runBinner } from '../deploy/runBinner.ts'
import { inWords } from '../inWords.ts'
import type { Workspace } from '../workspace.ts'

export interface Trial {
  /** A copy of the server's workspace. */
  copy: Workspace
  command: string
  logs: string
  /** Exports the content of some suites into a folder of its own. */
  exportSuites: (suiteKeys: readonly string[]) => Promise<string>
}

/** Why the content of a suite failed; undefined when it is fit for the server. */
export type Verdict = readonly [suiteKey: string, failure: string | undefined]

const failureOf = (work: Promise<unknown>): Promise<string | undefined> =>
  work.then(
    () => undefined,
    error => inWords(error),
  )

async function tryTogether({ copy, command, logs, exportSuites }: Trial, suiteKeys: readonly string[]): Promise<void> {
  const log = join(logs, suiteKeys.length > 1 ? `${suiteKeys[0]}-to-${suiteKeys.at(-1)}.log` : `${suiteKeys[0]}.log`)
  const { binned } = await deploy(copy, await exportSuites(suiteKeys), { binner: { command, log } })
  if (binned === 0) throw new Error('The binner has changed nothing, though there was new content.')
}

/** Splits suites that have failed together until the failing ones are found. Most suites never run alone. */
async function sift(trial: Trial, suiteKeys: readonly string[], failure: string | undefined): Promise<Verdict[]> {
  if (failure === undefined || suiteKeys.length < 2) return suiteKeys.map(key => [key, failure] as const)
  const half = Math.ceil(suiteKeys.length / 2)
  const verdicts: Verdict[] = []
  for (const keys of [suiteKeys.slice(0, half), suiteKeys.slice(half)]) {
    verdicts.push(...(await sift(trial, keys, await failureOf(tryTogether(trial, keys)))))
  }
  return verdicts
}

/**
 * Tries the content of suites on a copy of the server: merges, bins and copies it. A binner takes minutes, so all suites
 * run together, except those that have failed before.
 */
export async function trySuites(
  trial: Trial,
  suiteKeys: readonly string[],
  failedBefore: readonly string[],
): Promise<Verdict[]> {
  const sound = suiteKeys.filter(key => !failedBefore.includes(key))
  const together = sound.length > 0 ? sound : suiteKeys
  const failure = await failureOf(tryTogether(trial, together))
  if (failure !== undefined) {
    console.log('Trying the server without new content...')
    const alone = await failureOf(runBinner(trial.copy, trial.command, join(trial.logs, 'server-alone.log')))
    if (alone !== undefined) {
      return suiteKeys.map(key => [key, `The server doesn't bin without new content either. ${alone}`] as const)
    }
  }
  const verdicts = await sift(trial, together, failure)
  for (const key of suiteKeys.filter(other => !together.includes(other))) {
    verdicts.push([key, await failureOf(tryTogether(trial, [key]))])
  }
  return verdicts
}
