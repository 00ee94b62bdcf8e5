import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

/** Turns off the popup about a finished download: it would cover the page, which says the same. Its button stays. */
const FIRST_PREFERENCES = { download_bubble: { partial_view_enabled: false } }

/** Writes the preferences of a new profile. From then on the browser keeps the file itself. */
export function writeFirstPreferences(profileFolder: string): void {
  const folder = join(profileFolder, 'Default')
  const file = join(folder, 'Preferences')
  if (existsSync(file)) return
  mkdirSync(folder, { recursive: true, mode: 0o700 })
  writeFileSync(file, JSON.stringify(FIRST_PREFERENCES))
}
