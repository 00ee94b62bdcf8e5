/*
 * Runs checkReadiness against test servers that lack something, or whose binner trips over certain
 * content, and compares the status, the summary and the outcome of the suites. The binner is a
 * script run by Node, and the word behind its command sets what it trips over. Where binning is
 * reached, the tests also look at what remains: an unchanged server, no trial copy, and the logs.
 */
import { existsSync, readFileSync, readdirSync, rmSync, truncateSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { listCreationSuites } from '#ui/export/contracts/contractLookup.ts'
import { createTestServer } from '../testServer.ts'
import { checkReadiness } from './checkReadiness.ts'

/**
 * Uses the same Node that runs the tests. The quotes keep a path with spaces in one piece.
 */
const BINNER = `"${process.execPath}" binner.mjs`

/**
 * Leaves out what differs from run to run, such as the folder of the logs with its time stamp, so
 * that the results of two checks can be compared as a whole.
 */
async function check(server: ReturnType<typeof createTestServer>, suite = 'all') {
  const { status, humanSummary, suiteResults } = await checkReadiness({ ouroRoot: server.ouroRoot, suite })
  return { status, humanSummary, results: suiteResults.map(result => `${result.status} ${result.suiteKey}`) }
}

test('without a server only the files are written, and the server is asked for', async () => {
  const report = await checkReadiness({ ouroRoot: '', suite: 'all' })
  expect(report).toMatchObject({ status: 'PARTIAL', humanSummary: expect.stringMatching('Name your Ouroboros folder') })
  expect(report.suiteResults.map(({ suiteKey }) => suiteKey)).toEqual(
    listCreationSuites().map(({ suiteKey }) => suiteKey),
  )
  // Compares keys instead of counting, so that a failure names the suites without files.
  const without = report.suiteResults.filter(({ report: files }) => files.filesGenerated.length === 0)
  expect(without.map(({ suiteKey }) => suiteKey)).toEqual([])
})

test.each<[string, (server: ReturnType<typeof createTestServer>) => void, string]>([
  ['its command', () => undefined, 'write one line: what you would type'],
  ['a command that spares the server', server => server.setBinner(join(server.binRoot, 'bin/run')), 'Write %BINROOT%'],
  [
    'folders to play on',
    server => {
      // The command is set first, which leaves the missing folders as the gap to be told.
      server.setBinner()
      for (const name of ['Server', 'Client']) rmSync(join(server.ouroRoot, name), { recursive: true })
    },
    'neither a Server nor a Client folder',
  ],
])('while the binner lacks %s, that is said, and merging is tried all the same', async (_, prepare, summary) => {
  const server = createTestServer()
  prepare(server)
  const { status, humanSummary, results } = await check(server, 'npc, Power Sets')
  // Both suites got as far as merging, which is why they are PARTIAL and not FAILED, though no
  // binner has run.
  expect({ status, results }).toEqual({ status: 'PARTIAL', results: ['PARTIAL npc', 'PARTIAL powerset'] })
  expect(humanSummary).toContain(summary)
})

test('the file for the command is there once it has been asked for', async () => {
  const server = createTestServer()
  await check(server, 'npc')
  expect(readFileSync(join(server.folder, 'user-data/binner-command.txt'), 'utf8')).toBe('')
})

// Failed suites are sorted to the front of the report: currency is asked for last, but comes first
// once it fails. A binner that trips over the server's own content fails with each suite, hence
// four failures and the status FAILED.
test.each([
  ['nothing', BINNER, 'READY', /was changed\.$/, 'READY powerset', 0],
  [
    'one kind of content',
    `${BINNER} Tessmark_Trial_Token`,
    'READY',
    /trial content of: Currency\. All else can be deployed\.$/,
    'FAILED currency',
    1,
  ],
  ["the server's own content", `${BINNER} Jet_Pack`, 'FAILED', /^None of the trial content/, 'FAILED powerset', 4],
])('a binner that trips over %s: %s is %s', async (_, command, status, summary, first, failures) => {
  const server = createTestServer()
  server.setBinner(command)
  const before = server.look()
  const report = await check(server, 'powerset, enhancement, npc, currency')
  expect({ status: report.status, first: report.results[0] }).toEqual({ status, first })
  expect(report.humanSummary).toMatch(summary)
  expect(report.results.filter(result => result.startsWith('FAILED'))).toHaveLength(failures)
  expect(server.look()).toEqual(before)
  // The copy has to be gone after a failed run too.
  expect(existsSync(join(server.binRoot, '_tessmark/trial'))).toBe(false)
})

test('what a check has refused runs apart in the next one, so that nothing else is tried twice', async () => {
  const server = createTestServer()
  server.setBinner(`${BINNER} Tessmark_Trial_Token`)
  const first = await check(server, 'powerset, npc, currency')
  expect(await check(server, 'powerset, npc, currency')).toEqual(first)
  const logs = join(server.binRoot, '_tessmark/logs')
  // The folders are named by time stamps, so the last one in sorted order belongs to the second
  // check. There powerset and npc share a run and its log, while currency, refused before, has its
  // own.
  const last = readdirSync(logs).toSorted().at(-1) ?? ''
  expect(readdirSync(join(logs, last)).toSorted()).toEqual(['currency.log', 'powerset-to-npc.log', 'report.json'])
})

test('a server that the disk has no second place for is not copied, and the room that it takes is named', async () => {
  const server = createTestServer()
  server.setBinner()
  const file = join(server.binRoot, 'bin/huge.pigg')
  writeFileSync(file, '')
  // Sets the length without writing any content. 4 * 1024 ** 4 bytes are 4096 * 1024 ** 3, the
  // 4096.00 GB of the message.
  truncateSync(file, 4 * 1024 ** 4)
  expect(await check(server, 'npc')).toMatchObject({
    status: 'FAILED',
    humanSummary: expect.stringMatching(
      /^Content is tried on a copy.* takes 4096.00 GB, and its disk has [\d.]+ GB left/,
    ),
  })
})

test('an unknown suite is named', async () => {
  // One unknown name refuses the whole request, even though npc is known.
  expect(await check(createTestServer(), 'npc, capes')).toMatchObject({
    status: 'FAILED',
    humanSummary: 'There is no suite named capes.',
  })
})
