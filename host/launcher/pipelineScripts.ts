/*
 * Runs the bundled `.mjs` scripts that the page asks for and answers with what they report. Each
 * runner reads its payload, puts the folders that were sent through the path check, and composes
 * an argument list for `runScript`. The harness and the pipeline also pass a `report` from
 * `processes`, by which the page follows the child; the pipeline's child is tracked as well, so
 * the page can stop it. A pipeline that is cut short leads to a second script run, which undoes
 * the deploy before the answer is given.
 */
import { access } from 'node:fs/promises'
import { pathToFileURL } from 'node:url'
import { CHANGED_ANSWERS, GONE_ANSWERS, MOVED_ANSWER } from '#bridge/launcherChannels.ts'
import { type Payload, readText, requireText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import type { HostServices } from '../services.ts'
import { clientArguments, deployBackupsOf, lastDeployBackup, readFolder, requireInside } from './binWorkspace.ts'
import { defaultMergeTool } from './mergeTool.ts'
import type { Processes } from './processes.ts'
import { runScript, saysOk, scriptAnswer } from './scriptRun.ts'

/**
 * An empty selection becomes `all`. The pattern admits letters, digits, underscores, commas,
 * spaces and hyphens, so `a, b` passes as one argument, while `a;b` or `a/b` throws.
 */
function readSuite(value: unknown): string {
  const suite = readText(value) || 'all'
  if (!/^[A-Za-z0-9_, -]+$/.test(suite)) throw new Error('Invalid readiness harness suite selection.')
  return suite
}

/**
 * A payload with either command is refused outright, rather than run with the command ignored.
 * Empty text counts as not sent.
 */
function refuseCommands({ binnerCommand, deployCommand }: Payload): void {
  if (!readText(binnerCommand) && !readText(deployCommand)) return
  console.warn('[SECURITY] Denied renderer-provided readiness harness command override.')
  throw new Error('Custom binner/deploy commands must be run from the trusted local CLI, not renderer IPC.')
}

export function pipelineScriptHandlers({ security }: HostServices, processes: Processes) {
  const scriptPath = (name: string) => security.resolveBundledAppPath('scripts', `${name}.mjs`)
  // The scripts receive the path that the check gives back, not the text that was sent.
  // `operation` tells the check what the path is wanted for.
  const approved = (folder: string, operation: string) => granted(security.assertPathAllowed(folder, operation)).path

  const clientOf = (payload: Payload) => clientArguments(security, payload)

  // The Ouroboros folder is optional here, unlike in the other runners. Without it `root` is
  // empty, so neither `--ouro-root` nor the client arguments reach the harness.
  async function runReadinessHarness(payload: Payload) {
    const suite = readSuite(payload.suite)
    refuseCommands(payload)
    const sentRoot = readText(payload.ouroRoot)
    if (sentRoot) security.registerTrustedRoots(payload.trustedRoots)
    const root = sentRoot ? ['--ouro-root', approved(sentRoot, 'readiness-ouro-root'), ...clientOf(payload)] : []

    const harness = scriptPath('binner-readiness-harness')
    const loader = scriptPath('binner-readiness-loader')
    // `access` rejects for a file that isn't there, which ends the run before a child is started.
    await access(harness)
    await access(loader)
    // `--import` makes Node load the loader ahead of the harness. It is given as a file URL
    // because Node would read an absolute Windows path such as `C:\x` as a URL with the scheme
    // `c:`.
    return runScript({
      command: ['--import', pathToFileURL(loader).href, harness, '--suite', suite, '--json', ...root],
      // The harness's own verdict doesn't decide whether the run succeeded; the other scripts are
      // judged by `saysOk`.
      succeeded: () => true,
      notStarted: 'Unable to start readiness harness.',
      report: processes.show({ id: processes.startTime(), name: 'readiness-harness', path: harness }),
    })
  }

  // Shared by the patch check and the workspace preparation. A missing folder throws before any
  // roots are registered, so such a payload leaves the list of roots as it was.
  function readOuroRoot(payload: Payload, operation: string): string {
    const ouroRoot = requireText(readText(payload.ouroRoot), 'Ouroboros folder is required.')
    security.registerTrustedRoots(payload.trustedRoots)
    return approved(ouroRoot, operation)
  }

  async function getPatchStatus(payload: Payload) {
    const ouroRoot = readOuroRoot(payload, 'ourodev-patch-status-root')
    const adapter = scriptPath('ourodev-binner-adapter')
    await access(adapter)
    return runScript({
      command: [adapter, '--mode', 'patch-status', '--ouro-root', ouroRoot, '--json'],
      succeeded: saysOk,
      notStarted: 'Unable to start Ourodev patch check.',
    })
  }

  async function prepareWorkspace(payload: Payload) {
    const ouroRoot = readOuroRoot(payload, 'ourodev-prepare-root')
    const hygiene = scriptPath('ourodev-bundle-hygiene')
    await access(hygiene)
    return runScript({
      command: [hygiene, '--prepare', '--ouro-root', ouroRoot, ...clientOf(payload), '--json'],
      succeeded: saysOk,
      notStarted: 'Unable to start Ourodev workspace preparation.',
    })
  }

  async function runMasterPipeline(payload: Payload) {
    const sent = {
      creationsRoot: readFolder(payload.creationsRoot),
      ouroRoot: readFolder(payload.ouroRoot),
      mergeTool: readFolder(payload.mergeTool),
    }
    // Only these two folders are required. The merge tool may be left out, and is then chosen by
    // `defaultMergeTool`.
    if (!sent.creationsRoot || !sent.ouroRoot) throw new Error('Custom Creations and Ouroboros folders are required.')
    security.registerTrustedRoots(payload.trustedRoots)
    const creationsRoot = approved(sent.creationsRoot, 'master-pipeline-creations-root')
    const ouroRoot = approved(sent.ouroRoot, 'master-pipeline-ouro-root')
    const mergeTool = sent.mergeTool
      ? approved(sent.mergeTool, 'master-pipeline-merge-tool')
      : defaultMergeTool(security)

    const pipeline = scriptPath('tessmark-master-pipeline')
    await access(pipeline)
    const client = clientOf(payload)
    const folders = ['--creations-root', creationsRoot, '--ouro-root', ouroRoot, ...client, '--merge-tool', mergeTool]
    const moved = readText(payload.moved)
    // Looking the value up in the known answers means that an unknown one turns into `undefined`,
    // and its flag is then left out instead of the run being refused. `gone` is treated alike.
    const changed = CHANGED_ANSWERS.find(answer => answer === payload.changed)
    const gone = GONE_ANSWERS.find(answer => answer === payload.gone)
    // Anything but an array counts as no questions, and entries that aren't lower-case hexadecimal
    // are dropped: `['3f', 'X', '']` leaves `['3f']`.
    const seen = (Array.isArray(payload.seen) ? payload.seen : []).map(readText).filter(id => /^[0-9a-f]+$/.test(id))
    // Flags appear only for answers that were given. `--seen` is repeated for each question, so
    // `['3f', 'a0']` becomes `--seen 3f --seen a0`.
    const answers = [
      ...(MOVED_ANSWER.test(moved) ? ['--moved', moved] : []),
      ...(changed ? ['--changed', changed] : []),
      ...(gone ? ['--gone', gone] : []),
      ...seen.flatMap(question => ['--seen', question]),
    ]
    // This has to be read before the pipeline starts. Read afterwards, it could name a backup that
    // this very run had made, and the rollback would be told the wrong starting point.
    const lastBackup = await lastDeployBackup(ouroRoot)
    // `startTime` doesn't give the same value twice, so two pipelines begun in the same
    // millisecond still get different ids and don't replace each other in the process list.
    const run = await runScript({
      command: [pipeline, ...folders, ...answers, '--json'],
      succeeded: saysOk,
      notStarted: 'Unable to start master pipeline.',
      report: processes.track({
        id: `master-pipeline-${processes.startTime()}`,
        name: 'Tessmark Master Pipeline',
        path: pipeline,
      }),
    })
    // `track` reports a null exit code for a child that was stopped. A null result covers a run
    // that ended without giving one, whatever its exit code.
    const wasCutShort = run.exitCode === null || run.result === null
    // The rollback's result takes the place of the run's own, while the other fields of the run
    // are kept. The rollback gets the same approved root and client arguments as the pipeline had.
    return wasCutShort
      ? { ...run, result: await takeBackStopped(['--ouro-root', ouroRoot, ...client, '--last-backup', lastBackup]) }
      : run
  }

  /** Undoes what a stopped deploy has changed, rather than leaving it to the next run. Returns the result. */
  async function takeBackStopped(args: readonly string[]) {
    const { result } = await runScript({
      command: [scriptPath('ourodev-binner-adapter'), '--mode', 'after-stop', ...args, '--json'],
      succeeded: saysOk,
      notStarted: 'Unable to start rollback.',
    })
    // An absent result is turned into null, so the caller finds the same empty value as in a run
    // without a result.
    return result ?? null
  }

  async function rollBackDeploy(payload: Payload) {
    const sent = { ouroRoot: readText(payload.ouroRoot), backupDir: readText(payload.backupDir) }
    if (!sent.ouroRoot || !sent.backupDir) throw new Error('Ouroboros folder and deploy backup are required.')
    security.registerTrustedRoots(payload.trustedRoots)
    // The root is approved first because the folder that the backup must lie in is derived from
    // it. The backup then has to pass both tests: being inside that folder, and the path check.
    const ouroRoot = approved(sent.ouroRoot, 'rollback-ouro-root')
    requireInside(security, {
      parent: deployBackupsOf(ouroRoot),
      child: sent.backupDir,
      operation: 'rollback-deploy',
      reason: 'Deploy backup must be inside the configured Ourodev backups folder.',
    })
    const backupDir = approved(sent.backupDir, 'rollback-backup-dir')
    const folders = ['--ouro-root', ouroRoot, ...clientOf(payload), '--backup-dir', backupDir]
    // Only the exact value `'ask'` is passed on; any other is dropped without an error.
    const asked = payload.changed === 'ask' ? ['--changed', 'ask'] : []
    return runScript({
      command: [scriptPath('ourodev-binner-adapter'), '--mode', 'rollback', ...folders, ...asked, '--json'],
      succeeded: saysOk,
      notStarted: 'Unable to start rollback.',
    })
  }

  // The runners don't catch their own errors; that is left to `scriptAnswer`, which gets a message
  // for each channel.
  return {
    'launcher:run-readiness-harness': scriptAnswer(runReadinessHarness, 'Readiness harness script is unavailable.'),
    'launcher:get-ourodev-patch-status': scriptAnswer(getPatchStatus, 'Ourodev adapter script is unavailable.'),
    'launcher:prepare-ourodev-workspace': scriptAnswer(prepareWorkspace, 'Ourodev hygiene script is unavailable.'),
    'launcher:run-master-pipeline': scriptAnswer(runMasterPipeline, 'Master pipeline script is unavailable.'),
    'launcher:rollback-deploy': scriptAnswer(rollBackDeploy, 'Unable to start rollback.'),
  }
}
