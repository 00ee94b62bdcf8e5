/*
 * Checks how stored preferences are read back, with a map in place of the browser's storage. Each
 * reader must turn any text that it doesn't know into its default. The later tests cover a page
 * that has no storage at all, and the writing and announcing of developer mode.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readDeveloperMode, writeDeveloperMode } from '../developerMode.tsx'
import { getNavigationMode, setNavigationMode } from '../navigationMode.ts'
import { getDarkMode, getEmbersEnabled, getSplashSound } from './preferences.ts'
import { getStoredTheme } from './themes.ts'

const stored = new Map<string, string>()

// Stubs the storage anew before each test, so that the test that takes it away doesn't affect the
// next one.
beforeEach(() => {
  stored.clear()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
  })
})

// Each row has a key, its stored text, the reader and the expected result. "constructor" is there
// because every object inherits that name: a theme lookup that accepted inherited names would take
// it for a theme.
test.each([
  ['app-theme', 'villain-red', getStoredTheme, 'villain-red'],
  ['app-theme', 'Villain Red', getStoredTheme, 'heroic-blue'],
  ['app-theme', 'constructor', getStoredTheme, 'heroic-blue'],
  ['tm-navigation-mode', 'button', getNavigationMode, 'button'],
  ['tm-navigation-mode', 'BUTTON', getNavigationMode, 'panel'],
  ['app-darkMode', 'false', getDarkMode, false],
  ['app-darkMode', 'light', getDarkMode, true],
  ['app-background-embers', 'false', getEmbersEnabled, false],
  ['app-background-embers', '0', getEmbersEnabled, true],
  ['app-splash-hammer-sound', 'false', getSplashSound, false],
  ['app-splash-hammer-sound', '', getSplashSound, true],
  ['tm-developer-mode', 'true', readDeveloperMode, true],
  ['tm-developer-mode', 'TRUE', readDeveloperMode, false],
])('%s holding "%s"', (key, text, read, expected) => {
  stored.set(key, text)
  expect(read()).toBe(expected)
})

test('a page without storage has its defaults, and can still be changed', () => {
  vi.stubGlobal('localStorage', undefined)
  expect([getStoredTheme(), getNavigationMode(), getDarkMode(), readDeveloperMode()]).toEqual([
    'heroic-blue',
    'panel',
    true,
    false,
  ])
  expect(setNavigationMode('button')).toBe('button')
})

test('developer mode is stored and announced as on or off, whatever it was given', () => {
  // Type and detail are pushed side by side, so one event gives two entries.
  const announced: unknown[] = []
  vi.stubGlobal('dispatchEvent', (event: CustomEvent) => announced.push(event.type, event.detail))
  expect(writeDeveloperMode('off')).toBe(true)
  expect(stored.get('tm-developer-mode')).toBe('true')
  expect(announced).toEqual(['tm:developer-mode-changed', { enabled: true }])
})
