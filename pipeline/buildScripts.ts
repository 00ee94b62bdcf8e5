/*
 * Lets the tests of one file run the built scripts as separate Node processes. Calling it creates
 * a temporary folder at once, so that paths can be returned, while hooks fill that folder before
 * the tests and remove it after them. Each of the three ready-made commands passes through the
 * same start function, which collects what the process prints and ends it with its test.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { cpSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { afterAll, beforeAll, onTestFinished } from 'vitest'
import { parseLastJsonObject } from '#host/launcher/lastJsonObject.ts'

const TOOL = 'Tessmark Merge Tool'

interface Server {
  ouroRoot: string
  creationsRoot: string
}

interface Setting {
  /** A module that is loaded ahead of the script. */
  ahead?: string
  env?: NodeJS.ProcessEnv
  /** More arguments of the script. */
  more?: readonly string[]
}

/** Builds the scripts as they ship, in a folder without packages, for the tests of a file. */
export function buildScripts() {
  const program = mkdtempSync(join(tmpdir(), 'tessmark-scripts-'))
  const tool = join(program, TOOL)
  beforeAll(async () => {
    cpSync('scripts', join(program, 'scripts'), { recursive: true })
    // The tool folder gets these two files beside its build, and its path is what a deploy is
    // given as the merge tool.
    for (const file of ['package.json', 'baseline-patches.json']) cpSync(join(TOOL, file), join(tool, file))
    const outDir = join(tool, 'dist')
    // Vite doesn't empty a folder outside its root unless told to, and this one is in the
    // temporary folder.
    await build({ configFile: 'vite.pipeline.config.ts', logLevel: 'error', build: { outDir, emptyOutDir: true } })
  })
  afterAll(() => rmSync(program, { recursive: true, force: true }))

  function start(script: string, args: readonly string[] = [], { ahead, env, more = [] }: Setting = {}) {
    // Node takes whatever follows the script's path as arguments of the script, so the import has
    // to come before it.
    const child: ChildProcess = spawn(
      process.execPath,
      [...(ahead ? ['--import', ahead] : []), join(program, script), ...args, ...more],
      { env: { ...process.env, ...env } },
    )
    let output = ''
    for (const stream of [child.stdout, child.stderr]) stream?.on('data', text => (output += text))
    // Unlike "exit", "close" waits until both streams have ended, so the output is complete when a
    // report is parsed from it.
    const ended = new Promise<number | null>(resolve => child.once('close', resolve))
    // A script that still runs would write into a server that is being removed.
    onTestFinished(async () => {
      child.kill('SIGKILL')
      await ended
    })
    return { child, ended, output: () => output, report: () => ended.then(() => parseLastJsonObject(output)) }
  }

  return {
    program,
    tool,
    start,
    deploy: ({ ouroRoot, creationsRoot }: Server, setting?: Setting) =>
      start(
        'scripts/tessmark-master-pipeline.mjs',
        ['--creations-root', creationsRoot, '--ouro-root', ouroRoot, '--merge-tool', tool, '--json'],
        setting,
      ),
    prepare: ({ ouroRoot }: Server, setting?: Setting) =>
      start('scripts/ourodev-bundle-hygiene.mjs', ['--prepare', '--ouro-root', ouroRoot, '--json'], setting),
    rollBack: ({ ouroRoot }: Server, backupDir: string, setting?: Setting) =>
      start(
        'scripts/ourodev-binner-adapter.mjs',
        ['--mode', 'rollback', '--ouro-root', ouroRoot, '--backup-dir', backupDir, '--json'],
        setting,
      ),
  }
}
