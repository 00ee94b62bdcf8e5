import { createHash } from 'node:crypto'
import { accessSync, constants, mkdirSync } from 'node:fs'
import { homedir } from 'node:os'
import { posix, win32 } from 'node:path'

type Environment = Readonly<Record<string, string | undefined>>

/** A folder for tests and for people who keep theirs elsewhere. */
const USER_DATA_SETTING = 'TESSMARK_USER_DATA'

/** Development keeps to itself: its page has another origin, and would find and overwrite nobody's records. */
const folderName = (development: boolean) => (development ? 'Tessmark Development' : 'Tessmark')

export function userDataFolder(
  development: boolean,
  platform = process.platform,
  env: Environment = process.env,
  home = homedir(),
): string {
  const name = folderName(development)
  const chosen = env[USER_DATA_SETTING]
  if (chosen) return platform === 'win32' ? win32.resolve(chosen) : posix.resolve(chosen)
  if (platform === 'win32') return win32.join(env.APPDATA ?? win32.join(home, 'AppData', 'Roaming'), name)
  if (platform === 'darwin') return posix.join(home, 'Library', 'Application Support', name)
  return posix.join(env.XDG_CONFIG_HOME || posix.join(home, '.config'), name)
}

/** Makes sure that the program can keep its data there. Throws, in words for the user, when it can't. */
export function makeUserDataFolder(folder: string): void {
  try {
    // Some systems let everybody read what is in a home folder.
    mkdirSync(folder, { recursive: true, mode: 0o700 })
    accessSync(folder, constants.W_OK)
  } catch (cause) {
    throw new Error(
      `Tessmark can't write to the folder for its data, ${folder}. Make it yours, or name another one in ${USER_DATA_SETTING}.`,
      { cause },
    )
  }
}

/** A short name that tells one user-data folder from another, where its path can't stand. */
export const nameOfFolder = (userDataFolder: string): string =>
  createHash('sha256').update(userDataFolder).digest('hex').slice(0, 16)

/** Windows may carry the folder for programs' data from machine to machine. A browser's profile is too much for that. */
function localFolder(userDataFolder: string, { APPDATA, LOCALAPPDATA }: Environment): string {
  const isRoaming = APPDATA && LOCALAPPDATA && userDataFolder.startsWith(`${APPDATA}\\`)
  return isRoaming ? win32.join(LOCALAPPDATA, userDataFolder.slice(APPDATA.length)) : userDataFolder
}

/** The browser's own folder. A snap may write below its own one in the home folder, and in no hidden one. */
export function browserFolder(
  userDataFolder: string,
  isSnap: boolean,
  home = homedir(),
  platform = process.platform,
  env: Environment = process.env,
): string {
  if (platform === 'win32') return win32.join(localFolder(userDataFolder, env), 'browser')
  return isSnap
    ? posix.join(home, 'snap', 'chromium', 'common', `tessmark-${nameOfFolder(userDataFolder)}`)
    : posix.join(userDataFolder, 'browser')
}

export const hasDisplay = (platform = process.platform, env: Environment = process.env): boolean =>
  platform === 'win32' || platform === 'darwin' || Boolean(env.DISPLAY || env.WAYLAND_DISPLAY)
