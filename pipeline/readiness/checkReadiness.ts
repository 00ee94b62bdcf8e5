/*
 * Finds out whether a server would take content, without changing its definitions: trial content
 * of the chosen suites is written to a temporary folder, its merge is planned, and the binner runs
 * on a copy of the server. A SuiteTrial passes through these steps and is replaced by a new object
 * with either the stage it has `reached` or a `failure`; after a failed merge it isn't binned.
 * Gaps in the setup skip the binner but not the merging. In the end the trials and gaps become one
 * report, which is also stored beside the logs.
 */
import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { timeStamp } from '#host/timeStamp.ts'
import { contentOf, listCreationSuites, resolveSuiteContract } from '#ui/export/contracts/contractLookup.ts'
import type { SuiteContract } from '#ui/export/contracts/suiteContract.ts'
import { findStandingBackup } from '../deploy/backup.ts'
import { readBinnerCommand } from '../deploy/binnerCommand.ts'
import { findGaps } from '../deploy/findGaps.ts'
import { inWords } from '../inWords.ts'
import { inWorkspace } from '../inWorkspace.ts'
import { planDeploy } from '../merge/planDeploy.ts'
import { type ServerFolders, type Workspace, openWorkspace } from '../workspace.ts'
import { listFailedBefore, reportIn } from './failedBefore.ts'
import { type SuiteTrial, exportTrials, reportTrial, writeTrial } from './suiteTrial.ts'
import { makeTrialCopy, removeTrialCopy } from './trialCopy.ts'
import { trySuites } from './trySuites.ts'

const NO_SERVER = 'Name your Ouroboros folder in Launcher Setup, and content is tried on a copy of your server.'

/**
 * `all` may be written in any case; other input is split at commas. For `npc, capes` the second
 * name throws, which ends the check before content of any suite is written.
 */
function chooseSuites(suites: string): readonly SuiteContract[] {
  if (suites.trim().toLowerCase() === 'all') return listCreationSuites()
  return suites.split(',').map(name => {
    const contract = resolveSuiteContract(name)
    if (!contract) throw new Error(`There is no suite named ${name.trim()}.`)
    return contract
  })
}

/** Plans the merge of a suite's content, without writing to the server. */
async function tryMerging(workspace: Workspace, trial: SuiteTrial, folder: string): Promise<SuiteTrial> {
  // An error becomes the failure of this one trial, so the suites after it are still tried.
  try {
    const { conflicts, creations } = await planDeploy(workspace, await exportTrials(folder, [trial]))
    if (conflicts[0]) return { ...trial, failure: conflicts[0] }
    // Several creations can go to the same file, which is then named once.
    return { ...trial, reached: 'MERGED', targets: [...new Set(creations.map(({ place }) => place))] }
  } catch (error) {
    return { ...trial, failure: inWords(error) }
  }
}

/**
 * `folder` is the temporary one that checkReadiness deletes at the end, while `logs` lies in the
 * workspace and outlasts the check.
 */
interface TrialRun {
  workspace: Workspace
  command: string
  folder: string
  logs: string
}

/** Runs the binner on a copy of the server, with the content that could be merged. */
async function tryBinning({ workspace, command, folder, logs }: TrialRun, trials: readonly SuiteTrial[]) {
  // Trials that couldn't be merged aren't binned, but they stay in the returned list, so its
  // length and order are those of the input. If none is left, no copy of the server is made.
  const fit = trials.filter(({ failure }) => failure === undefined)
  if (fit.length === 0) return trials
  // Each export gets its own folder, `run-0`, `run-1` and so on. In a shared one, files of an
  // earlier run would mix with those of a later run that has other suites.
  let runs = 0
  const exportSuites = (keys: readonly string[]) =>
    exportTrials(
      join(folder, `run-${runs++}`),
      fit.filter(({ contract }) => keys.includes(contract.suiteKey)),
    )
  try {
    const copy = await makeTrialCopy(workspace, folder)
    const keys = fit.map(({ contract }) => contract.suiteKey)
    // Suites that an earlier check has refused are run apart, so that they don't make the others
    // fail and have to be tried again.
    const failedBefore = await listFailedBefore(workspace)
    const verdicts = new Map(await trySuites({ copy, command, logs, exportSuites }, keys, failedBefore))
    return trials.map((trial): SuiteTrial => {
      if (trial.failure !== undefined) return trial
      // No failure under the key of the suite means that it has passed.
      const failure = verdicts.get(trial.contract.suiteKey)
      return failure === undefined ? { ...trial, reached: 'PASSED' } : { ...trial, failure }
    })
  } finally {
    // Also happens if copying or binning throws. The error then goes on to checkReadiness, which
    // makes the report of it.
    await removeTrialCopy(workspace)
  }
}

