import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { addProgram, pathWithInterpreter } from '#host/madeUpPrograms.ts'

const OPENED = 'opened.txt'
const CHOICE = 'choice.txt'

/** Answers the host in Windows' place. The program's folder has the user's data in it. */
export const WINDOWS_STAND_IN = `import { appendFileSync, existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
const { kind, target } = JSON.parse(process.argv[2])
const [opened, choice] = ['${OPENED}', '${CHOICE}'].map(name => join(process.env.TESSMARK_USER_DATA, '..', name))
if (kind === 'open') appendFileSync(opened, target + '\\n')
const isChosen = kind !== 'open' && existsSync(choice)
console.log(JSON.stringify({ text: kind === 'open' ? '' : isChosen ? readFileSync(choice, 'utf8') : null }))
`

/** Programs of the desktop that the host calls, replaced by scripts that note what they were asked. */
export function makeDesktopStandIns(folder: string) {
  const bin = join(folder, 'bin')
  const opened = join(folder, OPENED)
  const choice = join(folder, CHOICE)
  mkdirSync(bin, { recursive: true })
  addProgram(bin, 'xdg-open', `require('fs').appendFileSync(${JSON.stringify(opened)}, process.argv[2] + '\\n')`)
  addProgram(bin, 'zenity', `process.stdout.write(require('fs').readFileSync(${JSON.stringify(choice)}))`)

  return {
    path: pathWithInterpreter(bin),
    /** Links, files and folders that the program handed to the system's opener, in order. */
    opened: () => (existsSync(opened) ? readFileSync(opened, 'utf8').trimEnd().split('\n') : []),
    /** What the next folder or file dialogs answer; null cancels them. */
    choose(path: string | null) {
      if (path === null) rmSync(choice, { force: true })
      else writeFileSync(choice, path)
    },
  }
}
