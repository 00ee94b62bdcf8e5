import type { LocalUserProfile } from '#ui/data/localProfile.ts'
import { localStore } from '#ui/data/localStore.ts'
import { announceTheme, THEME_KEY, type ThemeId } from '#ui/kit/look/themes.ts'

/** The fields of the profile that are typed or chosen. */
export type ProfileSettingsForm = Pick<
  LocalUserProfile,
  'display_name' | 'bio' | 'favorite_games' | 'location' | 'website' | 'email' | 'role'
>

/** The stored profile with what was typed. An emptied e-mail address leaves the former one. */
export const withEdits = (stored: LocalUserProfile, edits: Partial<ProfileSettingsForm>): LocalUserProfile => ({
  ...stored,
  ...edits,
  email: edits.email?.trim() || stored.email,
  updated_date: new Date().toISOString(),
})

/** By the key under which each is stored. */
export const NOTIFICATION_SWITCHES = [
  {
    key: 'enable-notifications',
    title: 'Enable Notifications',
    text: 'Receive alerts about changes to shared content',
  },
  { key: 'email-notifications', title: 'Email Notifications', text: 'Get email updates for important events' },
  { key: 'activity-tracking', title: 'Activity Tracking', text: 'Allow activity logging for audit trails' },
] as const

export type Notifications = Readonly<Record<(typeof NOTIFICATION_SWITCHES)[number]['key'], boolean>>

export const readNotifications = (): Notifications => ({
  'enable-notifications': localStore.read('enable-notifications') !== 'false',
  'email-notifications': localStore.read('email-notifications') === 'true',
  'activity-tracking': localStore.read('activity-tracking') !== 'false',
})

/** Stores what is no part of the profile, and has the whole window wear the theme. */
export function savePreferences(theme: ThemeId, notifications: Notifications): void {
  const switches = Object.entries(notifications).map(([key, isOn]) => [key, String(isOn)] as const)
  localStore.writeAll(new Map([[THEME_KEY, theme], ...switches]))
  announceTheme(theme)
}
