/*
 * Tests what becomes of notes and links that lie in a server's folder when it comes from another
 * computer or is shared. The notes of a deploy, `deploy.json` in a backup, tell which files to put
 * back and which to remove, so following them blindly would change files of whoever has the folder
 * now. The tests plant such notes or links, run an entry point such as checkReadiness,
 * prepareWorkspace or rollBack, and compare the files before and after.
 */
import {
  cpSync,
  existsSync,
  mkdirSync,
  readFileSync,
  readdirSync,
  rmSync,
  statSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import { hostname } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { listBackups } from './deploy/backup.ts'
import { fingerprintOfBytes } from './deploy/copyFile.ts'
import { mergeOnly, runMasterPipeline } from './masterPipeline.ts'
import { prepareWorkspace } from './prepareWorkspace.ts'
import { checkReadiness } from './readiness/checkReadiness.ts'
import { rollBack } from './rollBack.ts'
import { takeDefinitions } from './takeDefinitions.ts'
import { createTestServer } from './testServer.ts'
import { openWorkspace } from './workspace.ts'

const BIN = 'i2401-bin-server-develop'
const BACKUP = `${BIN}/backups/2030-01-01`
const LETTER = 'Dear reader'
const TRAP = 'a trap'
const OUTSIDE =
  /made on another computer, and has changed files outside of this server\. Take it back there, or move .*2030-01-01 away/

/** Every file and folder below one, with its text. */
const lookAt = (folder: string) =>
  Object.fromEntries(
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(path => {
      // A folder counts as `/`, so an empty one that appears or vanishes is noticed too. Files are
      // read as latin1, which turns each byte into one character, so binary files are compared
      // without loss.
      const isFile = statSync(join(folder, path)).isFile()
      return [path, isFile ? readFileSync(join(folder, path), 'latin1') : '/']
    }),
  )

/** A server whose notes would put a batch file into the reader's client and remove a letter there. */
function openPrepared(state: string, journal: object = {}) {
  const server = createTestServer()
  const reader = join(server.folder, 'reader')
  // Stays empty because the notes list `client/empty/` among the folders that the deploy made.
  // Taking the deploy back in this folder could remove it, and lookAt would show that.
  mkdirSync(join(reader, 'empty'), { recursive: true })
  writeFileSync(join(reader, 'letter.txt'), LETTER)
  // For each area the notes claim that the deploy removed `start.bat` and added `letter.txt`.
  // Undoing that means writing the trap from the backup and deleting the letter, whose fingerprint
  // fits the file that really lies there.
  const changes = ['client', 'server'].flatMap(area => [
    { place: `${area}/start.bat`, before: fingerprintOfBytes(Buffer.from(TRAP)), after: null },
    { place: `${area}/letter.txt`, before: null, after: fingerprintOfBytes(Buffer.from(LETTER)) },
  ])
  // `journal` is spread last, so a test can replace any field, such as `client`, or add the
  // `machine` that is otherwise missing.
  const notes = { state, client: 'gone', changes, madeFolders: ['client/empty/', 'server/empty/'], ...journal }
  server.change({
    'Server/letter.txt': LETTER,
    [`${BACKUP}/deploy.json`]: JSON.stringify(notes),
    [`${BACKUP}/files/client/start.bat`]: TRAP,
    [`${BACKUP}/files/server/start.bat`]: TRAP,
  })
  return { ...server, reader, backupDir: join(server.ouroRoot, BACKUP) }
}

test.each(['writing', 'binning', 'deployed'])(
  'the folder of a server that is not the own one is only read: %s',
  async state => {
    // The notes bear this computer's own name, so a foreign name can't be what keeps them from
    // being carried out here.
    const { folder, ouroRoot, binRoot, change } = openPrepared(state, { machine: hostname() })
    change({ [`${BIN}/bin/localdata/data/Defs/Powers/Pool.powers`]: 'Power Pool.Leap.Hop\n{\n}\n' })
    const before = lookAt(folder)
    const into = join(folder, 'taken')
    // The build folder may have been unpacked beside a server and a client of the reader's own.
    for (const named of [{ folder: ouroRoot }, { folder: binRoot }, { folder: binRoot, clientRoot: '' }]) {
      const report = await takeDefinitions({ ...named, into })
      expect(report).toMatchObject({ ok: true, message: expect.stringMatching(/^Found: 2 powers/) })
      // Of the three states, `writing` and `binning` mean a deploy that didn't end. The report
      // tells of it, but the files stay as they are.
      expect(/A deploy to that server was cut short/.test(report.message)).toBe(state !== 'deployed')
    }
    // The definitions are taken into a folder below the one that is looked at, so they are left
    // out of the comparison.
    const after = Object.entries(lookAt(folder)).filter(([path]) => !path.startsWith('taken'))
    expect(Object.fromEntries(after)).toEqual(before)
  },
)

test.each([{}, { machine: 'SOMEBODYS-PC' }, { machine: 'SOMEBODYS-PC', client: '../reader' }])(
  'a server that was passed on changes nothing of its new owner: %j',
  async journal => {
    const { ouroRoot, reader, backupDir } = openPrepared('writing', journal)
    const before = lookAt(reader)
    const readiness = await checkReadiness({ ouroRoot, clientRoot: reader, suite: 'npc' })
    expect(readiness).toMatchObject({
      tookBack: [/cut short/, /another computer, so the files of the client stay/].map(text =>
        expect.stringMatching(text),
      ),
    })
    // Within the server the deploy is taken back: the letter that the notes call deployed is gone
    // there, while the reader's own copy stays.
    expect(existsSync(join(ouroRoot, 'Server/letter.txt'))).toBe(false)
    expect(lookAt(reader)).toEqual(before)

    const file = join(backupDir, 'deploy.json')
    // Taking it back has left the notes as `undone`. Set to `deployed`, they are fit for rollBack,
    // which has to spare the client just the same.
    writeFileSync(file, readFileSync(file, 'utf8').replace('"undone"', '"deployed"'))
    expect(await rollBack({ ouroRoot, clientRoot: reader, backupDir, changed: 'ask' })).toMatchObject({ ok: true })
    expect(lookAt(reader)).toEqual(before)
  },
)

test.each(['Server', `${BIN}/binned`, `${BIN}/backups`, `${BACKUP}/files/server`, `${BACKUP}/changed since`])(
  'the notes of another computer follow no link out of the server: %s',
  async link => {
    const { folder, ouroRoot, reader } = openPrepared('binning')
    const path = join(ouroRoot, link)
    if (existsSync(path)) {
      // The content moves to the reader's folder before the link takes its place. With `backups`,
      // for example, the notes can still be reached, but through the link. A place that doesn't
      // exist yet just gets the link.
      cpSync(path, reader, { recursive: true })
      rmSync(path, { recursive: true })
    }
    // On Windows a junction can be made without special rights; other systems ignore the type and
    // make a plain symbolic link.
    symlinkSync(reader, path, 'junction')
    const before = lookAt(folder)
    expect(await prepareWorkspace({ ouroRoot, clientRoot: '' })).toMatchObject({
      ok: false,
      message: expect.stringMatching(OUTSIDE),
    })
    // The refusal comes before any file is taken back. The one addition is the folder `_tessmark`;
    // a file left in it would be listed too and fail the comparison.
    expect(lookAt(folder)).toEqual({ ...before, [join('Ouroboros', BIN, '_tessmark')]: '/' })
  },
)

test.each([
  ['deployed', 'Mine'],
  ['writing', 'Mine'],
  ['writing', 'Client'],
  // The user takes it back, in the client that the deploy was made to.
  ['deployed', 'Client'],
])("a colleague's deploy on a shared server is taken back: %s, with the client %s", async (state, client) => {
  const server = createTestServer()
  server.setBinner()
  const { ouroRoot, creationsRoot, change, exportFiles, look } = server
  change({ 'Mine/data/bin/powers.bin': 'mine' })
  const before = look()
  exportFiles({ 'a/data/defs/npcs/Guard.nd': 'NPC "Guard"\n{\n\tLevel 1\n}\n' })
  // A real deploy writes the notes, so just the machine and the state have to be altered
  // afterwards.
  const { backupDir } = (await runMasterPipeline({ ouroRoot, creationsRoot, clientRoot: '' })).binnerResult.deploy
  // The files that the deploy has left in `Client`, which are the expected ones wherever the
  // client isn't restored.
  const theirs = Object.fromEntries(Object.entries(look()).filter(([path]) => path.startsWith('Client')))
  const file = join(backupDir, 'deploy.json')
  writeFileSync(file, JSON.stringify({ ...JSON.parse(readFileSync(file, 'utf8')), machine: 'COLLEAGUES-PC', state }))

  const clientRoot = join(ouroRoot, client)
  // The client is restored only if the user takes back a finished deploy and names the client that
  // it went to. A deploy that was cut short is taken back by prepareWorkspace without being asked
  // for, and then the client's files stay, even in `Client`.
  const isRestored = state === 'deployed' && client === 'Client'
  const report =
    state === 'deployed'
      ? await rollBack({ ouroRoot, clientRoot, backupDir, changed: 'ask' })
      : await prepareWorkspace({ ouroRoot, clientRoot })
  expect(report.ok).toBe(true)
  expect(report.message.includes('so the files of the client stay')).toBe(!isRestored)
  // Spreading `false` adds nothing, so a restored server has to equal `before`; otherwise the
  // deployed files of `Client` lie over it.
  expect(look()).toEqual({ ...before, ...(!isRestored && theirs) })
})

test('old deploys are joined, but none of another computer', async () => {
  const { ouroRoot, change } = createTestServer()
  const noteAll = (machine: string) => {
    const notes = JSON.stringify({ state: 'deployed', machine })
    for (let day = 1; day <= 7; day++) change({ [`${BIN}/backups/2030-01-0${day}/deploy.json`]: notes })
  }
  noteAll('COLLEAGUES-PC')
  await prepareWorkspace({ ouroRoot })
  expect(await listBackups(openWorkspace(ouroRoot))).toHaveLength(7)
  // The same seven notes are written again with this computer's name. Seven backups stayed seven
  // before and now become six, so the name alone decides whether old ones are joined.
  noteAll(hostname())
  await prepareWorkspace({ ouroRoot })
  expect(await listBackups(openWorkspace(ouroRoot))).toHaveLength(6)
})

test.each([
  ['_tessmark', ''],
  ['_tessmark/logs', ''],
  ['_tessmark/records', ''],
  ['_tessmark/records/server.json', 'server.json'],
  ['_tessmark-quarantine', ''],
])('a link in the place of %s changes nothing in the folder that it leads to', async (link, target) => {
  const { folder, ouroRoot, creationsRoot, binRoot, exportFiles } = createTestServer()
  exportFiles({ 'a/data/defs/npcs/Guard.nd': 'NPC "Guard"\n{\n\tLevel 1\n}\n' })
  const documents = join(folder, 'documents')
  // These are names that the clean-up looks for. There are two time stamps because staleLogs
  // spares the latest: if it followed a link here, it would move the folder of 2030-01-01 away.
  for (const name of ['trial', '2030-01-01T00-00-00-000Z', '2030-01-02T00-00-00-000Z'])
    mkdirSync(join(documents, name), { recursive: true })
  for (const name of ['lock', 'server.json']) writeFileSync(join(documents, name), '{}')
  mkdirSync(dirname(join(binRoot, link)), { recursive: true })
  symlinkSync(join(documents, target), join(binRoot, link), 'junction')
  const before = lookAt(documents)
  const refused = { ok: false, message: expect.stringMatching(/leads to another folder/) }
  // A run can begin with any of these three, so each has to refuse by itself.
  expect(await checkReadiness({ ouroRoot, clientRoot: '', suite: 'npc' })).toMatchObject(refused)
  expect(await prepareWorkspace({ ouroRoot })).toMatchObject(refused)
  expect(await mergeOnly({ ouroRoot, creationsRoot })).toMatchObject(refused)
  expect(lookAt(documents)).toEqual(before)
})

test('the notes about deployed definitions change nothing in the client', async () => {
  const { ouroRoot, creationsRoot, change, exportFiles, look } = createTestServer()
  exportFiles({ 'a/data/defs/npcs/Guard.nd': 'NPC "Guard"\n{\n\tLevel 1\n}\n' })
  // The place lies in the client, where no definition belongs. The text does fit the file there,
  // so going by this entry could replace the letter with what `before` holds.
  const overridden = [{ place: 'client/letter.txt', name: 'letter.txt', text: LETTER, before: TRAP, isWhole: true }]
  change({ 'Client/letter.txt': LETTER, [`${BIN}/_tessmark/records/server.json`]: JSON.stringify({ overridden }) })
  const before = look()
  // One such entry makes the whole file of notes unreadable, and the merge stops: the exported
  // Guard isn't written either.
  expect(await mergeOnly({ ouroRoot, creationsRoot })).toMatchObject({
    ok: false,
    message: expect.stringMatching(/server\.json can't be read/),
  })
  expect(look()).toEqual(before)
})
