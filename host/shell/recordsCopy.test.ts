/*
 * Plays several starts of the host: each opening of the copy reads what the one before left in a
 * temporary folder, which is new for each test. A session is closed or just abandoned, and the
 * browser's store is made up from a seal and a write time. The tests check which of the two wins,
 * and that records survive a torn file, a failed filling and a path that can't be written.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Seal, isCopyRight } from './page/storeSeal.ts'
import { openRecordsCopy } from './recordsCopy.ts'

let folder = ''
const path = () => join(folder, 'records.json')
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tessmark-records-'))
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => rmSync(folder, { recursive: true }))

const openCopy = () => openRecordsCopy(path(), () => {})
const written = () => expect.poll(() => existsSync(path()))

/** A session in which the page changed its records. Without `close` the host is killed once they are on the disk. */
async function runSession(isClosed: boolean) {
  const copy = await openCopy()
  const { session } = copy.sessionFor(0)
  // Comes first because it marks the copy as this session's; without it the file would carry the
  // last session's number. All three changes fall within one 500 ms pause, so the file appears
  // with `kept` as `new` and without `gone`.
  copy.replaceAll([
    ['kept', 'old'],
    ['gone', 'x'],
  ])
  copy.set('kept', 'new')
  copy.remove('gone')
  if (isClosed) await copy.close()
  else await written().toBe(true)
  return session
}

const WHOLE = 7
type Left = (session: number) => Seal | undefined
const sealed: Left = session => ({ session, checksum: WHOLE })
const brokenOff: Left = session => ({ session })

test.each<[ended: string, isClosed: boolean, store: string, left: Left, takesCopy: boolean, storeAge?: number]>([
  ['both ended in peace', true, 'whole', sealed, false],
  ['both ended in peace', true, 'damaged', session => ({ session, checksum: WHOLE + 1 }), true],
  ['both ended in peace', true, 'that lost its last session', session => sealed(session - 1), true],
  ['both ended in peace', true, 'that lost its seal', () => undefined, true],
  ['the browser was killed first', true, 'that broke off', brokenOff, true],
  ['the host was killed first', false, 'that the page could still seal', sealed, false],
  ['the host was killed first', false, 'written after the last change that the host saw', brokenOff, false, -1000],
  ['host and browser were killed', false, 'written before the last change that the host saw', brokenOff, true, 1000],
  ['the copy could not be written since', true, 'of a later session', session => brokenOff(session + 1), false],
])('%s (%s): a store %s', async (_ended, isClosed, _store, left, takesCopy, storeAge = 0) => {
  const session = await runSession(isClosed)
  const next = await openCopy()
  // An abandoned session wrote its copy 500 ms after the last change. If reopening is quick, an
  // age of 1000 puts the store before that change, and -1000 puts it after. A closed session's
  // copy counts as newer at any time.
  const { copy } = next.sessionFor(Date.now() - storeAge)
  expect(isCopyRight(copy, { isEmpty: false, seal: left(session), checksum: () => WHOLE })).toBe(takesCopy)
  expect(isCopyRight(copy, { isEmpty: true, seal: undefined, checksum: () => 0 }), 'an empty store').toBe(true)
  expect(next.forPage()).toBe('[["kept","new"]]')
})

test('what is told of the page while it is being filled changes nothing, not even its failure to be filled', async () => {
  await runSession(true)
  const copy = await openCopy()
  copy.forPage()
  copy.clear()
  copy.set('other', 'n')
  // `kept` is missing here, which shows that the filling failed, so the copy holds on to its own
  // records.
  copy.replaceAll([['other', 'n']])
  expect(copy.forPage()).toBe('[["kept","new"]]')
})

test('a damaged copy gives back what can be read in it, and is kept beside the next one', async () => {
  const copy = await openCopy()
  copy.replaceAll([
    ['one', 'a "text"\nof two lines'],
    ['two', '[{"id":"b"},{"id":"c"}]'],
    ['three', 'a "long" text'],
  ])
  await copy.close()
  // The bare quote makes the second line invalid JSON, yet its value is recovered whole. The ten
  // characters cut off are `text"]` and the file's closing lines, so the third value ends after
  // `"long" `.
  const damaged = readFileSync(path(), 'utf8').replace('\\"b\\"', '"b\\"').slice(0, -10)
  writeFileSync(path(), damaged)

  const next = await openCopy()
  const readable = [
    ['one', 'a "text"\nof two lines'],
    ['two', '[{"id":"b"},{"id":"c"}]'],
    ['three', 'a "long" '],
  ]
  expect(next.forPage()).toBe(JSON.stringify(readable))
  next.replaceAll(readable)
  await next.close()
  const aside = readdirSync(folder).find(name => name.includes('damaged')) ?? ''
  expect(readFileSync(join(folder, aside), 'utf8')).toBe(damaged)
  // The torn file lost its time of change, which then counts as 0, so only the mark set on closing
  // makes this copy newer.
  expect((await openCopy()).sessionFor(0).copy).toMatchObject({ isNewer: true })
})

test('a copy that cannot be written is told of until it can, and then holds everything', async () => {
  const faults: unknown[] = []
  mkdirSync(path())
  const copy = await openRecordsCopy(path(), fault => faults.push(fault))
  copy.set('kept', 'new')
  await expect.poll(() => faults.length).toBe(1)
  rmSync(path(), { recursive: true })
  await expect.poll(() => faults.at(-1)).toBeUndefined()
  const next = await openCopy()
  expect(next.forPage()).toBe('[["kept","new"]]')
  // The store is dated a second ahead, so the time of change can't make the copy newer; the
  // earlier failed write does.
  const laterStore = next.sessionFor(Date.now() + 1000)
  expect(laterStore.copy, 'the same fault has torn the store').toMatchObject({ isNewer: true })
})
