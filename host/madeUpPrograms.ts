import { writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** Adds a program that runs a script of ours. Windows can't start such a file. */
export function addProgram(folder: string, name: string, script: string): string {
  const program = join(folder, name)
  writeFileSync(program, `#!${process.execPath}\n${script}\n`, { mode: 0o755 })
  return program
}

/** Adds a batch file that starts a script beside it, with its own arguments. */
export function addBatchFile(path: string, script: string): void {
  writeFileSync(path, `@"${process.execPath}" "%~dpn0.mjs" %*\r\n`)
  writeFileSync(path.replace(/\.bat$/i, '.mjs'), script)
}

/**
 * Stands in for Windows' interpreter. Like the real one with `/s`, it removes the outermost quotes of its command, and
 * then runs the script beside the batch file.
 */
const INTERPRETER = `
const [, , d, s, c, command] = process.argv
if (d + s + c !== '/d/s/c') process.exit(99)
const [batch, ...args] = command.slice(1, -1).match(/"[^"]*"|[^\\s"]+/g).map(word => word.replaceAll('"', ''))
process.argv.splice(1, 5, batch, ...args)
import(require('node:url').pathToFileURL(batch.replace(/\\.bat$/i, '.mjs')))`

/** A PATH with which batch files run. Windows uses its own interpreter; other systems get the made-up one. */
export function pathWithInterpreter(folder: string): string {
  const path = process.env.PATH ?? ''
  if (process.platform === 'win32') return path
  addProgram(folder, 'cmd.exe', INTERPRETER)
  return `${folder}${delimiter}${path}`
}
