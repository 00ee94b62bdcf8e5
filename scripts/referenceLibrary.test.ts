/*
 * Builds the library anew in memory and compares it with the JSON files on disk, so a change to
 * the tree without a fresh library fails here.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { beforeAll, expect, test } from 'vitest'
import { buildLibrary, LIBRARY_FOLDER } from './referenceLibrary.ts'

const readMade = async (name: string): Promise<unknown> =>
  JSON.parse(await readFile(join(LIBRARY_FOLDER, name), 'utf8'))

let library: Awaited<ReturnType<typeof buildLibrary>>
beforeAll(async () => {
  library = await buildLibrary()
})

test('the library and the tree agree (else run: npm run reference-library)', async () => {
  // Only the written header carries a date, so any string will do for it.
  expect(await readMade('header.json')).toEqual({ ...library.header, generatedAt: expect.any(String) })
  expect(await readMade('entries.json')).toEqual(library.entries)
  expect(await readMade('starterExamples.json')).toEqual(library.starterExamples)
})

test('every workflow has an example that players can use, or is for other characters', () => {
  const found = library.starterExamples.filter(
    ({ isPlayerUsable, workflowType }) => isPlayerUsable || workflowType === 'npc',
  )
  // The set counts each workflow once, however many examples it has; a new workflow type changes
  // this number.
  expect(new Set(found.map(({ workflowType }) => workflowType)).size).toBe(7)
})
