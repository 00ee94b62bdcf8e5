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

export const hasDisplay = (platform = process.platform, env: Environment = process.env): boolean =>
  platform === 'win32' || platform === 'darwin' || Boolean(env.DISPLAY || env.WAYLAND_DISPLAY)
