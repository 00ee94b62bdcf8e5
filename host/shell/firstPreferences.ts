import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'

/** The browser's report of a finished download would lie over the page, which says the same. Its button stays. */
const FIRST_PREFERENCES = { download_bubble: { partial_view_enabled: false } }

/** What the browser finds in a new profile. From then on it keeps the file itself. */
export async function writeFirstPreferences(profileFolder: string): Promise<void> {
  const folder = join(profileFolder, 'Default')
  await mkdir(folder, { recursive: true })
  await writeFile(join(folder, 'Preferences'), JSON.stringify(FIRST_PREFERENCES), { flag: 'wx' }).catch(() => undefined)
}
