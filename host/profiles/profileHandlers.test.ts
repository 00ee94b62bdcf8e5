/*
 * Runs the profile handlers on a real folder and checks both what they answer and what is then on
 * disk. Each test gets its own host and profile folder from `createProfile` and spreads `of` into
 * its payloads, so the folder is sent together with itself as trusted root. The handlers report a
 * failure as `{ ok: false, error }` instead of throwing, so the tests compare answers. Most
 * refusals are followed by a look at the folder, because a refused request must also leave the
 * disk as it was.
 */
import { mkdirSync, readFileSync, readdirSync, symlinkSync } from 'node:fs'
import { join, normalize } from 'node:path'
import { expect, test, vi } from 'vitest'
import { createTestHost } from '../testHost.ts'

/**
 * The folder starts without a `profile.json`; a test that needs an existing profile writes one
 * first. Keys given to `write` start at `host.folder`, one level higher, hence their `profile/`
 * prefix.
 */
function createProfile() {
  const host = createTestHost()
  const folderPath = join(host.folder, 'profile')
  mkdirSync(folderPath)
  return { ...host, folderPath, of: { folderPath, trustedRoots: [folderPath] } }
}

test('a profile is written, listed, read and deleted; what the user put beside it stays', async () => {
  const { handlers, folderPath, of, write } = createProfile()
  write({ 'profile/notes.txt': 'mine' })

  // A missing `profile.json` is answered as null: `readJsonFile` parses the text `null` in its
  // place, and the handler demands an existing profile only for other paths.
  expect(await handlers['server-content:read-json']({ ...of, relPath: 'profile.json' })).toEqual({
    ok: true,
    data: null,
  })
  // This has to come before the change record, which is refused while there is no `profile.json`.
  await handlers['server-content:write-json']({ ...of, relPath: 'profile.json', data: { name: 'É' } })
  // Without `data` the file holds `null`, since `JSON.stringify(undefined)` would give no JSON at
  // all. The backslash is read as a slash.
  await handlers['server-content:write-json']({ ...of, relPath: 'changes\\a.json' })
  expect(readFileSync(join(folderPath, 'profile.json'), 'utf8')).toBe('{\n  "name": "É"\n}\n')
  expect(readFileSync(join(folderPath, 'changes/a.json'), 'utf8')).toBe('null\n')
  expect(await handlers['server-content:list-json']({ ...of, dirPath: 'changes' })).toEqual({
    ok: true,
    fileNames: ['a.json'],
  })

  // `readme.txt` is no `.json` file, so it survives and keeps `changes` from being removed as
  // empty. `export` has no contract, so it is left alone and reported as `kept`.
  write({ 'profile/changes/readme.txt': 'mine', 'profile/export/mine.txt': 'mine' })
  expect(await handlers['server-content:delete-profile'](of)).toEqual({ ok: true, kept: join(folderPath, 'export') })
  expect(readdirSync(folderPath, { recursive: true })).toEqual(
    ['changes', 'export', 'notes.txt', 'changes/readme.txt', 'export/mine.txt'].map(normalize),
  )
  // The folder is still there, but the first call removed its `profile.json`, and that file is
  // what makes it a profile.
  expect(await handlers['server-content:delete-profile'](of)).toEqual({
    ok: false,
    error: 'No Server Content Studio profile found in that folder.',
  })
})

// An empty folder plays the part of one whose profile was moved. All paths sent here are allowed
// ones, so the error can only come from `assertProfile`.
test('in a folder whose profile was moved away nothing is read, written, listed or removed', async () => {
  const { handlers, folderPath, of } = createProfile()
  const relPath = 'changes/a.json'
  const answers = [
    await handlers['server-content:read-json']({ ...of, relPath }),
    await handlers['server-content:write-json']({ ...of, relPath, data: 1 }),
    await handlers['server-content:delete-file']({ ...of, relPath }),
    await handlers['server-content:list-json']({ ...of, dirPath: 'changes' }),
    await handlers['server-content:write-export']({ ...of, files: [{ relativePath: 'a.powers', content: 'A' }] }),
  ]
  for (const answer of answers)
    expect(answer).toEqual({
      ok: false,
      error: expect.stringContaining(`There is no profile in ${folderPath} any more.`),
    })
  // `writeJsonFile` and `writeExportTree` create folders as they go; an empty folder shows that
  // the check ran before them.
  expect(readdirSync(folderPath)).toEqual([])
})

/**
 * Must equal `EXPORT_CONTRACT_FILE_NAME`: under another name the handler would not recognise the
 * export folder as its own.
 */
const CONTRACT = 'tessmark-export-contract.json'

