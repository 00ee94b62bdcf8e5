import type { StagingMode } from './stagingPlan.ts'

/** The characters that PowerShell reads as a single quote: the plain one and the typographic ones. */
const SINGLE_QUOTES = /['\u2018-\u201b]/g

const literal = (path: string) => `'${path.replace(SINGLE_QUOTES, '$&$&')}'`

const COMMANDS = { copy: 'Copy-Item', move: 'Move-Item' }

interface Roots {
  source: string
  destination: string
}

/** Returns a PowerShell script that stages the same files, a line for each. It creates no folders. */
export function buildStagingScript(
  files: readonly { relativePath: string }[],
  { source, destination }: Roots,
  mode: StagingMode,
): string {
  const line = (relativePath: string) => {
    const below = (root: string) => literal(`${root}\\${relativePath.replaceAll('/', '\\')}`)
    return `${COMMANDS[mode]} -LiteralPath ${below(source)} -Destination ${below(destination)} -Force`
  }
  return files.map(({ relativePath }) => line(relativePath)).join('\n')
}
