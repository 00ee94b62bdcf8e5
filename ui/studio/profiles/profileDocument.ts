import { fieldsOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'

export const PROFILE_SCHEMA_VERSION = 1

/** The content of `profile.json`. A profile stands for one server and its changes to the game's own content. */
export interface ServerContentProfile {
  schemaVersion: number
  name: string
  description: string
  createdAt: string
  updatedAt: string
  /** The version of the game's data that the changes were made for. */
  dataVersion: string
}

/** What the user can edit about a profile. */
export type ProfileDetails = Pick<ServerContentProfile, 'name' | 'description' | 'dataVersion'>

/** Removes blanks around what was typed. */
export const trimDetails = ({ name, description, dataVersion }: ProfileDetails): ProfileDetails => ({
  name: name.trim(),
  description: description.trim(),
  dataVersion: dataVersion.trim(),
})

export const NO_PROFILE_NAME = 'Profile name is required.'

export function createProfileDocument(
  { name, description = '', dataVersion = '' }: Pick<ProfileDetails, 'name'> & Partial<ProfileDetails>,
  now = new Date().toISOString(),
): ServerContentProfile {
  if (!name.trim()) throw new Error(NO_PROFILE_NAME)
  return {
    schemaVersion: PROFILE_SCHEMA_VERSION,
    name: name.trim(),
    description,
    createdAt: now,
    updatedAt: now,
    dataVersion,
  }
}

/** The format version of a stored file, 1 if it has none. */
export const schemaVersionOf = (value: unknown): number => toNumberOr(value, 0) || 1

/** Reads the content of `profile.json`. Returns undefined if it isn't a profile. */
export function normalizeProfileDocument(value: unknown): ServerContentProfile | undefined {
  const { schemaVersion, name, description, createdAt, updatedAt, dataVersion } = fieldsOf(value)
  if (!textOf(name)) return undefined
  return {
    schemaVersion: schemaVersionOf(schemaVersion),
    name: textOf(name),
    description: textOf(description),
    createdAt: textOf(createdAt),
    updatedAt: textOf(updatedAt),
    dataVersion: textOf(dataVersion),
  }
}
