import { accessSync, constants, readFileSync, realpathSync, statSync } from 'node:fs'
import { posix, win32 } from 'node:path'

/** The environment variable that names a browser's program file, for people who have theirs elsewhere. */
const BROWSER_SETTING = 'TESSMARK_BROWSER'

const WINDOWS_FOLDERS = ['PROGRAMFILES(X86)', 'PROGRAMFILES', 'LOCALAPPDATA']
const WINDOWS_PROGRAMS = ['Microsoft\\Edge\\Application\\msedge.exe', 'Google\\Chrome\\Application\\chrome.exe']

const MAC_PROGRAMS = ['Google Chrome', 'Microsoft Edge', 'Chromium'].map(
  name => `/Applications/${name}.app/Contents/MacOS/${name}`,
)

const NAMES_ON_PATH = [
  'chromium',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'microsoft-edge-stable',
  'chromium-browser',
]
/** Ubuntu's snaps. Not every shell has them on its PATH. */
const SNAP_FOLDER = '/snap/bin'
const LONGEST_WRAPPER = 10_000

type Environment = Readonly<Record<string, string | undefined>>

export interface Browser {
  program: string
  /** Whether it is installed as a snap, which can't use hidden folders: its profile needs a place of its own. */
  isSnap: boolean
}

/** What the choice of a browser needs to know of a program file. Two names may lead to the same file. */
export interface ProgramFile {
  realPath: string
  isSnap: boolean
}

function windowsPlaces(env: Environment): string[] {
  const folders = WINDOWS_FOLDERS.flatMap(name => env[name] ?? [])
  return WINDOWS_PROGRAMS.flatMap(program => folders.map(folder => win32.join(folder, program)))
}

function placesOnPath(env: Environment): string[] {
  const folders = [...(env.PATH ?? '').split(':').filter(folder => folder !== ''), SNAP_FOLDER]
  return NAMES_ON_PATH.flatMap(name => folders.map(folder => posix.join(folder, name)))
}

function usualPlaces(platform: NodeJS.Platform, env: Environment): string[] {
  if (platform === 'win32') return windowsPlaces(env)
  return platform === 'darwin' ? [...MAC_PROGRAMS, ...placesOnPath(env)] : placesOnPath(env)
}

/** Snaps are links to the program `snap`; Ubuntu's `chromium-browser` is a script that calls one. */
function leadsToSnap(path: string, realPath: string): boolean {
  if (path.startsWith('/snap/') || posix.basename(realPath) === 'snap') return true
  return statSync(realPath).size <= LONGEST_WRAPPER && readFileSync(realPath, 'latin1').includes(`${SNAP_FOLDER}/`)
}

function readProgramFile(path: string): ProgramFile | undefined {
  try {
    accessSync(path, constants.X_OK)
    const realPath = realpathSync(path)
    return { realPath, isSnap: leadsToSnap(path, realPath) }
  } catch {
    return undefined
  }
}

/** The Chromium-family browsers of this machine, the preferred one first. Snaps come last: they are slow and locked in. */
export function findBrowsers(
  platform = process.platform,
  env: Environment = process.env,
  read = readProgramFile,
): Browser[] {
  const chosen = env[BROWSER_SETTING]
  const found = new Map<string, Browser>()
  for (const program of chosen ? [chosen] : usualPlaces(platform, env)) {
    const file = read(program)
    if (!file) continue
    const { isSnap, realPath } = file
    const sameProgram = isSnap ? SNAP_FOLDER : realPath
    if (!found.has(sameProgram)) found.set(sameProgram, { program, isSnap })
  }
  return [...found.values()].toSorted((a, b) => Number(a.isSnap) - Number(b.isSnap))
}

/** The message for somebody who has no browser. */
export function missingBrowserAdvice(platform = process.platform, env: Environment = process.env): string {
  const chosen = env[BROWSER_SETTING]
  if (chosen) return `${BROWSER_SETTING} names no program: ${chosen}`
  if (platform === 'linux')
    return 'Tessmark needs Chromium, Chrome or Edge. Install one, on Debian with "sudo apt-get install chromium", on Ubuntu with "sudo snap install chromium".'
  return `Tessmark needs Edge, Chrome or Chromium. Install one of them, or name its program file in ${BROWSER_SETTING}.`
}
