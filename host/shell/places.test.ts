/*
 * Checks where user data and the browser's profile go on Windows, macOS and Linux, with platform
 * and environment passed in, so that the paths don't follow the machine running the tests.
 */
import { expect, test } from 'vitest'
import { browserFolder, userDataFolder } from './places.ts'

test.each([
  ['win32', { APPDATA: 'C:\\Users\\me\\AppData\\Roaming' }, 'C:\\Users\\me\\AppData\\Roaming\\Tessmark'],
  ['darwin', {}, '/home/me/Library/Application Support/Tessmark'],
  ['linux', {}, '/home/me/.config/Tessmark'],
  ['linux', { XDG_CONFIG_HOME: '/data' }, '/data/Tessmark'],
  ['linux', { TESSMARK_USER_DATA: '/mine' }, '/mine'],
] as const)('on %s with %o', (platform, env, expected) => {
  expect(userDataFolder(false, platform, env, '/home/me')).toBe(expected)
})

test("a snap's profile lies where it may write, one for each user-data folder", () => {
  expect(browserFolder('/home/me/.config/Tessmark', false, '', 'linux')).toBe('/home/me/.config/Tessmark/browser')
  const places = ['/home/me/.config/Tessmark', '/mine'].map(folder => browserFolder(folder, true, '/home/me', 'linux'))
  // A snap can't write below the hidden `.config`, so the last part is made from a hash of the
  // folder and has neither dot nor slash.
  for (const place of places) expect(place).toMatch(/^\/home\/me\/snap\/chromium\/common\/[^./]+$/)
  expect(new Set(places).size).toBe(2)
})

test("on Windows the browser's profile does not travel with the user", () => {
  const env = { APPDATA: 'C:\\Users\\me\\AppData\\Roaming', LOCALAPPDATA: 'C:\\Users\\me\\AppData\\Local' }
  const place = (folder: string) => browserFolder(folder, false, '', 'win32', env)
  expect(place(userDataFolder(false, 'win32', env))).toBe('C:\\Users\\me\\AppData\\Local\\Tessmark\\browser')
  // This folder isn't below APPDATA, so it counts as local already and stays on its drive.
  expect(place('D:\\mine')).toBe('D:\\mine\\browser')
})
