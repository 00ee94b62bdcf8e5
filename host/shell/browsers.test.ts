import { expect, test } from 'vitest'
import { findBrowsers } from './browsers.ts'

const EVERYWHERE = () => true

test.each([
  [
    'Edge before Chrome on Windows, in the order of the folders',
    'win32',
    { 'PROGRAMFILES(X86)': 'C:\\P86', LOCALAPPDATA: 'C:\\L' },
    [
      'C:\\P86\\Microsoft\\Edge\\Application\\msedge.exe',
      'C:\\L\\Microsoft\\Edge\\Application\\msedge.exe',
      'C:\\P86\\Google\\Chrome\\Application\\chrome.exe',
      'C:\\L\\Google\\Chrome\\Application\\chrome.exe',
    ],
  ],
  ['only the chosen one', 'linux', { TESSMARK_BROWSER: '/opt/mine', PATH: '/usr/bin' }, ['/opt/mine']],
] as const)('%s', (_, platform, env, expected) => {
  expect(findBrowsers(platform, env, EVERYWHERE)).toEqual(expected)
})

test('on Linux the names are looked up on PATH, and what is not there is left out', () => {
  const there = new Set(['/b/chromium', '/a/google-chrome'])
  expect(findBrowsers('linux', { PATH: '/a:/b' }, path => there.has(path))).toEqual(['/b/chromium', '/a/google-chrome'])
})
