/*
 * Runs the built scripts as processes of their own and checks their reports, their exit codes and
 * the files they leave on a made-up server. The scripts are built once and shared by all tests,
 * while each test has its own server. This covers what a call within the same process can't show,
 * such as a killed deploy, closed output or settings taken from the environment.
 */
import { existsSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { expect, test, vi } from 'vitest'
import { readPayload, readText } from '#host/answer.ts'
import { buildScripts } from './buildScripts.ts'
import { createTestServer } from './testServer.ts'

const scripts = buildScripts()

const NPC = { 'exports/Guard/data/defs/npcs/Guard.nd': 'NPC Guard\n{\n}\n' }

/**
 * Goes down to binnerResult.deploy.backupDir step by step, since a report read from a script's
 * output has no known type.
 */
const backupOf = (report: unknown) =>
  readText(readPayload(readPayload(readPayload(report).binnerResult).deploy).backupDir)

function serverWithNpc() {
  const server = createTestServer()
  server.setBinner()
  server.exportFiles(NPC)
  return server
}

test('killed while its binner runs, a deploy holds the server until that ends, and the next run undoes it', async () => {
  const server = serverWithNpc()
  const before = server.look()
  // While this file exists, the server's binner doesn't finish, which gives the test time to kill
  // the deploy in the middle of it.
  const wait = join(server.binRoot, 'wait')
  writeFileSync(wait, '')
  const deploy = scripts.deploy(server)
  // Killing before this word appears could hit the deploy before its binner has started.
  await vi.waitFor(() => expect(deploy.output()).toContain('Binning'), 20_000)
  deploy.child.kill('SIGKILL')
  // A process that is ended by a signal has no exit code, hence null.
  expect(await deploy.ended).toBeNull()

  // Each call starts a new run, so it can be repeated until the server is free.
  const prepare = () => scripts.prepare(server).report()
  const whileBinning = { ok: false, errors: [expect.stringContaining('Another run is at work')] }
  // Windows ends the binner together with the deploy.
  expect(await prepare()).toMatchObject(process.platform === 'win32' ? { ok: true } : whileBinning)

  rmSync(wait)
  // The binner needs a moment to notice that the file is gone, so preparing is tried again until
  // it succeeds. The run that succeeds has also undone the deploy, as the comparison below shows.
  await vi.waitFor(async () => expect(await prepare()).toMatchObject({ ok: true }), 20_000)
  expect(server.look()).toEqual(before)
})

test('a deploy goes on when the program that reads its output has ended', async () => {
  const server = serverWithNpc()
  const deploy = scripts.deploy(server)
  // Closing the reading ends makes later writes of the deploy fail, as when the program that
  // started it has gone.
  deploy.child.stdout?.destroy()
  deploy.child.stderr?.destroy()
  expect(await new Promise(resolve => deploy.child.once('exit', resolve))).toBe(0)
  expect(server.look()['Server/data/bin/powers.bin']).toContain('NPC Guard')
})

test('in a folder that OneDrive keeps up to date, a deploy finds everything, and so does a rollback', async () => {
  const server = serverWithNpc()
  const before = server.look()
  // The deploy and the rollback both get this, so each has to cope with such a folder.
  const synchronised = { ahead: './pipeline/synchronisedFolders.mjs' }
  const deployed = await scripts.deploy(server, synchronised).report()
  expect(deployed).toMatchObject({ ok: true, binnerResult: { binned: 2, deploy: { copied: 4 } } })
  expect(await scripts.rollBack(server, backupOf(deployed), synchronised).report()).toMatchObject({ ok: true })
  expect(server.look()).toEqual(before)
})

test("the server's own batch files merge with the folders of their configuration, and bin themselves", async () => {
  const server = serverWithNpc()
  vi.stubEnv('CREATIONS_ROOT', server.creationsRoot)
  vi.stubEnv('OURO_ROOT', server.ouroRoot)
  const merge = scripts.start('Tessmark Merge Tool/dist/tools/merge/pipeline-cli.js')
  expect(await merge.ended).toBe(0)
  expect(merge.output()).toContain("Your content went into 1 of the server's files.")
  const npc = join(server.binRoot, 'bin/localdata/data/Defs/npcs/Guard.nd')
  expect(existsSync(npc)).toBe(true)
  // The merge has put Guard.nd in place, but the server's binned file is still the old one, as
  // merging alone doesn't bin.
  expect(server.look()['Server/data/bin/powers.bin']).toBe('old')
})

test('only what earlier runs have left is moved aside, and never a backup that is still needed', async () => {
  const server = serverWithNpc()
  const backups: string[] = []
  for (const text of ['one', 'two', 'three']) {
    server.exportFiles({ 'exports/Guard/data/defs/npcs/Guard.nd': `NPC Guard\n{\n\t// ${text}\n}\n` })
    backups.push(backupOf(await scripts.deploy(server).report()))
    // The first deploy is taken back before the others are made. Its backup has served its
    // purpose, while those of 'two' and 'three' still stand and can be rolled back.
    if (text === 'one') await scripts.rollBack(server, backups[0] ?? '').ended
  }
  const before = server.look()
  const answer = await scripts.prepare(server).report()
  expect(answer).toMatchObject({ ok: true, status: 'PREPARED', moved: [relative(server.binRoot, backups[0] ?? '')] })
  // Preparing may add files, so this asks only that the earlier ones are still there and
  // unchanged.
  expect(server.look()).toEqual(expect.objectContaining(before))
  // The folder 'nightly' doesn't come from these deploys, and it has to stay as well.
  expect(readdirSync(join(server.binRoot, 'backups')).map(name => join(server.binRoot, 'backups', name))).toEqual([
    ...backups.slice(1),
    join(server.binRoot, 'backups', 'nightly'),
  ])
})

// An empty list counts as a failure. Otherwise a fix is APPLIED if its file contains the text,
// MISSING if the file lacks it, and NO SUCH FILE if there is no file. In the last row both fixes
// fail, and so does the whole report.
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
  // The list lies in the tool's folder, which the tests share, so each row overwrites the one
  // before.
  writeFileSync(join(scripts.tool, 'baseline-patches.json'), list)
  const args = ['--mode', 'patch-status', '--ouro-root', server.ouroRoot, '--json']
  expect(await scripts.start('scripts/ourodev-binner-adapter.mjs', args).report()).toMatchObject(report)
})
