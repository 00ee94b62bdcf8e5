import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { isDeepStrictEqual } from 'node:util'
import { expect, onTestFinished, test, vi } from 'vitest'
import { readPayload, readText } from '#host/answer.ts'
import { buildScripts } from './buildScripts.ts'
import { findStandingBackup } from './deploy/backup.ts'
import { makeServer } from './madeUpServer.ts'
import { mergeOnly, runMasterPipeline } from './masterPipeline.ts'
import { prepareWorkspace } from './prepareWorkspace.ts'
import { rollBack } from './rollBack.ts'
import { createTestServer } from './testServer.ts'
import { openWorkspace } from './workspace.ts'

const scripts = buildScripts()

/** `TESSMARK_EVERY_FAULT=1 npx vitest run pipeline/faults` tries each of them, which takes minutes. */
const [ONE_OF, AT_ONCE] = process.env.TESSMARK_EVERY_FAULT ? [1, 4] : [97, 2]
const TIME_MS = 30 * 60_000

interface Fault {
  at: number
  how: 'fails' | 'full' | 'ends' | 'none'
}

/** Leaves out empty folders: one that can't be removed does no harm. */
const filesOf = (look: Readonly<Record<string, string>>) =>
  Object.fromEntries(Object.entries(look).filter(([, text]) => text !== '/'))

/** A run may be killed while its binner is at work, which holds the server until it has ended. */
async function prepareAfter(server: { ouroRoot: string }): Promise<string> {
  const { ok, message } = await prepareWorkspace(server)
  if (ok) return ''
  if (!message.startsWith('Another run is at work')) return message
  await wait(100)
  return prepareAfter(server)
}

type Kind = 'deploy' | 'rollback' | 'preparation'

/** Prepares a server for one kind of run, which can be repeated from the same state with each fault. */
async function makeScene(kind: Kind) {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-faults-'))
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }))
  const server = makeServer(join(folder, 'server'))
  const [log, kept] = [join(folder, 'steps.txt'), join(folder, 'kept')]
  const keep = () => cpSync(server.folder, kept, { recursive: true, preserveTimestamps: true })

  const lookAtFiles = () => filesOf(server.look())
  const exportNpc = (name: string, level: number) =>
    server.exportFiles({ [`exports/${name}/data/defs/npcs/${name}.nd`]: `NPC ${name}\n{\n\tLevel ${level}\n}\n` })

  const states: Record<string, unknown> = { untouched: lookAtFiles() }
  exportNpc('Thief', 1)
  // Preparing keeps five backups and joins older ones, so it needs seven deploys. They needn't be binned.
  for (let level = 1; level <= (kind === 'preparation' ? 7 : 1); level++) {
    exportNpc('Guard', level)
    await mergeOnly(server)
  }
  states.earlier = lookAtFiles()
  if (kind !== 'preparation') {
    // One file changes, one is added and one is removed.
    exportNpc('Guard', 50)
    exportNpc('Mayor', 1)
    rmSync(join(server.creationsRoot, 'exports/Thief'), { recursive: true })
    if (kind === 'deploy') keep()
    await runMasterPipeline({ ...server, gone: 'take-out' })
    states.later = lookAtFiles()
  }
  if (kind !== 'deploy') keep()
  const workspace = openWorkspace(server.ouroRoot)
  const look = () => Object.keys(states).find(name => isDeepStrictEqual(states[name], lookAtFiles())) ?? 'broken'
  const wayBack = async () => (await findStandingBackup(workspace))?.folder ?? ''

  function start(backupDir: string, setting: Parameters<typeof scripts.prepare>[1]) {
    if (kind === 'deploy') return scripts.deploy(server, { ...setting, more: ['--gone', 'take-out'] })
    return kind === 'rollback' ? scripts.rollBack(server, backupDir, setting) : scripts.prepare(server, setting)
  }

  /** Undoes every deploy that can be undone. */
  async function undoAll(): Promise<void> {
    const backupDir = await wayBack()
    if (backupDir && (await rollBack({ ...server, backupDir })).ok) await undoAll()
  }

  /** Runs with a fault of the disk, and returns what is wrong with the server or the report afterwards. */
  async function run(fault: Fault): Promise<string[]> {
    rmSync(server.folder, { recursive: true })
    cpSync(kept, server.folder, { recursive: true, preserveTimestamps: true })
    writeFileSync(log, '')
    const setting = {
      ahead: './pipeline/faultyDisk.mjs',
      env: { TESSMARK_FAULT: JSON.stringify({ ...fault, log }) },
    }
    const { ok, message } = readPayload(await start(await wayBack(), setting).report())
    const [first, aim] = [look(), kind === 'deploy' ? 'later' : 'earlier']
    const next = await prepareAfter(server)
    const then = look()
    await undoAll()
    const faults: readonly [isMet: boolean, what: string][] = [
      [ok === true && first !== aim, `is told as done, and the server is ${first}`],
      [/as it was before/.test(readText(message)) && first !== 'earlier', `is told as undone, the server is ${first}`],
      [next !== '', `holds up the next run: ${next}`],
      [then === 'broken', 'leaves a broken server'],
      [look() !== 'untouched', `can't be undone: the server stays ${look()}`],
    ]
    return faults.filter(([isMet]) => isMet).map(([, what]) => what)
  }

  return { run, steps: () => readFileSync(log, 'utf8').trimEnd().split('\n') }
}

test.each<Kind>(['deploy', 'rollback', 'preparation'])(
  'a %s on a disk that fails: the server is the old one or the new one, whole, and the user is told which',
  async kind => {
    vi.spyOn(console, 'log').mockImplementation(() => {})
    createTestServer().setBinner()
    const scenes = await Promise.all(Array.from({ length: AT_ONCE }, () => makeScene(kind)))
    expect(await scenes[0]?.run({ at: 0, how: 'none' })).toEqual([])
    const steps = scenes[0]?.steps() ?? []
    // Between two writes the disk stays as it is, so it makes no difference where a run ends.
    const faults = steps.flatMap((step, index) =>
      (['fails', 'full', 'ends'] as const)
        .filter(how => how === 'fails' || step.startsWith('write'))
        .map(how => ({ at: index + 1, how })),
    )
    const chosen = faults.filter((_, index) => index % ONE_OF === 0)
    const wrong: string[] = []
    await Promise.all(
      scenes.map(async scene => {
        for (let fault = chosen.shift(); fault; fault = chosen.shift()) {
          for (const what of await scene.run(fault)) {
            wrong.push(`${fault.how} at ${fault.at}, ${scene.steps()[fault.at - 1]}: ${what}`)
          }
        }
      }),
    )
    expect(wrong).toEqual([])
  },
  TIME_MS,
)
