import { expect, test } from 'vitest'
import { readCommandLine } from './binnerCommand.ts'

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
