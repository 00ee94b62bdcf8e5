/*
 * Runs one of the pipeline's scripts from the command line, as soon as it is loaded. The name of
 * the started file, together with its mode, picks an entry from a table, which turns the options
 * into the arguments of one function. That function's report is printed as JSON or as a sentence,
 * and a report that is not ok sets the exit code to 1. Errors thrown on the way end in the same
 * exit code, but are printed as words on the error stream.
 */
import { parse, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import { CHANGED_ANSWERS, GONE_ANSWERS } from '#bridge/launcherChannels.ts'
import { afterStop } from './afterStop.ts'
import { checkPatches } from './checkPatches.ts'
import { inWords } from './inWords.ts'
import { mergeOnly, runMasterPipeline } from './masterPipeline.ts'
import { prepareWorkspace } from './prepareWorkspace.ts'
import { checkReadiness } from './readiness/checkReadiness.ts'
import { rollBack } from './rollBack.ts'
import { takeDefinitions } from './takeDefinitions.ts'

/**
 * Unknown options and stray arguments make parseArgs throw, so a new option has to be listed here
 * first. The constant types let it tell texts from switches.
 */
const OPTIONS = {
  'creations-root': { type: 'string' },
  'ouro-root': { type: 'string' },
  'client-root': { type: 'string' },
  'merge-tool': { type: 'string' },
  'backup-dir': { type: 'string' },
  into: { type: 'string' },
  suite: { type: 'string' },
  mode: { type: 'string' },
  'last-backup': { type: 'string' },
  moved: { type: 'string' },
  changed: { type: 'string' },
  gone: { type: 'string' },
  seen: { type: 'string', multiple: true },
  prepare: { type: 'boolean' },
  json: { type: 'boolean' },
} as const

const readOptions = () => parseArgs({ options: OPTIONS }).values
type Options = ReturnType<typeof readOptions>

/**
 * An empty option counts as not given, so the fallback is used, and without one this throws.
 * Relative folders are taken from the current directory.
 */
function folderOf(
  options: Options,
  name: 'creations-root' | 'ouro-root' | 'backup-dir' | 'into',
  otherwise?: string,
): string {
  const folder = options[name] || otherwise
  if (!folder) throw new Error(`Name a folder with --${name}.`)
  return resolve(folder)
}

/** The server by the folders that the page has named. */
const serverOf = (options: Options) => ({
  ouroRoot: folderOf(options, 'ouro-root'),
  clientRoot: options['client-root'],
})

/** Runs a script. Its report has a sentence for people, besides what the page reads. */
type Run = (options: Options) => Promise<{ ok: boolean; message: string }>

/** What each script does, by the name that it is started under. */
const RUNS = new Map<string, Run>([
  [
    'tessmark-master-pipeline',
    options =>
      runMasterPipeline({
        creationsRoot: folderOf(options, 'creations-root'),
        ...serverOf(options),
        mergeTool: options['merge-tool'],
        moved: options.moved,
        changed: CHANGED_ANSWERS.find(answer => answer === options.changed),
        gone: GONE_ANSWERS.find(answer => answer === options.gone),
        seen: options.seen,
      }),
  ],
  [
    'pipeline-cli',
    // The server's own batch files have read both folders from `tm-config.bat`.
    options =>
      mergeOnly({
        creationsRoot: folderOf(options, 'creations-root', process.env.CREATIONS_ROOT),
        ouroRoot: folderOf(options, 'ouro-root', process.env.OURO_ROOT),
      }),
  ],
  ['ourodev-bundle-hygiene --prepare', options => prepareWorkspace(serverOf(options))],
  ['ourodev-binner-adapter patch-status', options => checkPatches({ ouroRoot: folderOf(options, 'ouro-root') })],
  [
    'ourodev-binner-adapter rollback',
    options =>
      rollBack({
        ...serverOf(options),
        backupDir: folderOf(options, 'backup-dir'),
        changed: options.changed === 'ask' ? 'ask' : undefined,
      }),
  ],
  [
    'ourodev-binner-adapter take-definitions',
    options =>
      takeDefinitions({
        folder: folderOf(options, 'ouro-root'),
        clientRoot: options['client-root'],
        into: folderOf(options, 'into'),
      }),
  ],
  [
    'ourodev-binner-adapter after-stop',
    options => {
      // An empty name is valid and means that there was no backup before the deploy. Hence the
      // test for undefined, which a plain test for truth would confuse with it.
      const lastBackup = options['last-backup']
      if (lastBackup === undefined) throw new Error('Name the last backup before the deploy with --last-backup.')
      return afterStop({ ...serverOf(options), lastBackup })
    },
  ],
  [
    'binner-readiness-harness',
    options =>
      checkReadiness({
        ...(options['ouro-root'] ? serverOf(options) : { ouroRoot: '' }),
        suite: options.suite || 'all',
      }),
  ],
])

async function main() {
  const options = readOptions()
  // A file ourodev-binner-adapter.mjs started with --mode rollback gives "ourodev-binner-adapter
  // rollback". Parts that are not given drop out, but a mode given to a script that has none leads
  // to an unknown name.
  const name = [parse(process.argv[1] ?? '').name, options.mode, options.prepare && '--prepare']
    .filter(Boolean)
    .join(' ')
  const run = RUNS.get(name)
  if (!run) throw new Error(`"${name}" is none of: ${[...RUNS.keys()].join(', ')}.`)
  const report = await run(options)
  // The line break in front puts the report on a line of its own, even after output that didn't
  // end with one.
  console.log(options.json ? `\n${JSON.stringify(report)}` : `\n${report.message}`)
  // Setting the code instead of exiting lets Node finish writing the report first.
  if (!report.ok) process.exitCode = 1
}

/** The program that reads the output may end first. The run then goes on without it. */
for (const stream of [process.stdout, process.stderr]) stream.on('error', () => undefined)

main().catch((error: unknown) => {
  console.error(inWords(error))
  process.exitCode = 1
})
