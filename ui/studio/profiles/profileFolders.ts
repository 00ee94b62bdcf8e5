import { unwrapAnswer } from '#ui/data/unwrapAnswer.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { listChanges } from '../changes/changeStore.ts'
import {
  createProfileDocument,
  normalizeProfileDocument,
  type ProfileDetails,
  type ServerContentProfile,
} from './profileDocument.ts'
import {
  createProfileStorageAdapter,
  profileFolder,
  type ProfileStorageAdapter,
  requireServerContentBridge,
} from './profileStorage.ts'
import { forgetRecentProfile, rememberRecentProfile } from './recentProfiles.ts'

const PROFILE_FILE = 'profile.json'

export interface OpenedProfile {
  folderPath: string
  profile: ServerContentProfile
  changes: readonly ChangeRecord[]
}

/** Asks for a folder. Returns undefined if the user cancels. */
export async function chooseProfileFolder(defaultPath = ''): Promise<string | undefined> {
  const answer = await requireServerContentBridge().chooseFolder({ defaultPath })
  return unwrapAnswer(answer, 'Unable to open the folder picker.').folderPath ?? undefined
}

/** Stores a profile. If that works, it becomes the first of the recent profiles. */
async function storeProfile(storage: ProfileStorageAdapter, profile: ServerContentProfile) {
  await storage.writeJson(PROFILE_FILE, profile)
  rememberRecentProfile(storage.folderPath, profile.name)
  return profile
}

export async function createProfile(
  folderPath: string,
  details: Pick<ProfileDetails, 'name'> & Partial<ProfileDetails>,
): Promise<ServerContentProfile> {
  const storage = createProfileStorageAdapter(folderPath)
  const profile = createProfileDocument(details)
  // Otherwise the new profile would take over the changes of the old one.
  if ((await storage.readJson(PROFILE_FILE)) !== undefined)
    throw new Error('That folder already holds a profile. Open it, or choose another folder for the new one.')
  return storeProfile(storage, profile)
}

async function readProfile(storage: ProfileStorageAdapter): Promise<ServerContentProfile> {
  const profile = normalizeProfileDocument(await storage.readJson(PROFILE_FILE))
  if (profile) return profile
  throw new Error(`No Server Content Studio profile found in ${storage.folderPath} (missing or invalid profile.json).`)
}

export async function openProfile(folderPath: string): Promise<OpenedProfile> {
  const storage = createProfileStorageAdapter(folderPath)
  const profile = await readProfile(storage)
  const changes = await listChanges(storage)
  rememberRecentProfile(folderPath, profile.name)
  return { folderPath, profile, changes }
}

export async function updateProfile(
  folderPath: string,
  patch: Partial<ServerContentProfile>,
): Promise<ServerContentProfile> {
  const storage = createProfileStorageAdapter(folderPath)
  const before = await readProfile(storage)
  return storeProfile(storage, { ...before, ...patch, updatedAt: new Date().toISOString() })
}

/**
 * Deletes the files of a profile. The folder and everything else in it stay. Returns the `export` folder if it stays
 * too, because Tessmark has not made it.
 */
export async function removeProfile(folderPath: string): Promise<string | null> {
  const answer = await requireServerContentBridge().deleteProfile(profileFolder(folderPath))
  const { kept } = unwrapAnswer(answer, 'Unable to delete the profile.')
  forgetRecentProfile(folderPath)
  return kept
}
