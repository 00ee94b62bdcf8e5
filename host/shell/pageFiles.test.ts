import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { readPageFile } from './pageFiles.ts'

const folder = mkdtempSync(join(tmpdir(), 'tessmark-files-'))
const build = join(folder, 'dist')
mkdirSync(build)
writeFileSync(join(build, 'index.html'), 'page')
writeFileSync(join(folder, 'secret.txt'), 'secret')
afterAll(() => rmSync(folder, { recursive: true }))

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
