/*
 * Tests the pure functions that turn a list of process records into the next one: starting,
 * output, exit and leaving the list. Each test chains them, feeding the result of one call into
 * the next.
 */
import { expect, test } from 'vitest'
import { type ProcessRecord, withExit, withoutListed, withOutput, withStarted } from './processRecords.ts'

const start = (id: string, name = 'server') => ({ id, name, path: `${name}.bat`, canCapture: true })
const line = (id: string, text: string, type: 'stdout' | 'stderr' = 'stdout') => ({ id, type, text })
const textOf = (record: ProcessRecord | undefined) => record?.output.map(({ text }) => text).join('')

test('both streams show in the order in which they were written', () => {
  // Neighbours of the same stream join, so "a" and "b" become "ab", while "!" from stderr forces a
  // new entry for "c". The text for "other" must not end up in this record.
  const lines = [line('1', 'a'), line('1', 'b'), line('1', '!', 'stderr'), line('1', 'c'), line('other', 'x')]
  const [record] = withExit(lines.reduce(withOutput, withStarted([], start('1'))), { id: '1', code: 3 })
  expect(record?.output.map(({ type, text }) => [type, text])).toEqual([
    ['stdout', 'ab'],
    ['stderr', '!'],
    ['stdout', 'c'],
  ])
  expect(record).toMatchObject({ running: false, exitCode: 3, isCut: false })
})

test('of a program that prints without end, the latest is kept', () => {
  let records = withStarted([], start('1'))
  // Adds over a million characters in small pieces, far above the limit checked below.
  for (let count = 0; count < 5000; count++) records = withOutput(records, line('1', `${count} ${'.'.repeat(200)}\n`))
  // A single piece can exceed the limit too; its last characters must survive, just before "the
  // end".
  records = withOutput(records, line('1', 'x'.repeat(10_000_000)))
  records = withOutput(records, line('1', 'the end'))
  expect(records[0]?.isCut).toBe(true)
  expect(textOf(records[0])).toMatch(/xthe end$/)
  expect(textOf(records[0])?.length).toBeLessThan(200_000)
})

test('a run that has left the list stays for its own page until the next of its name', () => {
  const ended = withoutListed(withOutput(withStarted([], start('1')), line('1', 'first')), '1')
  expect(ended).toMatchObject([{ id: '1', isListed: false }])
  // "client" is another name, so the ended "server" run stays; the next "server" run replaces it.
  expect(withStarted(ended, start('2', 'client')).map(({ id }) => id)).toEqual(['1', '2'])
  expect(withStarted(ended, start('2')).map(({ id }) => id)).toEqual(['2'])
})
