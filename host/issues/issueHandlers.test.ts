/*
 * Tests the support inbox from the calls of the page down to the files on the disk. Most tests
 * create a host with its own folders, send a call and then read what was stored, since the answer
 * alone doesn't prove it. The rules for names and ids are tested directly, without a host.
 */
import { mkdirSync, readFileSync, readdirSync, symlinkSync, truncateSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { issueToMarkdown } from '#bridge/issueMarkdown.ts'
import { createTestHost } from '../testHost.ts'
import { sanitizeFileName } from './attachments.ts'
import { nextIssueId } from './issueFolders.ts'
import { writeIssue } from './issueInbox.ts'

/**
 * New ids carry the current year, so the expected one can't be a fixed text.
 */
const YEAR = new Date().getFullYear()
const FIRST_ID = `TM-${YEAR}-0001`

/**
 * Gives only the path of the inbox and doesn't create it. It is the default one, so the calls
 * below can leave out inboxRoot.
 */
function createInbox() {
  const host = createTestHost('developer')
  const inbox = join(host.userDataFolder, 'Tessmark Support Inbox')
  return { ...host, inbox, read: (path: string) => readFileSync(join(inbox, path), 'utf8') }
}

/**
 * The blanks at the line ends are part of the expected text: two of them make a line break in
 * Markdown. An editor that strips them breaks the tests below.
 */
const EMPTY_MARKDOWN = `# 

**ID:**   
**Source:**   
**Created:**   
**Status:**   
**Severity:**   
**Type:**   
**Suite:**   
**App Version:** 

## Reporter

- **Display Name:** _Not provided_
- **Discord:** _Not provided_
- **Contact:** _Not provided_

## Description

_No description._

## Steps to Reproduce

_None provided._

## Expected Result

_Not provided._

## Actual Result

_Not provided._

## Environment

- **OS:** _Unknown_
- **Install Type:** unknown
- **Deployment Provider:** unknown
- **Logs Included:** No

## Attachments

_None._

## Developer Notes

_None._

## AI Suggested Fix

_None._

## Tags

_None._



`

test('an issue that lacks everything is still written whole', () => {
  expect(issueToMarkdown({})).toBe(EMPTY_MARKDOWN)
  // Fields of the wrong type have to give the same text as missing ones, because an issue comes
  // from the page unchecked.
  expect(issueToMarkdown({ reporter: null, attachments: 'x', tags: 7, environment: [] })).toBe(EMPTY_MARKDOWN)
})

// The description holds the same "*x*" as the title but comes out unchanged, so Markdown written
// by the reporter keeps working there.
test('only the title, steps, attachments and tags are escaped', () => {
  const lines = issueToMarkdown({
    title: '*x* [y] <z>',
    description: '*x*',
    stepsToReproduce: ['a_b', '`c`'],
    attachments: [
      { fileName: 'a_b.zip', sizeBytes: 12 },
      { fileName: 'b', sizeBytes: 0 },
    ],
    tags: ['t'],
    duplicateOf: 'TM-2026-0001',
    releaseVersionFixed: '1.2',
  }).split('\n')
  expect(lines[0]).toBe(String.raw`# \*x\* \[y\] \<z\>`)
  // "- b" has no size behind it: a size of 0 is left out. The line with backticks can't use
  // String.raw, as a backtick would end the template.
  for (const line of ['*x*', String.raw`- a\_b`, '- \\`c\\`', String.raw`- a\_b.zip (12 bytes)`, '- b', '- t']) {
    expect(lines).toContain(line)
  }
  // These two lines appear only when their fields are set. The empty last element comes from the
  // line break at the end.
  expect(lines.slice(-3)).toEqual(['**Duplicate of:** TM-2026-0001', '**Fixed in:** 1.2', ''])
})

test('an issue is filed with its fields in the order in which they came', async () => {
  const { handlers, inbox, read } = createInbox()
  // The empty id is filled in at its place between title and extra, and the unknown field is kept.
  // The three attachments cover a plain name, one that clashes with it after cleaning and one that
  // is refused.
  const filed = await handlers['support:write-issue']({
    issue: { title: 'T', id: '', extra: 1, status: 'in_progress', createdAt: '2026-01-01T00:00:00.000Z' },
    attachments: [
      { fileName: 'log (1).txt', dataBase64: Buffer.from('one').toString('base64') },
      { fileName: 'log [1].txt', dataBase64: '' },
      { fileName: '../x', dataBase64: '' },
    ],
  })
  const folder = `In Progress/${FIRST_ID}`
  expect(filed).toMatchObject({ ok: true, issueFolder: join(inbox, folder), issue: { id: FIRST_ID } })
  // Compared as text, since parsing the JSON would hide the order of the fields and the
  // indentation.
  expect(read(`${folder}/issue.json`)).toBe(
    `{\n  "title": "T",\n  "id": "${FIRST_ID}",\n  "extra": 1,\n  "status": "in_progress",\n  "createdAt": "2026-01-01T00:00:00.000Z"\n}`,
  )
  // The time of the import is that of the test run, so only its end is checked.
  expect(read(`${folder}/source.txt`)).toMatch(/^Source: app\nCreated: 2026-01-01T00:00:00.000Z\nImported: .*Z\n$/)
  // Both names clean to "log _1_.txt", so the second gets a number. "../x" is refused and leaves
  // no file, yet the issue is filed.
  expect(readdirSync(join(inbox, folder, 'attachments'))).toEqual(['log _1_.txt', 'log _1__2.txt'])
  expect(read(`${folder}/attachments/log _1_.txt`)).toBe('one')
})

test('a call without an issue files an empty one', async () => {
  const { handlers, read } = createInbox()
  expect(await handlers['support:write-issue'](undefined)).toMatchObject({ ok: true })
  // Fields that the call didn't send are added at the end, in this order.
  expect(Object.keys(JSON.parse(read(`Incoming/${FIRST_ID}/issue.json`)))).toEqual(['id', 'status', 'createdAt'])
})

// Both writes start before either has finished, so each could pick the same next id.
test('two issues never share a folder', async () => {
  const { inbox } = createInbox()
  const writes = await Promise.allSettled([writeIssue(inbox, { title: 'a' }), writeIssue(inbox, { title: 'b' })])
  // One of the two may fail. Its reason then stands in for a folder, which is fine as long as the
  // other hasn't been given the same one.
  const folders = writes.map(write => (write.status === 'fulfilled' ? write.value.issueFolder : String(write.reason)))
  expect(new Set(folders).size).toBe(2)
})

test.each([
  [[], 'TM-2026-0001'],
  [['TM-2025-0042', 'TM-2026-0003', 'TM-2026-12', 'tm-2026-0005', 'notes'], 'TM-2026-0004'],
])('after %j comes %s', (taken, next) => {
  // In the second list only TM-2026-0003 counts. The others are of another year, too short, in
  // lower case or no id at all, so the next number is 4.
  expect(nextIssueId(taken, 2026)).toBe(next)
})

test('a year has 9999 issues', () => {
  expect(() => nextIssueId(['TM-2026-9999'], 2026)).toThrow('No issue ID is left for 2026.')
})

// The id in a list would turn into a valid text if it were converted, so it tests that the type is
// checked. "constructor" is a name that every object inherits, which a lookup in a plain object
// would find.
test.each([
  [{ id: '../x' }, 'Issue ID must match the TM-YYYY-NNNN format.'],
  [{ id: ['TM-2026-0001'] }, 'Issue ID must match the TM-YYYY-NNNN format.'],
  [{ status: 'done' }, 'Invalid status: done'],
  [{ status: 'constructor' }, 'Invalid status: constructor'],
])('the issue %j is refused and nothing is written', async (issue, error) => {
  const { handlers, userDataFolder } = createInbox()
  expect(await handlers['support:write-issue']({ issue })).toEqual({ ok: false, error })
  // Not even the inbox folder may exist, so the checks have to come before the first write.
  expect(readdirSync(userDataFolder)).toEqual([])
})

// "restart.BAT" shows that the case of an extension doesn't matter, and 201 is one character above
// the limit. "..." is refused because it contains "..".
test.each([
  ['report.zip', 'report.zip'],
  ['restart.BAT', 'restart.BAT.txt'],
  [' my report (1).zip ', 'my report _1_.zip'],
  ['a/b.txt', 'Attachment name contains invalid characters.'],
  ['...', 'Attachment name contains invalid characters.'],
  ['.', 'Attachment name is not usable after sanitization.'],
  ['a'.repeat(201), 'Attachment name is too long.'],
  [' ', 'Attachment name cannot be empty.'],
  ['', 'Attachment name is required.'],
])('the attachment name %j becomes %j', (name, expected) => {
  const cleaned = sanitizeFileName(name)
  expect(cleaned.ok ? cleaned.name : cleaned.error).toBe(expected)
})

test('attachments that are too many, too large or missing are recorded, and the issue stands', async () => {
  const { inbox, write, folder } = createInbox()
  write({ 'big.bin': '', 'small.bin': 'small' })
  // Stretches the empty file to one byte above the limit without writing ten megabytes.
  truncateSync(join(folder, 'big.bin'), 10_485_761)
  // Nine is one more than allowed, which gives a single result for all of them.
  const many = await writeIssue(inbox, {}, { attachments: Array(9).fill({ fileName: 'a', dataBase64: '' }) })
  expect(many.attachmentResults).toEqual([
    { ok: false, fileName: '(all)', error: 'Too many attachments. Maximum is 8.' },
  ])
  const { attachmentResults } = await writeIssue(
    inbox,
    {},
    {
      attachments: [
        { fileName: 'big', sourcePath: join(folder, 'big.bin') },
        { fileName: 'small', sourcePath: join(folder, 'small.bin') },
        { fileName: 'gone', sourcePath: join(folder, 'gone.bin') },
        { fileName: 'none' },
      ],
    },
  )
  // The results keep the order of the attachments. The small one, between two refusals, is stored
  // with its 5 bytes, so a refusal doesn't stop the rest.
  expect(attachmentResults.map(result => (result.ok ? result.sizeBytes : result.error))).toEqual([
    'Attachment exceeds 10485760 bytes.',
    5,
    'Attachment source path is not accessible.',
    'No attachment data provided.',
  ])
})

test('a developer lists, moves and reads issues', async () => {
  const { handlers, read } = createInbox()
  // The developer's channels are optional in the type. This fails with the name of the channel if
  // one is missing, and otherwise gives back its exact type.
  const channel = <Name extends keyof typeof handlers>(name: Name) => {
    const handler = handlers[name]
    if (!handler) throw new Error(`${name} is missing`)
    return handler
  }
  await channel('support:write-issue')({ issue: { title: 'T' } })
  expect(await channel('support:move-issue')({ issueId: FIRST_ID, toStatus: 'needs_more_info' })).toMatchObject({
    issue: { title: 'T', status: 'needs_more_info' },
  })
  // The Markdown has to be written again on a move, or it would still show the old status in the
  // new folder.
  expect(read(`Needs More Info/${FIRST_ID}/issue.md`)).toContain('**Status:** needs_more_info  \n')
  // The empty list under "incoming" shows that the issue was moved and not copied.
  expect(await channel('support:list-issues')(undefined)).toMatchObject({
    issues: { incoming: [], needs_more_info: [{ id: FIRST_ID }] },
  })
  expect(await channel('support:read-issue')({ issueId: FIRST_ID })).toMatchObject({ status: 'needs_more_info' })
  // A malformed id gives the same answer as an unknown one.
  expect(await channel('support:read-issue')({ issueId: '../x' })).toEqual({ ok: false, error: 'Issue not found.' })

  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  expect(await channel('support:write-fix-pack')({ fileName: 'a.md', content: ' x ' })).toMatchObject({ ok: true })
  expect(read('Triage/a.md')).toBe(' x ')
  expect(await channel('support:write-fix-pack')({ fileName: '../x.md', content: 'x' })).toEqual({
    ok: false,
    error: 'Resolved path is outside the approved root.',
  })
  // Exactly one line is logged, so the draft that was written before caused no warning. The log
  // shows "x.md" and not the path as it was sent.
  expect(warn.mock.calls).toEqual([
    ['[SECURITY] Denied support-write-fix-pack for x.md: Resolved path is outside the approved root.'],
  ])
})

// The inbox itself is approved and sound here; only the folder inside it leads elsewhere. That is
// why openInbox checks the status folders one by one.
test('an inbox whose status folder is a link out of it is not written to', async () => {
  const { handlers, folder, inbox } = createInbox()
  vi.spyOn(console, 'warn').mockReturnValue()
  mkdirSync(inbox)
  mkdirSync(join(folder, 'elsewhere'))
  symlinkSync(join(folder, 'elsewhere'), join(inbox, 'Incoming'), 'junction')
  // An issue without a status goes to "Incoming", so this call would write through the link.
  expect(await handlers['support:write-issue']({ issue: {} })).toEqual({
    ok: false,
    error: 'Path is outside approved roots for support-write.',
  })
  // Shows that the refusal came before any file was put behind the link.
  expect(readdirSync(join(folder, 'elsewhere'))).toEqual([])
})
