/*
 * Runs the updater's handlers against a small HTTP server on this machine that plays the release
 * service. Each test publishes one release, builds an updater for version 1.2.0 in a temporary
 * installation, and calls the channels in the order check, download, install. Results are judged
 * in three places: the answer of the call, the states sent to the page, and the files left in the
 * installation folder. A case breaks one thing at a time, by leaving out a file, changing the
 * signer or replacing one answer.
 */
import { createHash, generateKeyPairSync, sign } from 'node:crypto'
import { readdirSync, writeFileSync } from 'node:fs'
import { type ServerResponse, createServer } from 'node:http'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { createTestHost } from '../testHost.ts'
import { updaterHandlers } from './updaterHandlers.ts'

/**
 * The text is ten bytes long and repeats, so the byte at 150,000 is an 'i'. The damaged copy
 * further down has an 'X' there.
 */
const INSTALLER = Buffer.alloc(300_000, 'installer ')
/**
 * The program under test knows the public half of this pair. The second pair makes signatures that
 * are well formed but come from the wrong key.
 */
const PUBLISHER = generateKeyPairSync('ed25519')
const STRANGER = generateKeyPairSync('ed25519')
const NOTHING_PUBLISHED = "No updates published yet — you're on the latest build."

interface Published {
  version?: string
  /** The files of the newest release; without any there is none. */
  files?: readonly string[]
  /**
   * Whose private key signs the description; the publisher's if left out.
   */
  signer?: typeof PUBLISHER
  /** What is done in place of an answer, by what is asked for. */
  instead?: Readonly<Record<string, (response: ServerResponse) => void>>
}

const refuse = (status: number) => (response: ServerResponse) => void response.writeHead(status).end()

const FILES = ['latest.yml', 'latest.yml.sig', 'Setup.exe']

/** A release service on this machine, which holds one release. */
async function publish({ version = '1.3.0', files = FILES, signer = PUBLISHER, instead = {} }: Published) {
  const server = createServer(({ url = '', headers }, response) => {
    // A file left out of `files` is missing from this list only; its address would still answer.
    // The links use the host header because the port is chosen when the server starts.
    const assets = files.map(name => ({ name, browser_download_url: `http://${headers.host}/${name}` }))
    const sha512 = createHash('sha512').update(INSTALLER).digest('base64')
    const release = { version, path: 'Setup.exe', size: INSTALLER.length, sha512, releaseDate: 'May' }
    // The signature is made over these exact bytes, and the same buffer is served. Serialising
    // twice could break the match. Ed25519 brings its own hashing, so `sign` gets null as its
    // algorithm.
    const described = Buffer.from(JSON.stringify(release))
    const answers: Record<string, string | Buffer> = {
      releases: JSON.stringify(files.length > 0 ? [{ assets }] : []),
      'latest.yml': described,
      'latest.yml.sig': sign(null, described, signer.privateKey).toString('base64'),
      'Setup.exe': INSTALLER,
    }
    // Only the last part of the path counts: one that ends in '/releases?x=1' gives 'releases'. So
    // the table needs no owner or repository.
    const asked = /[^/]*$/.exec(url.replace(/\?.*/, ''))?.[0] ?? ''
    if (instead[asked]) instead[asked](response)
    else response.end(answers[asked])
  })
  // Port 0 lets the system pick a free one, so tests can run side by side.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  onTestFinished(() => void server.close())
  const address = server.address()
  // `address()` may also return a string or null by its type; for a listening TCP server it is an
  // object with the port.
  return `http://127.0.0.1:${typeof address === 'object' && address?.port}`
}

const FEED = {
  publicRelease: { owner: 'team', repo: 'tool' },
  releaseKey: PUBLISHER.publicKey.export({ type: 'spki', format: 'der' }).toString('base64'),
}

