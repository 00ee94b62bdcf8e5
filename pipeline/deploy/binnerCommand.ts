import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { orWhenMissing } from '#host/writeFile.ts'
import { ownCommandFile } from '../ownCommandFile.ts'
import type { Workspace } from '../workspace.ts'

/** The command that starts the binner; empty if the user has written none. */
export async function readBinnerCommand(): Promise<string> {
  const text = await orWhenMissing(readFile(ownCommandFile(), 'utf8'), '')
  const lines = text
    .replace(/^\uFEFF/, '')
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean)
  if (lines.length > 1) throw new Error(`${ownCommandFile()} must hold one line.`)
  return lines[0] ?? ''
}

/** The folders by the names that the server's batch files use for them. */
export function folderNames({ ouroRoot, binRoot, areas }: Workspace): Readonly<Record<string, string>> {
  return {
    OURO_ROOT: ouroRoot,
    BINROOT: binRoot,
    SERVERDATA: areas.serverdata,
    LOCALDATA: areas.localdata,
    BINNED: areas.binned,
    SERVER: areas.server,
    CLIENT: areas.client,
  }
}

/** The extensions that may be left out of a program's name. */
const EXTENSIONS = ['', '.exe', '.bat', '.cmd']

interface Start {
  program: string
  args: string[]
  /** Whether Node must not add quotes to the arguments, which `cmd.exe` would misread. */
  verbatim: boolean
}

/**
 * Reads a command line: splits it at blanks outside quotes, and only then fills in `%NAMES%`. No shell reads it, so the
 * name of a folder can't become a command.
 */
export function readCommandLine(line: string, names: Readonly<Record<string, string>>, folder: string): Start {
  const words = (line.match(/(?:"[^"]*"|[^\s"])+/g) ?? []).map(word =>
    word.replaceAll('"', '').replace(/%(\w+)%/g, (whole, name: string) => names[name.toUpperCase()] ?? whole),
  )
  const [first = '', ...args] = words
  const program = EXTENSIONS.map(extension => join(folder, first + extension)).find(path => existsSync(path)) ?? first
  if (!/\.(bat|cmd)$/i.test(program)) return { program, args, verbatim: false }
  const command = [program, ...args].map(word => `"${word}"`).join(' ')
  return { program: 'cmd.exe', args: ['/d', '/s', '/c', `"${command}"`], verbatim: true }
}
