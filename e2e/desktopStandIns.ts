import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** Takes off the outermost quotes and runs the rest, as the interpreter of Windows does. */
const INTERPRETER = `command=\${4#\\"}
eval "exec \${command%\\"}"`

/** Programs of the desktop that the host calls, replaced by scripts that note what they were asked. */
export function makeDesktopStandIns(folder: string) {
  const bin = join(folder, 'bin')
  const opened = join(folder, 'opened.txt')
  const choice = join(folder, 'choice.txt')
  mkdirSync(bin, { recursive: true })

  const addProgram = (name: string, script: string) =>
    writeFileSync(join(bin, name), `#!/bin/sh\n${script}\n`, { mode: 0o755 })
  addProgram('xdg-open', `printf '%s\\n' "$1" >> '${opened}'`)
  addProgram('cmd.exe', INTERPRETER)
  addProgram('zenity', `cat '${choice}' 2>/dev/null`)

  return {
    path: `${bin}${delimiter}${process.env.PATH}`,
    /** Links, files and folders that the program handed to the system's opener, in order. */
    opened: () => (existsSync(opened) ? readFileSync(opened, 'utf8').trimEnd().split('\n') : []),
    /** What the next folder or file dialogs answer; null cancels them. */
    choose(path: string | null) {
      if (path === null) rmSync(choice, { force: true })
      else writeFileSync(choice, path)
    },
  }
}
