/*
 * Checks that whatever is stored under the profile's key is read as a complete profile, that a
 * save replaces everything or fails as a whole, and how names and roles are worded. A map takes
 * the place of the browser's storage and is emptied before each test.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import {
  DEFAULT_LOCAL_USER,
  getCreatorDisplayName,
  getCreatorFirstName,
  getLocalUserProfile,
  getUserRoleLabel,
  saveLocalUserProfile,
} from './localProfile.ts'

const KEY = 'tm_local_user_profile_v1'
const stored = new Map<string, string>()

beforeEach(() => {
  stored.clear()
  // `localStore` looks up the global at each call, so a stub set after the import still takes
  // effect.
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => {
      if (text.length > 5_000) throw new DOMException('full', 'QuotaExceededError')
      stored.set(key, text)
    },
  })
})

describe('the stored profile', () => {
  test.each([
    ['nothing stored', undefined, {}],
    ['text that does not parse', '{"bio":', {}],
    ['a value that is no record', '[1]', {}],
    ['a foreign identity', '{"id":"root","isLocal":false,"is_local":false,"bio":"Smith"}', { bio: 'Smith' }],
    ['fields of the wrong kind', '{"bio":7,"profile_image":{},"location":"Oslo"}', { location: 'Oslo' }],
  ])('%s', (_, text, differs) => {
    if (text !== undefined) stored.set(KEY, text)
    // The foreign identity loses its `id` and both flags, which are not read from storage, but
    // keeps its `bio`.
    expect(getLocalUserProfile()).toEqual({ ...DEFAULT_LOCAL_USER, ...differs })
  })

  test('a save replaces the whole profile', () => {
    saveLocalUserProfile({ bio: 'Smith', website: 'https://forge.example' })
    saveLocalUserProfile({ website: 'https://anvil.example' })
    expect(getLocalUserProfile()).toEqual({ ...DEFAULT_LOCAL_USER, website: 'https://anvil.example' })
  })

  test('a refused save throws and leaves the stored profile as it was', () => {
    saveLocalUserProfile({ bio: 'Smith' })
    expect(() => saveLocalUserProfile({ banner_image: 'x'.repeat(6_000) })).toThrow('Storage is full.')
    expect(getLocalUserProfile().bio).toBe('Smith')
  })
})

// The third row falls through twice: the display name is blank once trimmed, and the default full
// name is recognised in capitals too.
test.each([
  [null, 'Creator', 'Creator'],
  [{ display_name: '  Night Warden ' }, 'Night Warden', 'Night'],
  [{ display_name: ' ', full_name: 'LOCAL USER' }, 'Creator', 'Creator'],
  [{ full_name: 'Warden' }, 'Warden', 'Warden'],
])('%j is shown as %s and greeted as %s', (user, displayName, firstName) => {
  expect(getCreatorDisplayName(user)).toBe(displayName)
  expect(getCreatorFirstName(user)).toBe(firstName)
})

// `constructor` would be found on a plain object used as a lookup table; the search through the
// list misses it.
test.each([
  ['server-admin', 'Server Admin'],
  ['lead_tester', 'Lead Tester'],
  ['constructor', 'Constructor'],
  ['', 'Community Member'],
  [undefined, 'Community Member'],
])('the role %s is called %s', (role, label) => expect(getUserRoleLabel(role)).toBe(label))