/** The updater of version 1.2.0, installed in a folder beside other versions. */
async function createUpdater(published: Published, { isPackaged = true, tessmark = {} } = {}) {
  const host = createTestHost()
  const folder = join(host.folder, 'Tessmark')
  // The handlers take the parent of this folder as the installation, so 'update' appears beside
  // 'app-1.2.0' and not in it.
  const programFolder = join(folder, 'app-1.2.0')
  host.write({ 'Tessmark/app-1.2.0/package.json': JSON.stringify({ version: '1.2.0', tessmark }) })
  // A missing resources folder is what makes the handlers treat the program as running from its
  // sources.
  const shell = {
    ...host.shell,
    programFolder,
    resourcesFolder: isPackaged ? join(programFolder, 'resources') : undefined,
  }
  const handlers = updaterHandlers({ ...host, flavor: 'public', shell }, await publish(published))
  // Read anew at each call, so it includes events that came after the updater was created.
  const sent = () => host.events.map(({ data }) => data)
  return { handlers, sent, folder, state: () => handlers['updater:get-status'](undefined) }
}

const createConfigured = (published: Published) => createUpdater(published, { tessmark: FEED })

test('an update is found, downloaded and kept until the user agrees', async () => {
  const { handlers, sent, state, folder } = await createConfigured({})
  expect(await state()).toEqual({ status: 'idle', message: '', progress: null, error: null, version: null })

  const updateInfo = { version: '1.3.0', releaseDate: 'May' }
  expect(await handlers['updater:check'](undefined)).toEqual({ ok: true, updateInfo })
  expect(await handlers['updater:download'](undefined)).toEqual({ ok: true })
  // The first two events belong to the check. The others come from the download: progress reports,
  // then 'downloaded' as the last, which makes the one before it the final progress.
  const [checking, available, ...rest] = sent()
  expect(checking).toMatchObject({ status: 'checking', message: 'Checking for updates...' })
  expect(available).toMatchObject({ status: 'available', message: 'Update 1.3.0 available', version: '1.3.0' })
  const total = INSTALLER.length
  expect(rest.at(-2)).toEqual({
    status: 'downloading',
    message: 'Downloading update...',
    progress: { percent: 100, transferred: total, total },
    error: null,
    version: '1.3.0',
  })
  expect(await state()).toMatchObject({ status: 'downloaded', message: 'Update 1.3.0 downloaded', progress: null })
  expect(readdirSync(join(folder, 'update'))).toHaveLength(1)
})

// Versions are ordered with pre-releases before their release: 1.2.0-beta.1 is older than the
// installed 1.2.0, while 1.3.0-beta.1 is newer and is offered.
test.each<[string, Published, object]>([
  ['the same version', { version: '1.2.0' }, { message: 'No updates available', version: '1.2.0' }],
  ['an older one', { version: '1.1.9' }, { message: 'No updates available', version: '1.1.9' }],
  ['a pre-release of this one', { version: '1.2.0-beta.1' }, { status: 'not-available' }],
  ['a pre-release of the next', { version: '1.3.0-beta.1' }, { status: 'available', version: '1.3.0-beta.1' }],
])('a check finds %s', async (_, published, expected) => {
  const { handlers, state } = await createConfigured(published)
  // Finding nothing newer is a successful check, unlike the failures in the next table.
  expect(await handlers['updater:check'](undefined)).toMatchObject({ ok: true })
  expect(await state()).toMatchObject(expected)
})

// Each of these calls fails, but the state tells them apart by the words of the error. 429 is not
// among the patterns for an unpublished update, so that message must contain one of them in
// another form. The message for 500 must contain none.
test.each<[string, Published, object]>([
  ['no release', { files: [] }, { status: 'not-available', message: NOTHING_PUBLISHED }],
  ['a release without its description', { files: ['Setup.exe'] }, { status: 'not-available' }],
  ['no such feed', { instead: { releases: refuse(404) } }, { status: 'not-available', error: null, version: null }],
  ['too many questions', { instead: { releases: refuse(429) } }, { status: 'not-available' }],
  [
    'a broken service',
    { instead: { releases: refuse(500) } },
    { status: 'error', error: expect.stringContaining('500') },
  ],
  ['a release that lacks its installer', { files: FILES.slice(0, 2) }, { status: 'error' }],
])('a check that meets %s is not ok', async (_, published, expected) => {
  const { handlers, state } = await createConfigured(published)
  expect(await handlers['updater:check'](undefined)).toEqual({ ok: false, error: expect.stringMatching(/./) })
  expect(await state()).toMatchObject(expected)
})

