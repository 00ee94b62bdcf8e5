import { localStore } from '#ui/data/localStore.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { parseJsonList } from '#ui/records/parseJson.ts'

export const RECENT_PROFILES_KEY = 'tm_server_content_profiles'
export const MAX_RECENT_PROFILES = 10

export interface RecentProfileEntry {
  folderPath: string
  name: string
  lastUsedAt: string
}

const readList = (): readonly unknown[] => parseJsonList(localStore.read(RECENT_PROFILES_KEY)) ?? []

/** The profiles that were used last, the latest first. */
export const getRecentProfiles = (): RecentProfileEntry[] =>
  readList()
    .map(fieldsOf)
    .map(({ folderPath, name, lastUsedAt }) => ({
      folderPath: textOf(folderPath),
      name: textOf(name),
      lastUsedAt: textOf(lastUsedAt),
    }))
    .filter(({ folderPath }) => folderPath !== '')

export const getLastProfileFolder = (): string => getRecentProfiles()[0]?.folderPath ?? ''

const without = (folderPath: string) => getRecentProfiles().filter(entry => entry.folderPath !== folderPath)

/** If the store is full, the list isn't saved. That loses none of the user's work. */
const writeList = (entries: readonly RecentProfileEntry[]) =>
  localStore.tryWrite(RECENT_PROFILES_KEY, JSON.stringify(entries))

export function rememberRecentProfile(folder: string, name = ''): void {
  const folderPath = folder.trim()
  if (!folderPath) return
  const entry = { folderPath, name, lastUsedAt: new Date().toISOString() }
  writeList([entry, ...without(folderPath)].slice(0, MAX_RECENT_PROFILES))
}

/** Takes a folder off the list. The folder itself stays as it is. */
export const forgetRecentProfile = (folder: string): void => void writeList(without(folder.trim()))