function report(trials: readonly SuiteTrial[], gaps: readonly string[], logsRoot: string) {
  const failed = trials.filter(({ failure }) => failure !== undefined)
  // A deploy needs no proof for each suite: it refuses what has no place, and is taken back if the binner fails.
  const status = failed.length === trials.length ? 'FAILED' : gaps.length > 0 ? 'PARTIAL' : 'READY'
  const refused = failed.map(({ contract }) => contentOf(contract)).join(', ')
  // The texts for all three states are built before one is picked, so the first must also work
  // when no trial has failed; hence the `?.`.
  const humanSummary = {
    FAILED: `None of the trial content can be deployed to this server. ${failed[0]?.failure}`,
    PARTIAL: gaps.join(' '),
    READY: [
      'Content was merged, binned and copied on a copy of your server. Nothing on the server itself was changed.',
      refused && `This server didn't take the trial content of: ${refused}. All else can be deployed.`,
    ]
      .filter(Boolean)
      .join(' '),
  }[status]
  // The page shows the first few only.
  const suiteResults = trials
    .toSorted((one, other) => Number(other.failure !== undefined) - Number(one.failure !== undefined))
    .map(trial => reportTrial(trial, logsRoot))
  for (const { status: result, suiteName, summary } of suiteResults) console.log(`${result} ${suiteName}: ${summary}`)
  return {
    ok: status === 'READY',
    status,
    message: humanSummary,
    humanSummary,
    ...(logsRoot && { logsRoot }),
    suiteResults,
  }
}

async function tryOnServer(workspace: Workspace, written: readonly SuiteTrial[], folder: string) {
  const command = await readBinnerCommand()
  const gaps = findGaps(workspace, command)
  const logs = join(workspace.logs, timeStamp())
  // Needed even if the binner is skipped because of a gap, since the report is written there as
  // well.
  await mkdir(logs, { recursive: true })

  const merged: SuiteTrial[] = []
  // One after another: each reads the server's files, which take a lot of memory.
  for (const trial of written) {
    merged.push(await tryMerging(workspace, trial, join(folder, `merge-${trial.contract.suiteKey}`)))
  }
  let trials: readonly SuiteTrial[] = merged
  // With any gap the trials keep what merging has made of them, so `MERGED` is the most that they
  // can reach.
  if (gaps.length === 0) trials = await tryBinning({ workspace, command, folder, logs }, trials)
  // The page offers to undo this deploy, also if it was closed before the deploy ended.
  const backupDir = (await findStandingBackup(workspace))?.folder ?? ''
  const result = { ...report(trials, gaps, logs), binnerResult: { deploy: { backupDir } } }
  await writeFile(reportIn(logs), JSON.stringify(result, null, 2))
  return result
}

/** Checks whether content can be deployed to the server, with made-up content of every suite. */
export async function checkReadiness({ ouroRoot, clientRoot, suite }: ServerFolders & { suite: string }) {
  const folder = await mkdtemp(join(tmpdir(), 'tessmark-trial-'))
  try {
    // The trials can be written side by side, and before the server is opened, as they need
    // nothing from it.
    const trials = await Promise.all(chooseSuites(suite).map(writeTrial))
    if (!ouroRoot) return report(trials, [NO_SERVER], '')
    const workspace = openWorkspace(ouroRoot, clientRoot)
    // The `await` matters: without it, a rejection would pass by the `catch`, and `finally` would
    // delete the temporary folder while the trials still use it.
    return await inWorkspace(workspace, async tookBack => ({
      ...(await tryOnServer(workspace, trials, folder)),
      tookBack,
    }))
  } catch (error) {
    // Whatever was thrown, such as an unknown suite, reaches the caller as a report with the
    // status FAILED and without results, not as a rejection.
    const message = inWords(error)
    return { ok: false, status: 'FAILED', message, humanSummary: message, suiteResults: [] }
  } finally {
    await rm(folder, { recursive: true, force: true })
  }
}