// The third case serves a new description with the signature of the old one, so the key is right
// and the content is not.
test.each<[string, Published, object?]>([
  ['is not signed', { files: ['latest.yml', 'Setup.exe'] }],
  ['is signed with another key', { signer: STRANGER }],
  ['was changed after it was signed', { instead: { 'latest.yml': response => response.end('{"version":"1.3.1"}') } }],
  ['meets a program without a key', {}, { ...FEED, releaseKey: '' }],
])('a release that %s is refused in words', async (_, published, tessmark = FEED) => {
  const { handlers, state } = await createUpdater(published, { tessmark })
  const error = expect.stringContaining("isn't signed by Tessmark's publisher")
  expect(await handlers['updater:check'](undefined)).toEqual({ ok: false, error })
  expect(await state()).toMatchObject({ status: 'error', message: error })
  // The refused release must not be remembered as one that can be downloaded.
  expect(await handlers['updater:download'](undefined)).toMatchObject({ ok: false })
})

const changed = Buffer.from(INSTALLER).fill('X', 150_000, 150_001)
/**
 * Announces the full length, sends 99,000 bytes and cuts the connection once they are written.
 * These bytes lie before the changed one, so the only fault is that the rest is missing.
 */
const breakOff = (response: ServerResponse) =>
  response
    .writeHead(200, { 'Content-Length': INSTALLER.length })
    .write(changed.subarray(0, 99_000), () => response.destroy())

test.each<[string, (response: ServerResponse) => void]>([
  ['is not there', refuse(404)],
  ['has one changed byte', response => response.end(changed)],
  ['has a byte too many', response => response.end(Buffer.concat([INSTALLER, Buffer.of(0)]))],
  ['breaks off', breakOff],
])('a download that %s is an error and leaves nothing', async (_, answer) => {
  // Only the installer's answer is replaced, so the check before it succeeds and the download is
  // what fails.
  const { handlers, state, folder } = await createConfigured({ instead: { 'Setup.exe': answer } })
  await handlers['updater:check'](undefined)
  const failed = await handlers['updater:download'](undefined)
  expect(failed).toEqual({ ok: false, error: expect.stringMatching(/./) })
  // The page must read the same text in the state as the caller gets in the answer.
  expect(await state()).toMatchObject({ status: 'error', error: 'error' in failed && failed.error })
  // The pattern needs a character after 'update', so an empty 'update' folder may stay. Anything
  // inside it, or beside it with a longer name, counts as a leftover.
  expect(readdirSync(folder, { recursive: true }).filter(name => /^update./.test(String(name)))).toEqual([])
})

test('an installer that was changed after its download is not run', async () => {
  const { handlers, folder } = await createConfigured({})
  await handlers['updater:check'](undefined)
  await handlers['updater:download'](undefined)
  const [name = ''] = readdirSync(join(folder, 'update'))
  // The changed copy has the same length, so a comparison of sizes would not notice it.
  writeFileSync(join(folder, 'update', name), changed)
  expect(await handlers['updater:install'](undefined)).toMatchObject({ error: expect.stringContaining('damaged') })
})

const CALLS = ['updater:check', 'updater:download', 'updater:install'] as const

// Without a feed, three calls send only one event: the check reports 'unconfigured' before it
// fails, while the other two just fail. From its sources the program sends none, even though a
// feed is there.
test.each([
  ['from its sources', { isPackaged: false, tessmark: FEED }, 'Updater is only available in packaged builds.', []],
  ['without a feed', {}, 'Update source not configured.', ['unconfigured']],
])('a program %s refuses', async (_, options, error, statuses) => {
  const { handlers, sent } = await createUpdater({}, options)
  for (const channel of CALLS) expect(await handlers[channel](undefined)).toEqual({ ok: false, error })
  expect(sent()).toEqual(statuses.map(status => expect.objectContaining({ status })))
})

test('a packaged program looks for updates once by itself', async () => {
  // This must come before the updater is created, or its timer would be a real one. Only
  // `setTimeout` is replaced; the server needs the rest.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const { sent } = await createConfigured({})
  // The first check is due after 5000 ms: at 4999 nothing may have been sent, and one more
  // millisecond starts it.
  vi.advanceTimersByTime(4999)
  expect(sent()).toEqual([])
  vi.advanceTimersByTime(1)
  // The check now runs against the real server, so the wait for its result uses real time.
  vi.useRealTimers()
  await vi.waitFor(() => expect(sent().at(-1)).toMatchObject({ status: 'available' }))
})
