import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { openRecordsCopy } from './recordsCopy.ts'

let folder = ''
const path = () => join(folder, 'records.json')
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tessmark-records-'))
})
afterEach(() => rmSync(folder, { recursive: true }))

async function leaveCopy(browserWasKilled: boolean) {
  const copy = await openRecordsCopy(path())
  copy.replaceAll([
    ['kept', 'old'],
    ['gone', 'x'],
  ])
  copy.set('kept', 'new')
  copy.remove('gone')
  await copy.close(browserWasKilled)
}

test.each([
  ['an empty store is filled', false, true, '[["kept","new"]]'],
  ['a store that was written in peace is left alone', false, false, undefined],
  ["a killed browser's store is older than the copy", true, false, '[["kept","new"]]'],
])('%s', async (_, browserWasKilled, storeIsEmpty, expected) => {
  await leaveCopy(browserWasKilled)
  const copy = await openRecordsCopy(path())
  copy.isNewerThanStore(Date.now() - 1000)
  expect(copy.forPage(storeIsEmpty)).toBe(expected)
  expect(copy.forPage(false), 'a reload finds its own store').toBeUndefined()
  await copy.close(false)
})

test('after host and browser ended together, whichever wrote last is right', async () => {
  const before = Date.now()
  const copy = await openRecordsCopy(path())
  copy.set('kept', 'new')
  await expect.poll(() => existsSync(path())).toBe(true)

  const next = await openRecordsCopy(path())
  expect(next.isNewerThanStore(Date.now() + 1)).toBe(false)
  expect(next.isNewerThanStore(before)).toBe(true)
  expect(next.forPage(false)).toBe('[["kept","new"]]')
})

test('a page that did not take its records back does not empty the copy', async () => {
  await leaveCopy(false)
  const copy = await openRecordsCopy(path())
  copy.replaceAll([])
  expect(copy.forPage(true)).toBe('[["kept","new"]]')
  await copy.close(false)
})

test('a damaged copy is no obstacle', async () => {
  writeFileSync(path(), '{"records":')
  const copy = await openRecordsCopy(path())
  expect(copy.forPage(true)).toBeUndefined()
  await copy.close(false)
})