test('an export replaces the last one whole, and stops at the first entry that leaves it', async () => {
  const { handlers, folderPath, of, write } = createProfile()
  write({
    'profile/profile.json': '{}',
    'profile/export/stale.txt': 'old',
    [`profile/export/${CONTRACT}`]: '{ "generator": "tessmark-server-content-studio" }',
  })
  // The contract is sent last but written first. The entry without a name is dropped,
  // `defs/a.powers` is written, `../profile.json` throws, and `late.txt` is never reached.
  const files = [
    { relativePath: 'defs\\a.powers', content: 'A' },
    { relativePath: '', content: 'no name' },
    { relativePath: '../profile.json', content: 'out' },
    { relativePath: 'late.txt', content: 'late' },
    { relativePath: CONTRACT, content: '{ "generator": "tessmark-server-content-studio" }' },
  ]

  expect(await handlers['server-content:write-export']({ ...of, files })).toEqual({
    ok: false,
    error: 'Resolved path is outside the approved root.',
  })
  // Nothing is rolled back: `stale.txt` went before the first write, and the files written before
  // the refusal stay.
  expect(readdirSync(folderPath, { recursive: true })).toEqual(
    ['export', 'profile.json', 'export/defs', `export/${CONTRACT}`, 'export/defs/a.powers'].map(normalize),
  )
  // What a failed export has left can be replaced.
  expect(await handlers['server-content:write-export']({ ...of, files: files.slice(0, 2) })).toEqual({
    ok: true,
    written: 2,
  })
  // This export sent no contract, and the one left by the failed export was removed with the rest
  // of the old tree.
  expect(readdirSync(join(folderPath, 'export'))).toEqual(['defs'])
})

// Neither the folder's name nor a contract file is enough: the contract must also name this
// generator, and the second row has no `generator`.
test.each([
  ['without a contract', { 'mine.txt': 'mine' }],
  ['with the contract of another export', { [CONTRACT]: '{ "suiteKey": "npc" }' }],
])('a folder named export that was there before, %s, stays as it is and is named', async (_, files) => {
  const { handlers, folderPath, of, write } = createProfile()
  const exportFolder = join(folderPath, 'export')
  // Without a profile the request would already fail in `assertProfile`, before the export folder
  // is looked at.
  write({ 'profile/profile.json': '{}' })
  write(Object.fromEntries(Object.entries(files).map(([name, text]) => [`profile/export/${name}`, text])))
  const sent = [{ relativePath: 'a.powers', content: 'A' }]
  expect(await handlers['server-content:write-export']({ ...of, files: sent })).toEqual({
    ok: false,
    error: `Tessmark has not made the folder ${exportFolder}. Rename it or move it away, then export again.`,
  })
  expect(readdirSync(exportFolder)).toEqual(Object.keys(files))
})

const ONLY_JSON = 'Only profile.json and changes/<name>.json may be accessed.'
const ONLY_CHANGES = 'Only files under changes/ may be deleted.'

// `changes/..json` fits the pattern but contains two dots, and an array counts as an empty path.
// `changes/../profile.json` passes the prefix check for deletions and is stopped by the stricter
// pattern after it, hence the other message.
test.each([
  ['server-content:read-json', { relPath: 'Profile.json' }, ONLY_JSON],
  ['server-content:read-json', { relPath: 'changes/a/b.json' }, ONLY_JSON],
  ['server-content:read-json', { relPath: 'changes/..json' }, ONLY_JSON],
  ['server-content:write-json', { relPath: 'export/a.json' }, ONLY_JSON],
  ['server-content:write-json', { relPath: ['profile.json'] }, ONLY_JSON],
  ['server-content:delete-file', { relPath: 'profile.json' }, ONLY_CHANGES],
  ['server-content:delete-file', { relPath: 'changes/../profile.json' }, ONLY_JSON],
  ['server-content:list-json', { dirPath: 'changes/' }, 'Only the changes/ directory may be listed.'],
  ['server-content:read-json', { folderPath: ' ' }, 'folderPath is required.'],
] as const)('%s refuses %j', async (channel, input, error) => {
  const { handlers, of, write } = createProfile()
  write({ 'profile/profile.json': '{}' })
  vi.spyOn(console, 'warn').mockReturnValue()
  // `input` is spread last, so that a row can replace `folderPath` as well.
  expect(await handlers[channel]({ ...of, ...input })).toEqual({ ok: false, error })
})

test('a changes folder that is a link out of the profile is neither read nor written', async () => {
  const { handlers, folder, folderPath, of, write } = createProfile()
  vi.spyOn(console, 'warn').mockReturnValue()
  write({ 'elsewhere/a.json': '1' })
  // Windows lets a user without special rights create a junction; other systems ignore this
  // argument and make an ordinary link.
  symlinkSync(join(folder, 'elsewhere'), join(folderPath, 'changes'), 'junction')

  // As text the path lies in the profile, but its real place is `elsewhere`. There is no
  // `profile.json` here either, so the message also shows that the path is checked before the
  // profile.
  expect(await handlers['server-content:read-json']({ ...of, relPath: 'changes/a.json' })).toMatchObject({
    error: 'Path is outside approved roots for server-content-read.',
  })
  expect(await handlers['server-content:write-json']({ ...of, relPath: 'changes/a.json', data: 2 })).toMatchObject({
    error: 'Path is outside approved roots for server-content-write.',
  })
  expect(readFileSync(join(folder, 'elsewhere/a.json'), 'utf8')).toBe('1')
})
