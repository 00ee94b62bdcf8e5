/*
 * Deploys small NPC files to a made-up server, takes the deploys back, and compares the server's
 * files with how they were before. Each test opens its own server through openServer, whose
 * helpers share one set of folders. The value of look() serves as a snapshot: it is taken before a
 * step and compared after it. A deploy returns the folder of its backup, and that folder is what a
 * rollback is asked for.
 */
import { cpSync, existsSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { mergeOnly, runMasterPipeline } from './masterPipeline.ts'
import { prepareWorkspace } from './prepareWorkspace.ts'
import { rollBack } from './rollBack.ts'
import { createTestServer } from './testServer.ts'

const BIN = 'i2401-bin-server-develop'
/**
 * Where the exported Guard.nd ends up on the server, written as the key that change() and look()
 * use for it.
 */
const GUARD = `${BIN}/bin/localdata/data/Defs/npcs/Guard.nd`

function openServer() {
  const server = createTestServer()
  server.setBinner()
  const { ouroRoot, creationsRoot } = server
  // The level only makes the content differ from one deploy to the next, and the file's place
  // stays the same.
  const exportGuard = (level: number) =>
    server.exportFiles({ 'a/data/defs/npcs/Guard.nd': `NPC "Guard"\n{\n\tLevel ${level}\n}\n` })
  return {
    ...server,
    // The report is checked here, so a deploy that fails stops the test before its backup folder
    // is used.
    deploy: async (level: number, clientRoot = '') => {
      exportGuard(level)
      const report = await runMasterPipeline({ ouroRoot, creationsRoot, clientRoot })
      expect(report).toMatchObject({ ok: true })
      return report.binnerResult.deploy.backupDir
    },
    // Without 'ask', a rollback goes ahead over the changes of others and tells about them
    // afterwards.
    goBack: (backupDir: string, clientRoot = '', changed?: 'ask') =>
      rollBack({ ouroRoot, clientRoot, backupDir, changed }),
  }
}

// Runs after a failed test too, so a faked clock can't leak into the next one.
afterEach(() => void vi.useRealTimers())

test('what others have changed since is asked about, and how it was is kept and named', async () => {
  const { deploy, goBack, change, look, ouroRoot } = openServer()
  const backupDir = await deploy(1)
  change({
    [GUARD]: 'theirs',
    'Server/data/bin/powers.bin': 'theirs too',
    [`${BIN}/bin/localdata/other.def`]: 'not ours',
  })
  const changed = look()
  // Three files were changed, but other.def is not in the answer, since the deploy had no part in
  // it. The refusal must also leave every file as it was, which the next check shows.
  expect(await goBack(backupDir, '', 'ask')).toMatchObject({
    ok: false,
    changed: { files: ['Guard.nd'], binned: 1, lostClients: [] },
  })
  expect(look()).toEqual(changed)

  const kept = join(backupDir, 'changed since')
  // The same rollback without 'ask' succeeds. Guard.nd then disappears, because the server had
  // none before the deploy, and their version is found only in the folder that the report names.
  expect(await goBack(backupDir)).toMatchObject({ ok: true, told: [{ sentence: expect.stringContaining(kept) }] })
  expect(look()[GUARD]).toBeUndefined()

  // The only copy survives preparing, also when the moved files are deleted afterwards.
  const second = await deploy(2)
  expect(await goBack(second, '', 'ask')).toMatchObject({ ok: true, told: [] })
  // Both deploys are undone by now, and their backups have no stored files any more.
  expect([backupDir, second].map(folder => existsSync(join(folder, 'files')))).toEqual([false, false])
  // Preparing clears away the first backup's journal, and the quarantine is then deleted for good.
  // The changed file must still be in its old place.
  const { quarantineRoot } = await prepareWorkspace({ ouroRoot })
  rmSync(quarantineRoot, { recursive: true })
  expect(existsSync(join(backupDir, 'deploy.json'))).toBe(false)
  expect(readFileSync(join(kept, 'localdata/data/Defs/npcs/Guard.nd'), 'utf8')).toBe('theirs')
})

test('of several deploys, none is undone if the backup of one is damaged', async () => {
  const { deploy, goBack, look } = openServer()
  const first = await deploy(1)
  await deploy(2)
  const before = look()
  // Going back to the first deploy means undoing the second one before it. The second backup is
  // intact, so if backups were checked one at a time, the second deploy would be gone before the
  // damage to the first was noticed.
  rmSync(join(first, 'files'), { recursive: true })
  expect(await goBack(first)).toMatchObject({ ok: false, output: expect.stringContaining(`${first} lacks`) })
  expect(look()).toEqual(before)
})

test('deploys to two clients are undone, each in its own', async () => {
  const { deploy, goBack, change, look, folder } = openServer()
  change({ 'Second/data/bin/powers.bin': 'old', 'Second/client.exe': '' })
  const second = join(folder, 'Ouroboros/Second')
  const before = look()
  const first = await deploy(1)
  // The second deploy is undone with its own client, which leaves the first one standing. That one
  // went to the usual client, so naming the other folder is refused, and an empty client root
  // works.
  await goBack(await deploy(2, second), second, 'ask')
  expect(await goBack(first, second, 'ask')).toMatchObject({
    ok: false,
    output: expect.stringMatching(/^This backup is of the client in .*Client\. Name that folder as your client\.$/),
  })
  expect(await goBack(first, '', 'ask')).toMatchObject({ ok: true })
  expect(look()).toEqual(before)
})

test.each([
  ['in its folder', 'Client'],
  ['beside it', '../Client'],
])('a copied server is rolled back with the client that was copied with it: %s', async (_, client) => {
  const { deploy, folder, change } = openServer()
  const binned = `${client}/data/bin/powers.bin`
  // An empty root stands for the usual client inside the server's folder. A client beside it has
  // to be named by its path, which differs between the original and the copy.
  const clientOf = (root: string) => (client === 'Client' ? '' : join(root, 'Client'))
  change({ [binned]: 'old' })
  const backupDir = await deploy(1, clientOf(folder))
  const copy = mkdtempSync(join(tmpdir(), 'tessmark-copy-'))
  onTestFinished(() => rmSync(copy, { recursive: true, force: true }))
  cpSync(folder, copy, { recursive: true })
  const ouroRoot = join(copy, 'Ouroboros')
  // The backup is looked up at the same relative place in the copy, so its journal was written for
  // folders that lie elsewhere.
  const inCopy = { ouroRoot, clientRoot: clientOf(copy), backupDir: join(copy, relative(folder, backupDir)) }
  expect(await rollBack({ ...inCopy, changed: 'ask' })).toMatchObject({ ok: true, told: [] })
  const read = (root: string) => readFileSync(join(root, binned), 'utf8')
  expect(read(ouroRoot)).toBe('old')
  // The original must still have the deployed result, or the rollback has written to the wrong
  // server.
  expect(read(join(folder, 'Ouroboros'))).not.toBe('old')
})

test('a client that was moved is found by its files, and else the user is told what is lost', async () => {
  const { deploy, goBack, look, folder, ouroRoot } = openServer()
  const [usual, moved] = [join(ouroRoot, 'Client'), join(ouroRoot, 'Moved')]
  const before = look()
  let backupDir = await deploy(1)
  renameSync(usual, moved)
  // With 'ask', a client that isn't in its place stops the rollback. Naming the folder it was
  // moved to lets the next call finish.
  expect(await goBack(backupDir, '', 'ask')).toMatchObject({ ok: false, changed: { lostClients: [usual] } })
  expect(await goBack(backupDir, moved, 'ask')).toMatchObject({ ok: true, told: [] })
  renameSync(moved, usual)
  expect(look()).toEqual(before)

  backupDir = await deploy(1)
  renameSync(usual, join(folder, 'Gone'))
  expect(await goBack(backupDir)).toMatchObject({
    ok: true,
    told: [{ sentence: expect.stringContaining(`The files of the client in ${usual} are not put back.`) }],
  })
  renameSync(join(folder, 'Gone'), usual)
  // The client was away during the rollback, so its powers.bin still comes from the deploy. It is
  // the one earlier file that differs.
  expect(Object.keys(before).filter(path => look()[path] !== before[path])).toEqual(['Client/data/bin/powers.bin'])
})

test('deploys are undone in their order, even if the clock was set back between them', async () => {
  const { look, ouroRoot, creationsRoot, exportFiles, goBack } = openServer()
  const states: unknown[] = []
  const backups: string[] = []
  // Only Date is faked, so timers that the pipeline may wait for go on running.
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const time of ['2030-01-01T12:00:00Z', '2030-01-01T11:00:00Z', '2030-01-01T10:00:00Z']) {
    vi.setSystemTime(time)
    states.push(look())
    exportFiles({ 'a/data/defs/npcs/Guard.nd': `NPC "Guard"\n{\n\t// ${time}\n}\n` })
    backups.push((await mergeOnly({ ouroRoot, creationsRoot })).binnerResult.deploy.backupDir)
  }
  // The clock goes back an hour before each later deploy, yet the folder names must still sort in
  // the order of the deploys.
  expect(backups).toEqual(backups.toSorted())
  while (backups.length > 0) {
    const { binnerResult } = await goBack(backups.pop() ?? '', '', 'ask')
    // The newest backup has just been popped, so the last one left is what the report should offer
    // next. After the oldest it is an empty string.
    expect(binnerResult.deploy.backupDir).toBe(backups.at(-1) ?? '')
    expect(look()).toEqual(states.pop())
  }
})
