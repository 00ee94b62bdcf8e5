/*
 * Pins how a command line is split into words, filled in with folder names and, for batch files,
 * wrapped for `cmd.exe`.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { readCommandLine } from './binnerCommand.ts'

/**
 * The blanks and the `&` show that a filled-in folder stays within one argument.
 */
const names = { BINNED: 'C:\\Games & more\\binned' }

test.each([
  ['binner --fast  "a b"', { program: 'binner', args: ['--fast', 'a b'], verbatim: false }],
  [
    'binner --out="%BINNED%" %other%',
    { program: 'binner', args: [`--out=${names.BINNED}`, '%other%'], verbatim: false },
  ],
  [
    'bin.bat %binned%',
    { program: 'cmd.exe', args: ['/d', '/s', '/c', `""bin.bat" "${names.BINNED}""`], verbatim: true },
  ],
])('%s', (line, start) => {
  expect(readCommandLine(line, names, '/')).toEqual(start)
})

test("a batch file in the server's folder is found without its extension", () => {
  // `make.bat` has to exist on disk, since the extension is only found by trying `make`,
  // `make.exe` and then `make.bat` in this folder.
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-binner-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  writeFileSync(join(folder, 'make.bat'), '')
  const args = ['/d', '/s', '/c', `""${join(folder, 'make.bat')}" "all""`]
  expect(readCommandLine('make all', names, folder)).toEqual({ program: 'cmd.exe', args, verbatim: true })
})
