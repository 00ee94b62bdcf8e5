/** A folder as a batch file names it: the interpreter takes two percent signs for one. */
export const toBatchText = (folder: string): string => folder.replaceAll('%', '%%')
export const fromBatchText = (text: string): string => text.replaceAll('%%', '%')

const ASCII = /^[\x20-\x7E]*$/

/**
 * The interpreter reads a batch file in the code page of its console. Lines that this would garble are read as UTF-8,
 * and whoever has called the file goes on in the code page from before.
 */
export const readAsWritten = (lines: readonly string[]): readonly string[] =>
  lines.every(line => ASCII.test(line))
    ? lines
    : [
        `for /f "tokens=2 delims=:." %%a in ('chcp') do set "TM_CODE_PAGE=%%a"`,
        'chcp 65001 >nul',
        ...lines,
        'chcp %TM_CODE_PAGE% >nul',
        'set "TM_CODE_PAGE="',
      ]
