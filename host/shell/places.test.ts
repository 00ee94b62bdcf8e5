import { expect, test } from 'vitest'
import { userDataFolder } from './places.ts'

test.each([
  ['win32', { APPDATA: 'C:\\Users\\me\\AppData\\Roaming' }, 'C:\\Users\\me\\AppData\\Roaming\\Tessmark'],
  ['darwin', {}, '/home/me/Library/Application Support/Tessmark'],
  ['linux', {}, '/home/me/.config/Tessmark'],
  ['linux', { XDG_CONFIG_HOME: '/data' }, '/data/Tessmark'],
  ['linux', { TESSMARK_USER_DATA: '/mine' }, '/mine'],
] as const)('on %s with %o', (platform, env, expected) => {
  expect(userDataFolder(false, platform, env, '/home/me')).toBe(expected)
})
