/*
 * Keeps the local user's profile as one JSON text in the browser's storage and words names and
 * roles for display. Reading and saving both pass through `readProfile`, which fills gaps from the
 * defaults, so callers get a complete profile even when the stored text is missing or damaged.
 */
import { parseJson } from '#ui/records/parseJson.ts'
import { localStore } from './localStore.ts'

/** The person at this machine, as the pages show them. */
export interface LocalUserProfile {
  id: 'local-user'
  full_name: string
  email: string
  role: string
  isLocal: true
  is_local: true
  display_name: string
  bio: string
  favorite_games: string
  location: string
  website: string
  /** A data URL, like the banner. */
  profile_image: string | null
  banner_image: string | null
  updated_date?: string
}

const PROFILE_KEY = 'tm_local_user_profile_v1'

/**
 * `readProfile` copies these into a new object at each call. `getCreatorDisplayName` treats the
 * full name given here as no name at all, so the two must change together.
 */
export const DEFAULT_LOCAL_USER: Readonly<LocalUserProfile> = {
  id: 'local-user',
  full_name: 'Local User',
  email: 'local-user@tessmark.invalid',
  role: 'developer',
  isLocal: true,
  is_local: true,
  display_name: '',
  bio: '',
  favorite_games: '',
  location: '',
  website: '',
  profile_image: null,
  banner_image: null,
}

export const USER_ROLES: readonly { value: string; label: string }[] = [
  { value: 'developer', label: 'Developer' },
  { value: 'content-creator', label: 'Content Creator' },
  { value: 'server-admin', label: 'Server Admin' },
  { value: 'designer', label: 'Designer' },
  { value: 'playtester', label: 'Playtester' },
  { value: 'community-member', label: 'Community Member' },
]

export const getLocalUserProfile = () => readProfile(parseJson(localStore.read(PROFILE_KEY)))

/** Stores a whole profile: a field that it lacks goes back to its default. Throws when the storage refuses it. */
export function saveLocalUserProfile(profile: Partial<LocalUserProfile>): LocalUserProfile {
  // `profile` is not merged with what is stored: to change one field, pass the others too.
  const saved = readProfile(profile)
  localStore.write(PROFILE_KEY, JSON.stringify(saved))
  return saved
}

export function getUserRoleLabel(role: string | null | undefined): string {
  if (!role) return 'Community Member'
  const known = USER_ROLES.find(({ value }) => value === role)
  // A role outside the list gets its label from its own text: `lead_tester` becomes `lead tester`,
  // then `Lead Tester`.
  return known?.label ?? role.replace(/[-_]/g, ' ').replace(/(^|\s)\S/g, first => first.toUpperCase())
}

type Named = Partial<Pick<LocalUserProfile, 'display_name' | 'full_name'>>

export function getCreatorDisplayName(user: Named | null | undefined, fallback = 'Creator'): string {
  const displayName = user?.display_name?.trim()
  if (displayName) return displayName
  const fullName = user?.full_name?.trim()
  return fullName && fullName.toLowerCase() !== 'local user' ? fullName : fallback
}

/**
 * Cuts at the first white space, in a fallback too: `Night Warden` gives `Night`.
 */
export const getCreatorFirstName = (user: Named | null | undefined, fallback?: string) =>
  getCreatorDisplayName(user, fallback).replace(/\s.*$/s, '')

/**
 * `id` and the two flags come from the defaults whatever the value says. An empty picture text
 * becomes null.
 */
function readProfile(value: unknown): LocalUserProfile {
  const fields = new Map<string, unknown>(typeof value === 'object' && value !== null ? Object.entries(value) : [])
  const text = (name: string, otherwise: string) => {
    // Text that is present but empty counts, so an emptied `full_name` does not return to its
    // default.
    const field = fields.get(name)
    return typeof field === 'string' ? field : otherwise
  }
  const date = text('updated_date', '')
  return {
    ...DEFAULT_LOCAL_USER,
    full_name: text('full_name', DEFAULT_LOCAL_USER.full_name),
    email: text('email', DEFAULT_LOCAL_USER.email),
    role: text('role', DEFAULT_LOCAL_USER.role),
    display_name: text('display_name', ''),
    bio: text('bio', ''),
    favorite_games: text('favorite_games', ''),
    location: text('location', ''),
    website: text('website', ''),
    profile_image: text('profile_image', '') || null,
    banner_image: text('banner_image', '') || null,
    ...(date && { updated_date: date }),
  }
}
