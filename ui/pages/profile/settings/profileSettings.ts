/*
 * Describes the fields of the settings form and converts between its state and what is stored. The
 * two sets of rows edit the profile, and withEdits merges the result into the stored one and
 * renews its date. The switches edit the preferences, which readPreferences and savePreferences
 * carry between the storage and a typed object. These two must agree on the keys and on the texts
 * 'true' and 'false'.
 */
import { type LocalUserProfile, USER_ROLES } from '#ui/data/localProfile.ts'
import { localStore } from '#ui/data/localStore.ts'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { announceTheme, getStoredTheme, THEME_KEY, type ThemeId } from '#ui/kit/look/themes.ts'

/** Fields of the profile that the user has changed but not saved yet. */
export type ProfileEdits = Partial<LocalUserProfile>

export const PROFILE_ROWS: FormRows<ProfileEdits> = [
  {
    control: 'text',
    field: 'display_name',
    label: 'Display Name',
    // `||` rather than `??`, so an empty full name also gives way to the general hint.
    placeholder: ({ full_name: fullName }) => fullName || 'Enter your display name',
    note: 'This name will be shown on your profile',
  },
  {
    control: 'text',
    field: 'favorite_games',
    label: 'Favorite Games',
    placeholder: 'City of Heroes, Guild Wars 2, etc.',
  },
  { control: 'lines', field: 'bio', label: 'Bio', placeholder: 'Tell others about yourself...' },
  { control: 'text', field: 'location', label: 'Location', placeholder: 'City, Country' },
  { control: 'text', field: 'website', label: 'Website', placeholder: 'https://example.com' },
]

/**
 * Clearing the e-mail field doesn't remove the address: withEdits trims '  ' to '', which is
 * falsy, and falls back to the stored one.
 */
export const ACCOUNT_ROWS: FormRows<ProfileEdits> = [
  {
    control: 'text',
    field: 'email',
    label: 'Email',
    placeholder: 'you@example.com',
    note: 'Shown on your profile card. Stored locally only.',
  },
  {
    control: 'choice',
    field: 'role',
    label: 'Role',
    options: USER_ROLES,
    placeholder: 'Choose your role',
    note: 'Displayed as a badge next to your name.',
  },
]

/** Returns the stored profile with the edits. An empty e-mail address leaves the old one. */
export const withEdits = (stored: LocalUserProfile, edits: ProfileEdits): LocalUserProfile => ({
  ...stored,
  ...edits,
  email: edits.email?.trim() || stored.email,
  updated_date: new Date().toISOString(),
})

/** Settings that are not part of the stored profile. Each has its own key in the storage. */
export interface ProfilePreferences {
  preferredTheme: ThemeId
  /**
   * On unless the storage says 'false'.
   */
  enableNotifications: boolean
  /**
   * Off unless the storage says 'true'.
   */
  emailNotifications: boolean
  activityTracking: boolean
}

/**
 * `as const` keeps each field name as a literal type. The form needs that to read
 * `preferences[field]` as a boolean.
 */
export const NOTIFICATION_SWITCHES = [
  {
    field: 'enableNotifications',
    title: 'Enable Notifications',
    text: 'Receive alerts about changes to shared content',
  },
  { field: 'emailNotifications', title: 'Email Notifications', text: 'Get email updates for important events' },
  { field: 'activityTracking', title: 'Activity Tracking', text: 'Allow activity logging for audit trails' },
] as const

/**
 * The comparison sets the default for a key that was never written: `!== 'false'` makes it true,
 * and `=== 'true'` makes it false. With an empty storage, notifications are therefore on and
 * e-mails off. A new switch has to pick the side that fits its default.
 */
export const readPreferences = (): ProfilePreferences => ({
  preferredTheme: getStoredTheme(),
  enableNotifications: localStore.read('enable-notifications') !== 'false',
  emailNotifications: localStore.read('email-notifications') === 'true',
  activityTracking: localStore.read('activity-tracking') !== 'false',
})

/** Stores the preferences, and applies the theme to the whole window. */
export function savePreferences(preferences: ProfilePreferences): void {
  const { preferredTheme, enableNotifications, emailNotifications, activityTracking } = preferences
  // Booleans are stored as text: String(false) gives 'false', which is what readPreferences
  // compares with.
  localStore.writeAll(
    new Map([
      [THEME_KEY, preferredTheme],
      ['enable-notifications', String(enableNotifications)],
      ['email-notifications', String(emailNotifications)],
      ['activity-tracking', String(activityTracking)],
    ]),
  )
  // Comes after the write, so a listener that reads the stored theme finds the new one. If the
  // write throws, no theme is announced.
  announceTheme(preferredTheme)
}
