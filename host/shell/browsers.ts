import { accessSync, constants } from 'node:fs'
import { posix, win32 } from 'node:path'

/** Names a browser's program file for people who keep theirs elsewhere. */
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

type Environment = Readonly<Record<string, string | undefined>>

function windowsPlaces(env: Environment): string[] {
  const folders = WINDOWS_FOLDERS.flatMap(name => env[name] ?? [])
  return WINDOWS_PROGRAMS.flatMap(program => folders.map(folder => win32.join(folder, program)))
}

function placesOnPath(env: Environment): string[] {
  const folders = (env.PATH ?? '').split(':').filter(folder => folder !== '')
  return NAMES_ON_PATH.flatMap(name => folders.map(folder => posix.join(folder, name)))
}

function usualPlaces(platform: NodeJS.Platform, env: Environment): string[] {
  if (platform === 'win32') return windowsPlaces(env)
  return platform === 'darwin' ? [...MAC_PROGRAMS, ...placesOnPath(env)] : placesOnPath(env)
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** The Chromium-family browsers of this machine, the preferred one first. */
export function findBrowsers(
  platform = process.platform,
  env: Environment = process.env,
  exists = isProgram,
): string[] {
  const chosen = env[BROWSER_SETTING]
  const places = chosen ? [chosen] : usualPlaces(platform, env)
  return [...new Set(places)].filter(exists)
}

/** What to tell somebody who has none. */
export function missingBrowserAdvice(platform = process.platform, env: Environment = process.env): string {
  const chosen = env[BROWSER_SETTING]
  if (chosen) return `${BROWSER_SETTING} names no program: ${chosen}`
  if (platform === 'linux')
    return 'Tessmark needs Chromium, Chrome or Edge. On Debian or Ubuntu: apt-get install chromium'
  return `Tessmark needs Edge, Chrome or Chromium. Install one of them, or name its program file in ${BROWSER_SETTING}.`
}
