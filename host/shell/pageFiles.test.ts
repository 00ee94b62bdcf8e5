/*
 * Reads files through both readers from a temporary folder, which holds a page build and a folder
 * of taken definitions side by side and is removed at the end. Checks which addresses give a file,
 * a 404 or undefined.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { readPageFile, readTakenFile } from './pageFiles.ts'

const folder = mkdtempSync(join(tmpdir(), 'tessmark-files-'))
const build = join(folder, 'dist')
const taken = join(folder, 'taken')
mkdirSync(build)
mkdirSync(join(taken, 'data/powers'), { recursive: true })
writeFileSync(join(build, 'index.html'), 'page')
// Lies just outside the build, so a path that got out would find a real file and not give 404 by
// chance.
writeFileSync(join(folder, 'secret.txt'), 'secret')
writeFileSync(join(taken, 'data/powers/A.powers'), 'Power A')
writeFileSync(join(taken, 'data/powers/index.html'), '<script>')
afterAll(() => rmSync(folder, { recursive: true }))

// An encoded slash survives the parsing of the address and becomes a step upwards only when
// decoded. A lone % can't be decoded, and that error gives 404 too.
test.each([
  ['', 200, 'page'],
  ['index.html?v=1', 200, 'page'],
  ['missing.js', 404, ''],
  ['..%2fsecret.txt', 404, ''],
  ['%2e%2e/secret.txt', 404, ''],
  ['%', 404, ''],
])('"%s" answers %i', async (path, status, text) => {
  const response = await readPageFile(build, `https://tessmark.localhost/${path}`)
  expect([response.status, Buffer.from(response.body).toString()]).toEqual([status, text])
})

// Once a folder was taken, a file missing from it gives 404; undefined is for folders that weren't
// taken and paths outside the definitions.
test.each([
  ['data/powers/A.powers', [200, 'Power A']],
  ['data/powers/index.html', [200, '<script>']],
  ['data/powers/Shipped.powers', [404, '']],
  ['data/powers/..%2f..%2fsecret.txt', [404, '']],
  ['data/others/A.powers', undefined],
  ['list.json', undefined],
  ['../dist/index.html', undefined],
])('of the definitions that were taken, "%s" is answered with %j, as text', async (path, expected) => {
  const response = await readTakenFile(taken, `https://tessmark.localhost/src/reference-data/${path}`)
  expect(response && [response.status, Buffer.from(response.body).toString()]).toEqual(expected)
  if (response) expect(response.type).toMatch(/^text\/plain/)
})
