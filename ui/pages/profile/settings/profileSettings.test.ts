/*
 * Saves preferences to a test storage and reads them back, checking both the values and the exact
 * keys and texts.
 */
import { expect, test, vi } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { readPreferences, savePreferences } from './profileSettings.ts'

test('each preference has a key of its own, and is there the next time', () => {
  vi.stubGlobal('dispatchEvent', vi.fn())
  const storage = openTestStorage()
  // Nothing has been saved at this point, so these are the defaults.
  const atFirst = readPreferences()
  expect(atFirst).toEqual({
    preferredTheme: 'heroic-blue',
    enableNotifications: true,
    emailNotifications: false,
    activityTracking: true,
  })

  // The e-mail and activity switches change in opposite directions, so mixing up their keys would
  // make the test fail.
  const changed = {
    ...atFirst,
    preferredTheme: 'dark-mode',
    emailNotifications: true,
    activityTracking: false,
  } as const
  savePreferences(changed)
  expect(readPreferences()).toEqual(changed)
  expect(storage.texts()).toEqual({
    'app-theme': 'dark-mode',
    'enable-notifications': 'true',
    'email-notifications': 'true',
    'activity-tracking': 'false',
  })
})
