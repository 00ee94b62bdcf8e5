/*
 * Checks that percent signs are doubled while plain ASCII lines stay as they are, and that a
 * single accented line puts the whole batch, plain lines included, inside the switch of code page.
 */
import { expect, test } from 'vitest'
import { readAsWritten, toBatchText } from './batchFile.ts'

test('a batch file names a folder with a percent sign, and one with an accent in UTF-8', () => {
  const plain = [`set "CLIENT=${toBatchText('C:\\100% %TEMP%')}"`]
  expect(readAsWritten(plain)).toEqual(['set "CLIENT=C:\\100%% %%TEMP%%"'])
  expect(readAsWritten([...plain, 'set "SERVER=C:\\Users\\José"'])).toEqual([
    `for /f "tokens=2 delims=:." %%a in ('chcp') do set "TM_CODE_PAGE=%%a"`,
    'chcp 65001 >nul',
    ...plain,
    'set "SERVER=C:\\Users\\José"',
    'chcp %TM_CODE_PAGE% >nul',
    'set "TM_CODE_PAGE="',
  ])
})
