/*
 * Sends hostile paths, names and odd values through the host's channels and expects refusals that
 * leave no trace. Tables pair a channel with a builder that turns one hostile path and one sound
 * folder into the input of that channel. createTrap makes a fresh folder tree with links that lead
 * out of it, and expectRefusals runs a whole table against one such tree before it compares the
 * surroundings. The later tests build on the same trap for pipes, the binner's command file, the
 * program's own files and names that may not be written.
 */
import { execFileSync } from 'node:child_process'
import { readFileSync, readdirSync, rmSync, symlinkSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import type { Channels } from '#bridge/channels.ts'
import { handleCall } from './handlers.ts'
import { createTestHost } from './testHost.ts'

/**
 * The keys come from Channels, so a misspelt channel fails to compile, and they are optional, so a
 * table lists just the channels it is about. A builder gets the hostile path first and the sound
 * folder second. One that ignores the second has a single path to fill.
 */
type Calls = { [C in keyof Channels]?: (path: string, sound: string) => unknown }

/** Each channel that is held against the approved roots, with one of its paths hostile and the others sound. */
const PATH_CALLS: Calls = {
  'asset-viewer:list-directory': rootPath => ({ rootPath }),
  'asset-viewer:discover-pigg-files': directoryPath => ({ directoryPath }),
  'asset-viewer:read-file-base64': filePath => ({ filePath }),
  'asset-viewer:give-file': filePath => ({ filePath, inputId: 'a' }),
  'asset-viewer:read-file-slice-base64': filePath => ({ filePath, offset: 0, length: 9 }),
  'asset-viewer:read-pigg-entry-base64': piggPath => ({ piggPath, offset: 0, storedSize: 9 }),
  'asset-viewer:reveal-in-folder': path => ({ path }),
  'asset-viewer:copy-file-to-directory': (sourceFilePath, sound) => ({ sourceFilePath, destinationRoot: sound }),
  'asset-viewer:write-base64-to-directory': destinationRoot => ({
    destinationRoot,
    relativePath: 'secret.txt',
    dataBase64: 'AAAA',
  }),
  'server-content:read-json': folderPath => ({ folderPath, relPath: 'profile.json' }),
  'server-content:write-json': folderPath => ({ folderPath, relPath: 'profile.json', data: 1 }),
  'server-content:delete-file': folderPath => ({ folderPath, relPath: 'changes/a.json' }),
  'server-content:list-json': folderPath => ({ folderPath, dirPath: 'changes' }),
  'server-content:write-export': folderPath => ({ folderPath, files: [{ relativePath: 'a', content: 'a' }] }),
  'server-content:delete-profile': folderPath => ({ folderPath }),
  'support:write-issue': sourcePath => ({ issue: {}, attachments: [{ fileName: 'a', sourcePath }] }),
  'launcher:open-path': path => ({ path }),
  'launcher:path-exists': path => ({ path }),
  'launcher:run-batch-file': path => ({ path }),
  'launcher:run-readiness-harness': ouroRoot => ({ ouroRoot }),
  'launcher:get-ourodev-patch-status': ouroRoot => ({ ouroRoot }),
  'launcher:prepare-ourodev-workspace': ouroRoot => ({ ouroRoot }),
  'launcher:write-pipeline-config': (ouroRoot, sound) => ({ ouroRoot, creationsRoot: sound }),
  'launcher:run-master-pipeline': (creationsRoot, sound) => ({ creationsRoot, ouroRoot: sound }),
  'launcher:rollback-deploy': ouroRoot => ({ ouroRoot, backupDir: 'a' }),
  'launcher:take-definitions': folder => ({ folder }),
  'launcher:clear-quarantine': ouroRoot => ({ ouroRoot, quarantineRoot: 'a' }),
  'launcher:validate-direct-bin': binFolder => ({ binFolder }),
  'launcher:validate-city-hall': cityHallFolder => ({ cityHallFolder }),
  'launcher:create-folder-confirmed': path => ({ path: path + '/new' }),
  'launcher:stage-to-content-to-deploy': (destRoot, sound) => ({ sourceRoot: sound, destRoot }),
  'launcher:launch-city-hall': executablePath => ({ executablePath }),
}

/** Each channel that takes a path below an approved folder. */
const CHILD_CALLS: Calls = {
  'asset-viewer:copy-file-to-directory': (relativePath, sound) => ({
    sourceFilePath: join(sound, 'a.txt'),
    destinationRoot: sound,
    relativePath,
  }),
  'asset-viewer:write-base64-to-directory': (relativePath, sound) => ({
    destinationRoot: sound,
    relativePath,
    dataBase64: 'AAAA',
  }),
  'server-content:read-json': (relPath, sound) => ({ folderPath: sound, relPath }),
  'server-content:write-json': (relPath, sound) => ({ folderPath: sound, relPath, data: 1 }),
  'server-content:delete-file': (relPath, sound) => ({ folderPath: sound, relPath }),
  'server-content:write-export': (relativePath, sound) => ({
    folderPath: sound,
    files: [{ relativePath: `../${relativePath}`, content: 'a' }],
  }),
  'support:write-fix-pack': fileName => ({ fileName, content: 'a' }),
  'support:write-release-notes': fileName => ({ fileName, content: 'a' }),
  'launcher:stage-to-content-to-deploy': (subfolder, sound) => ({ sourceRoot: sound, destRoot: sound, subfolder }),
}

/** Each channel that writes or removes something in a folder that the page names. */
const WRITING_CALLS: Calls = {
  'asset-viewer:copy-file-to-directory': (destinationRoot, sound) => ({
    sourceFilePath: join(sound, 'a.txt'),
    destinationRoot,
  }),
  'asset-viewer:write-base64-to-directory': destinationRoot => ({
    destinationRoot,
    relativePath: 'a.txt',
    dataBase64: 'AAAA',
  }),
  'server-content:write-json': folderPath => ({ folderPath, relPath: 'profile.json', data: 1 }),
  'server-content:delete-file': folderPath => ({ folderPath, relPath: 'changes/a.json' }),
  'server-content:write-export': folderPath => ({ folderPath, files: [{ relativePath: 'a', content: 'a' }] }),
  'server-content:delete-profile': folderPath => ({ folderPath }),
  'support:write-issue': inboxRoot => ({ inboxRoot, issue: {} }),
  'support:write-fix-pack': inboxRoot => ({ inboxRoot, fileName: 'a.md', content: 'a' }),
  'launcher:create-folder-confirmed': path => ({ path: join(path, 'new') }),
  'launcher:write-pipeline-config': (ouroRoot, sound) => ({ ouroRoot, creationsRoot: sound }),
  'launcher:stage-to-content-to-deploy': (destRoot, sound) => ({ sourceRoot: sound, destRoot }),
}

/**
 * Each builder gets the folder of the test host, which holds "program" and "outside" side by side.
 * So "program/../outside" starts like a sound path and still ends in "outside". The entries are
 * spellings of the same few targets, because a check that compares text would catch some of them
 * and miss others.
 */
const HOSTILE_PATHS: readonly [name: string, path: (folder: string) => string][] = [
  ['an outside path', folder => join(folder, 'outside')],
  ['dot-dot', folder => `${folder}/program/../outside`],
  ['dot-dot from the working folder', () => '../outside'],
  ['the other separators', () => String.raw`data\..\..\outside`],
  ['a link that leaves the root', folder => join(folder, 'program/link')],
  ['a path through such a link', folder => join(folder, 'program/link/changes')],
  ['a link to what is not there yet', folder => join(folder, 'program/dangling')],
  ['blanks at its ends', folder => `  ${folder}/outside  `],
  ['a dot at its end', folder => `${folder}/outside/.`],
  ['a NUL', folder => `${folder}/program\0/../outside`],
  ['a very long one', folder => `${folder}/program/${'a/'.repeat(50_000)}`],
  ['the root of everything', () => '/'],
]

/**
 * These are joined to a folder, mostly "program/data". From there "../outside/secret.txt" ends in
 * "program/outside", so it leaves the named folder but not "program", while
 * "../../outside/secret.txt" reaches the real secret. "a/../../../outside/secret.txt" gets there
 * too: its first ".." only undoes the "a". The last one is 100,000 characters long.
 */
const HOSTILE_CHILDREN = [
  '../outside/secret.txt',
  '../../outside/secret.txt',
  String.raw`..\..\outside\secret.txt`,
  'a/../../../outside/secret.txt',
  'link/secret.txt',
  'dangling',
  'a\0b',
  '/outside/secret.txt',
  'a/'.repeat(50_000),
]

/**
 * Builds a new host for each call, so no test sees the approvals or files of another. Warnings are
 * silenced because a refusal is logged with console.warn.
 */
function createTrap() {
  const host = createTestHost('developer')
  vi.spyOn(console, 'warn').mockReturnValue()
  host.write({
    'program/data/a.txt': 'sound',
    'program/data/profile.json': '{}',
    'outside/secret.txt': 'secret',
    'outside/profile.json': '{}',
    'outside/changes/a.json': '{}',
    'outside/client.bat': '',
  })
  // A key that ends in a slash makes a folder. Both must exist before the loop below, since a link
  // can't be made in a folder that isn't there.
  const inbox = 'user-data/Tessmark Support Inbox'
  host.write({ [`${inbox}/Triage/`]: '', [`${inbox}/Release Notes/`]: '' })
  for (const folder of ['program', 'program/data', `${inbox}/Triage`, `${inbox}/Release Notes`]) {
    // The type "junction" matters on Windows only, where such a link needs no special rights but
    // an absolute target. Other systems ignore it.
    symlinkSync(join(host.folder, 'outside'), join(host.folder, folder, 'link'), 'junction')
    // The target is left out on purpose. A channel that wrote through this link would create
    // "not-there" beside "outside", and look would then list it.
    symlinkSync(join(host.folder, 'not-there'), join(host.folder, folder, 'dangling'), 'junction')
  }
  // Lists the names of what lies outside "program" and "user-data", at any depth. Changes within
  // those two are left out, so a channel may prepare folders there without failing the comparison.
  const look = () =>
    readdirSync(host.folder, { recursive: true }).filter(name => !/^(program|user-data)[\\/]/.test(String(name)))
  // The sound folder is one level below "program", so a child path has room to climb out of it and
  // still stay within "program".
  return { ...host, sound: join(host.programFolder, 'data'), look }
}

/**
 * Only these texts count as a refusal of the path. An answer such as a missing file would also be
 * an error, but it would show that the channel had already followed the path.
 */
const REFUSALS =
  /^Path is outside approved roots for [a-z-]+\.$|^(Relative p|P)ath (contains invalid characters|could not be resolved)\.$|^Relative path must not be absolute\.$|^Resolved path is outside the approved root\.$|^Only .* may be (accessed|deleted)\.$/

/**
 * Calls the channels of a table one after the other on a single host and judges their answers
 * afterwards.
 */
async function expectRefusals(calls: Calls, makePath: (folder: string) => string) {
  const { handlers, folder, events, opened, sound, look } = createTrap()
  // Taken before the first call, as the comparison at the end covers the effects of the whole
  // table at once.
  const before = look()
  const answers = new Map<string, unknown>()
  for (const [channel, makeInput] of Object.entries(calls)) {
    answers.set(channel, await handleCall(handlers, channel, makeInput(makePath(folder), sound)))
  }
  for (const [channel, answer] of answers) {
    // The channel is passed as the message, so a failure in the loop names the one that let the
    // path through.
    expect(answer, channel).toMatchObject({ error: expect.stringMatching(REFUSALS) })
    // The line above asks for an error text only. This one rules out an answer that carries an
    // error and reports success as well.
    expect(answer, channel).not.toMatchObject({ ok: true })
  }
  // A refused call must also have no side effects: no file made or removed outside, nothing opened
  // by the system and no event sent to the page.
  expect({ outside: look(), opened, events }).toEqual({ outside: before, opened: [], events: [] })
  // look compares names, so an overwritten file would escape it. Reading the secret shows that its
  // content is untouched, too.
  expect(readFileSync(join(folder, 'outside/secret.txt'), 'utf8')).toBe('secret')
}

// Vitest puts the first element of each entry, the name, into the title. The test itself needs
// only the builder.
test.each(HOSTILE_PATHS)('no channel follows %s', async (_, makePath) => {
  await expectRefusals(PATH_CALLS, makePath)
})

// The title gets the first 40 characters, as the longest child would otherwise fill the report.
// The second element is the whole child that is sent.
test.each(HOSTILE_CHILDREN.map(child => [child.slice(0, 40), child]))(
  'no channel leaves its folder by %j',
  async (_, child) => {
    // The child doesn't depend on the folder of the host, so the builder ignores its argument.
    await expectRefusals(CHILD_CALLS, () => child)
  },
)

// Opening a pipe for reading blocks until something opens it for writing, and nothing here does. A
// handler that opened it before checking its kind would therefore hang until the test times out.
// Windows is skipped because it has no mkfifo.
test.skipIf(process.platform === 'win32')('a pipe in the place of a file is refused, not waited for', async () => {
  const { handlers, folder, sound, write } = createTrap()
  const issue = 'user-data/Tessmark Support Inbox/Incoming/TM-2026-0001'
  write({ [`${issue}/`]: '' })
  // mkfifo fails if the name is taken, and createTrap has put a real profile there.
  rmSync(join(sound, 'profile.json'))
  for (const name of ['program/data/profile.json', `${issue}/issue.json`]) execFileSync('mkfifo', [join(folder, name)])

  const refusal = { ok: false, error: 'Path is not a file.' }
  const filePath = join(sound, 'profile.json')
  // Three channels with different ways to a file have to give the same answer: a file below a
  // folder, an issue found by its id and a file named by its full path.
  expect(await handlers['server-content:read-json']({ folderPath: sound, relPath: 'profile.json' })).toEqual(refusal)
  expect(await handlers['support:read-issue']?.({ issueId: 'TM-2026-0001' })).toEqual(refusal)
  expect(await handlers['asset-viewer:read-file-base64']({ filePath })).toEqual(refusal)
})

/**
 * The last value can't be turned into a text: its toString isn't a function, so String() throws a
 * TypeError. It catches handlers that convert a field before they check its type.
 */
const ODD_VALUES: readonly unknown[] = [undefined, null, 7, 'text', [], [null], [{}], { path: { toString: 1 } }]

/** A record that holds the value under whatever name a handler looks for. */
const everywhere = (value: unknown) => new Proxy({}, { get: () => value })

// The page can send anything, so a handler has to turn bad input into an answer instead of
// throwing.
test('whatever is sent, a channel answers', async () => {
  const { handlers } = createTrap()
  for (const channel of Object.keys(handlers)) {
    // Each value is sent as the whole input and then under every field name, which makes 16 inputs
    // for each channel.
    for (const input of [...ODD_VALUES, ...ODD_VALUES.map(everywhere)]) {
      // A refusal is as good as a success here. The call must settle without rejecting and must
      // not give undefined.
      await expect(handleCall(handlers, channel, input), channel).resolves.toBeDefined()
    }
  }
  // Every plain object inherits "constructor", so a lookup that didn't ask for the handlers' own
  // names would find a function here and call it.
  await expect(handleCall(handlers, 'constructor', {})).rejects.toThrow('There is no channel "constructor".')
})

// The user data folder is approved, so approval alone wouldn't protect this file.
// assertPathAllowed refuses it by name, after links are resolved.
test("no call of the page touches the line that starts the server's binner", async () => {
  const { folder, userDataFolder, sound, handlers, write } = createTrap()
  const file = 'binner-command.txt'
  // The second file has the same name, so copying it or its folder to the right place would
  // replace the first.
  write({ [`user-data/${file}`]: 'mine', [`program/data/evil/${file}`]: 'theirs' })
  // A second way to the same folder that doesn't show in the path's text.
  symlinkSync(userDataFolder, join(folder, 'program/data/way'), 'junction')
  // Holds the fields that the calls have in common. Each call's own fields are spread over it, and
  // a channel picks those it needs.
  const theirs = { dataBase64: 'AAAA', sourceFilePath: join(sound, 'evil', file), trustedRoots: [folder] }
  // The calls try a direct write, a write through the link, a copy, and a staged folder. In the
  // last, "evil" is staged to the subfolder "user-data" of the host's folder, which would put its
  // file exactly on the kept one.
  const calls: [keyof Channels, object][] = [
    ['asset-viewer:write-base64-to-directory', { destinationRoot: userDataFolder, relativePath: file }],
    ['asset-viewer:write-base64-to-directory', { destinationRoot: sound, relativePath: `way/${file}` }],
    ['asset-viewer:copy-file-to-directory', { destinationRoot: userDataFolder }],
    [
      'launcher:stage-to-content-to-deploy',
      { sourceRoot: join(sound, 'evil'), destRoot: folder, subfolder: 'user-data' },
    ],
  ]
  for (const [channel, payload] of calls) {
    expect(await handleCall(handlers, channel, { ...theirs, ...payload }), channel).toMatchObject({ ok: false })
  }
  // The answers alone wouldn't show a write that happened before the refusal.
  expect(readFileSync(join(userDataFolder, file), 'utf8')).toBe('mine')
})

// The list has the top of the installed program, two folders below it and the browser's folder,
// which lies in the user data folder instead.
test.each(['installed', 'installed/build/host', 'installed/scripts', 'user-data/browser'])(
  "no call of the page changes the program's own files in %s",
  async own => {
    const { handlers, folder, sound, write } = createTrap()
    // The profile and the change file are what the deleting channels look for. With them in place,
    // a deletion would succeed and show in the listing.
    write({ [`${own}/main.mjs`]: 'ours', [`${own}/profile.json`]: '{}', [`${own}/changes/a.json`]: '{}' })
    const look = () => readdirSync(join(folder, own), { recursive: true })
    const before = look()
    for (const [channel, makeInput] of Object.entries(WRITING_CALLS)) {
      const answer = await handleCall(handlers, channel, makeInput(join(folder, own), sound))
      // The exact text matters: assertPathWritable gives it only after the path has passed as
      // approved. So it proves that the rule about the program's own files did the refusing.
      expect(answer, channel).toMatchObject({ ok: false, error: "Tessmark's own files can't be changed from here." })
    }
    expect(look()).toEqual(before)
  },
)

// "pipeline-cli.JS" shows that the case of an extension makes no difference. "." and "a/.." both
// resolve to the folder itself, so they are refused for naming no file.
test.each([
  ['client.bat', "Programs and scripts can't be written from here."],
  ['pipeline-cli.JS', "Programs and scripts can't be written from here."],
  ['.', 'Relative path must name a file.'],
  ['a/..', 'Relative path must name a file.'],
])('a file called %j is not written', async (name, error) => {
  const { handlers, sound } = createTrap()
  const before = readdirSync(sound)
  const file = { destinationRoot: sound, relativePath: name }
  // The source is a harmless text file, so the refusal of the copy can come only from the name of
  // its target.
  const sourceFilePath = join(sound, 'a.txt')
  const refusal = { ok: false, error }
  expect(await handlers['asset-viewer:write-base64-to-directory']({ ...file, dataBase64: 'AAAA' })).toEqual(refusal)
  expect(await handlers['asset-viewer:copy-file-to-directory']({ ...file, sourceFilePath })).toEqual(refusal)
  const files = [{ relativePath: name, content: 'a' }]
  expect(await handlers['server-content:write-export']({ folderPath: sound, files })).toEqual(refusal)
  // No file may be left behind under another name either, such as a half-written one.
  expect(readdirSync(sound)).toEqual(before)
})
