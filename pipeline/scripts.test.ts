import { type ChildProcess, spawn } from 'node:child_process'
import { cpSync, existsSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { parseLastJsonObject } from '#host/launcher/lastJsonObject.ts'
import { createTestServer } from './testServer.ts'

const program = mkdtempSync(join(tmpdir(), 'tessmark-scripts-'))
const TOOL = 'Tessmark Merge Tool'

/** The scripts as they ship: built, in a folder without packages. */
beforeAll(async () => {
  cpSync('scripts', join(program, 'scripts'), { recursive: true })
  for (const file of ['package.json', 'baseline-patches.json']) cpSync(join(TOOL, file), join(program, TOOL, file))
  const outDir = join(program, TOOL, 'dist')
  await build({ configFile: 'vite.pipeline.config.ts', logLevel: 'error', build: { outDir, emptyOutDir: true } })
})
afterAll(() => rmSync(program, { recursive: true, force: true }))

function start(script: string, ...args: string[]) {
  const child: ChildProcess = spawn(process.execPath, [join(program, script), ...args])
  let output = ''
  for (const stream of [child.stdout, child.stderr]) stream?.on('data', text => (output += text))
  const ended = new Promise<number | null>(resolve => child.once('close', resolve))
  // One that is still at work would write into a server that is being removed.
  onTestFinished(async () => {
    child.kill('SIGKILL')
    await ended
  })
  return { child, ended, output: () => output, report: () => ended.then(() => parseLastJsonObject(output)) }
}

const startDeploy = ({ ouroRoot, creationsRoot }: { ouroRoot: string; creationsRoot: string }) =>
  start(
    'scripts/tessmark-master-pipeline.mjs',
    '--creations-root',
    creationsRoot,
    '--ouro-root',
    ouroRoot,
    '--merge-tool',
    join(program, TOOL),
    '--json',
  )

const NPC = { 'exports/Guard/data/defs/npcs/Guard.nd': 'NPC Guard\n{\n}\n' }

function serverWithNpc() {
  const server = createTestServer()
  server.setBinner()
  server.exportFiles(NPC)
  return server
}

test('killed while its binner runs, a deploy holds the server until that ends, and the next run undoes it', async () => {
  const server = serverWithNpc()
  const before = server.look()
  const wait = join(server.binRoot, 'wait')
  writeFileSync(wait, '')
  const deploy = startDeploy(server)
  await vi.waitFor(() => expect(deploy.output()).toContain('Binning'), 20_000)
  deploy.child.kill('SIGKILL')
  expect(await deploy.ended).toBeNull()

  const prepare = () =>
    start('scripts/ourodev-bundle-hygiene.mjs', '--prepare', '--ouro-root', server.ouroRoot, '--json').report()
  expect(await prepare()).toMatchObject({ ok: false, errors: [expect.stringContaining('Another run is at work')] })

  rmSync(wait)
  await vi.waitFor(async () => expect(await prepare()).toMatchObject({ ok: true }), 20_000)
  expect(server.look()).toEqual(before)
})

test('a deploy whose listener has gone is carried out all the same', async () => {
  const server = serverWithNpc()
  const deploy = startDeploy(server)
  deploy.child.stdout?.destroy()
  deploy.child.stderr?.destroy()
  expect(await new Promise(resolve => deploy.child.once('exit', resolve))).toBe(0)
  expect(server.look()['Server/data/bin/powers.bin']).toContain('NPC Guard')
})

test("the server's own batch files merge with the folders of their configuration, and bin themselves", async () => {
  const server = serverWithNpc()
  vi.stubEnv('CREATIONS_ROOT', server.creationsRoot)
  vi.stubEnv('OURO_ROOT', server.ouroRoot)
  const merge = start(`${TOOL}/dist/tools/merge/pipeline-cli.js`)
  expect(await merge.ended).toBe(0)
  expect(merge.output()).toContain("Your content went into 1 of the server's files.")
  const npc = join(server.binRoot, 'bin/localdata/data/Defs/npcs/Guard.nd')
  expect(existsSync(npc)).toBe(true)
  expect(server.look()['Server/data/bin/powers.bin']).toBe('old')
})

test('only what earlier runs have left is moved aside, and never the way back', async () => {
  const server = serverWithNpc()
  const reports = []
  for (const text of ['one', 'two', 'three']) {
    server.exportFiles({ 'exports/Guard/data/defs/npcs/Guard.nd': `NPC Guard\n{\n\t// ${text}\n}\n` })
    reports.push(await startDeploy(server).report())
  }
  const before = server.look()
  const answer = await start(
    'scripts/ourodev-bundle-hygiene.mjs',
    '--prepare',
    '--ouro-root',
    server.ouroRoot,
    '--json',
  ).report()
  expect(answer).toMatchObject({ ok: true, status: 'PREPARED', moved: [expect.any(String), expect.any(String)] })
  expect(server.look()).toEqual(expect.objectContaining(before))
  const last = reports.at(-1) as { binnerResult: { deploy: { backupDir: string } } }
  expect(readdirSync(join(server.binRoot, 'backups')).map(name => join(server.binRoot, 'backups', name))).toEqual([
    last.binnerResult.deploy.backupDir,
    join(server.binRoot, 'backups', 'nightly'),
  ])
})

test.each([
  ['[]', { ok: false, status: 'EMPTY', patchStatus: { ok: false } }],
  [
    '[{"id":"a","relativePath":"Server/players.db","contains":"players","summary":"Saves players."}]',
    { ok: true, status: 'READY', patchStatus: { ok: true, patches: [{ id: 'a', status: 'APPLIED' }] } },
  ],
  [
    '[{"id":"a","relativePath":"Server/players.db","contains":"other"},{"relativePath":"gone","contains":"x"}]',
    { ok: false, patchStatus: { patches: [{ status: 'MISSING' }, { status: 'NO SUCH FILE' }] } },
  ],
])('the list of fixes %s', async (list, report) => {
  const server = createTestServer()
  writeFileSync(join(program, TOOL, 'baseline-patches.json'), list)
  const args = ['--mode', 'patch-status', '--ouro-root', server.ouroRoot, '--json']
  expect(await start('scripts/ourodev-binner-adapter.mjs', ...args).report()).toMatchObject(report)
})
