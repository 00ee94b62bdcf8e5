import { createHash } from 'node:crypto'
import { accessSync, constants, mkdirSync } from 'node:fs'
import { homedir } from 'node:os'
import { join, posix, win32 } from 'node:path'

type Environment = Readonly<Record<string, string | undefined>>

/** The environment variable that names another folder, for tests and for people who keep their data elsewhere. */
const USER_DATA_SETTING = 'TESSMARK_USER_DATA'

/**
 * Development has a folder of its own. Its page has another origin, so it wouldn't find the user's records, but would
 * overwrite the copy of them.
 */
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

/** A short name for a user-data folder, for places where its path can't be used. */
export const nameOfFolder = (userDataFolder: string): string =>
  createHash('sha256').update(userDataFolder).digest('hex').slice(0, 16)

/**
 * A folder that stays on this machine. Windows may copy the usual one from machine to machine, and a browser's profile
 * is too large for that.
 */
function localFolder(userDataFolder: string, { APPDATA, LOCALAPPDATA }: Environment): string {
  const isRoaming = APPDATA && LOCALAPPDATA && userDataFolder.startsWith(`${APPDATA}\\`)
  return isRoaming ? win32.join(LOCALAPPDATA, userDataFolder.slice(APPDATA.length)) : userDataFolder
}

/** The folder with what was taken of the user's own server. It may hold ten thousand files. */
export const definitionsFolder = (userDataFolder: string): string =>
  join(localFolder(userDataFolder, process.env), 'definitions')

/**
 * The folder of the browser's profile. A snap can't write to hidden folders, only below its own one in the home folder.
 */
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
