/*
 * Checks how an issue report travels from the form to a stored or posted issue. Storage, the
 * browser's navigator and the desktop host are replaced before use, so each case chooses a
 * transport in local storage, submits and then reads both the result and the ordered list of host
 * calls. Further cases cover the cleaning of typed text, the naming of the operating system and
 * the diagnostics archive, which is unpacked again to see what it really holds.
 */
import { strFromU8, unzipSync } from 'fflate'
import { beforeEach, expect, test, vi } from 'vitest'
import { localStore } from '#ui/data/localStore.ts'
import { recordDiagnosticsWarning } from '#ui/data/sessionDiagnostics.ts'
import { setDatabasePath } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { buildDiagnosticsPackage } from './diagnosticsPackage.ts'
import { EMPTY_REPORT, findFault, issueOf } from './issueForm.ts'
import { cleanText, describeOs } from './issueText.ts'
import { submitIssue } from './transports.ts'

beforeEach(() => {
  openTestStorage()
  vi.stubGlobal('navigator', { userAgent: 'Made up (X11; Linux; Android)', platform: '' })
  // submitIssue warns on the console whenever it falls back to the local inbox, which several
  // cases bring about on purpose.
  vi.spyOn(console, 'warn').mockReturnValue()
})

/** Stands in for the host. It refuses the inbox "/", and can only post an issue if it has an endpoint. */
function openBridge(hasEndpoint: boolean) {
  // Records calls in order, so a case can tell a post followed by a save from a save alone.
  const calls: string[] = []
  vi.stubGlobal('tessmarkBridge', {
    supportHub: {
      async writeIssue({ issue, inboxRoot }: { issue: object; inboxRoot?: string }) {
        calls.push(`write ${inboxRoot ?? 'default'}`)
        if (inboxRoot === '/') return { ok: false, error: 'Refused.' }
        return { ok: true, issue: { ...issue, id: 'TM-2026-0001' }, issueFolder: 'made up' }
      },
      async postIssue() {
        calls.push('post')
        return hasEndpoint ? { ok: true } : { ok: false, error: 'No endpoint.' }
      },
    },
  })
  return calls
}

/**
 * Both keys are spelled out as undefined so that a stray refusal or inbox path fails the
 * comparison.
 */
const filed = { ok: true, transport: 'local', issue: { id: 'TM-2026-0001' }, inboxRoot: undefined, refusal: undefined }

test.each([
  ['', '', ['write default'], filed],
  ['discord', '', ['write default'], filed],
  ['HTTP', '', ['write default'], filed],
  ['disabled', '', ['write default'], { ...filed, refusal: expect.stringContaining('is disabled') }],
  ['http', '', ['post', 'write default'], { ...filed, refusal: 'No endpoint.' }],
  ['local', '/support', ['write /support'], { ...filed, inboxRoot: '/support' }],
  ['local', '/', ['write /', 'write default'], filed],
])('with the transport "%s" and the inbox "%s"', async (transport, inbox, calls, result) => {
  localStore.write('tm-support-transport-type', transport)
  localStore.write('tm-support-inbox-path', inbox)
  const made = openBridge(false)
  const submitted = await submitIssue(issueOf(EMPTY_REPORT, []))
  // toMatchObject wants the expected keys to exist even where their value is undefined. The
  // defaults supply them, and the spread that follows lets real values win.
  expect({ inboxRoot: undefined, refusal: undefined, ...submitted }).toMatchObject(result)
  expect(made).toEqual(calls)
})

test('an issue that was posted leaves no copy', async () => {
  localStore.write('tm-support-transport-type', 'http')
  const calls = openBridge(true)
  // The id stays empty because only the host's writeIssue assigns one, and a successful post never
  // reaches it.
  expect(await submitIssue(issueOf(EMPTY_REPORT, []))).toMatchObject({ ok: true, transport: 'http', issue: { id: '' } })
  expect(calls).toEqual(['post'])
})

test('lengths count as typed; what is filed is clean', () => {
  // The title has 4 characters as typed and passes, yet is filed as the single letter "a". The 9
  // characters of the description fall one short of the minimum.
  const form = { ...EMPTY_REPORT, title: '   a', description: '123456789', stepsToReproduce: 'one\r\n  \r\n two\n' }
  expect(findFault(form, 'title')).toBeUndefined()
  expect(findFault(form, 'description')).toBe('Description must be at least 10 characters.')
  expect(findFault({ ...form, contact: 'x'.repeat(201) }, 'contact')).toBe('At most 200 characters; this has 201.')
  expect(issueOf(form, [])).toMatchObject({ title: 'a', stepsToReproduce: ['one', 'two'], id: '' })
  // The bell character goes, and so does the space behind it, while the inner tab and the delete
  // character stay.
  expect(cleanText('\u0007 a\tb\u007f\r\n')).toBe('a\tb\u007f')
})

test.each([
  ['Mozilla/5.0 (Windows NT 10.0; Win64)', 'Win32', 'Windows 10/11 (Win32)'],
  ['Mozilla/5.0 (Windows NT 6.1)', 'Win32', 'Windows (Win32)'],
  ['Mozilla/5.0 (Linux; Android 9)', '', 'Linux (unknown)'],
  ['Mozilla/5.0 (Other)', 'Made up', 'Made up'],
])('%s on %s is %s', (userAgent, platform, name) => expect(describeOs({ userAgent, platform })).toBe(name))

test('the diagnostics of a machine full of secrets hold none', async () => {
  setDatabasePath(String.raw`C:\Users\Ann Smith\tessmark.db`)
  // Thirty warnings exceed the 20 that the package lists, so the count and the list can be told
  // apart below.
  for (let number = 1; number <= 30; number++) {
    recordDiagnosticsWarning(`${number}: password = "smith"`, '/home/ann-smith/x')
  }
  const { fileName, dataBase64, sizeBytes } = await buildDiagnosticsPackage()
  const archive = Uint8Array.from(Buffer.from(dataBase64, 'base64'))
  // The size is that of the decoded zip, not of the longer base64 text.
  expect(archive).toHaveLength(sizeBytes)
  expect(fileName).toMatch(/^diagnostics-[\dTZ-]+\.zip$/)

  const files = unzipSync(archive)
  expect(Object.keys(files)).toEqual(['diagnostics.json', 'README.txt'])
  const text = strFromU8(files['diagnostics.json'] ?? new Uint8Array())
  // Searches the whole JSON regardless of case, which covers the database path, the messages and
  // the sources at once.
  expect(text).not.toMatch(/smith/i)
  const { app, storage, session } = JSON.parse(text)
  expect(storage.dbPath).toBe(String.raw`C:\<user>\tessmark.db`)
  expect(session).toMatchObject({ warningCount: 30, recentWarnings: { length: 20, 0: { source: '/<user>/x' } } })
  expect(strFromU8(files['README.txt'] ?? new Uint8Array()).split('\n')[1]).toBe(`Generated: ${app.collectedAt}`)
})
