/*
 * Checks openExternalLink through its result and the lines it logs. Each test fakes its
 * surroundings, either a host bridge or a bare window, and compares what was asked of them with
 * the address given.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openExternalLink } from './externalLinks.ts'

const LINK = 'https://example.test/'
let said: string[] = []

beforeEach(() => {
  said = []
  // Takes in just the first argument, so the error object that is logged after the message isn't
  // compared.
  const hear = (text: string) => said.push(text)
  vi.spyOn(console, 'warn').mockImplementation(hear)
  vi.spyOn(console, 'error').mockImplementation(hear)
})

// The spaces around the first address check the trimming: the host must still be asked for exactly
// LINK.
test.each([
  ['an allowed link', ` ${LINK} `, async () => true, true, []],
  ['a refused link', LINK, async () => false, false, [`[external-link] Refused external URL: ${LINK} (test)`]],
  [
    'a host that fails',
    LINK,
    () => Promise.reject(new Error()),
    false,
    [`[external-link] Error opening ${LINK} (test)`],
  ],
])('%s, by way of the host', async (_, address, openExternal, opened, lines) => {
  const asked = vi.fn(openExternal)
  vi.stubGlobal('tessmarkBridge', { openExternal: asked })
  expect(await openExternalLink(address, 'test')).toBe(opened)
  expect(asked).toHaveBeenCalledWith(LINK)
  expect(said).toEqual(lines)
})

test('an empty address never reaches the host', async () => {
  // A failure thrown here would be caught by openExternalLink and also give false, so the logged
  // line is what tells the two apart.
  vi.stubGlobal('tessmarkBridge', { openExternal: () => expect.fail('asked') })
  expect(await openExternalLink('  ')).toBe(false)
  expect(said).toEqual(['[external-link] Missing URL (unknown)'])
})

test('without a host, a window that opened counts as opened and holds no way back to this page', async () => {
  const went: string[] = []
  const opened = { opener: globalThis, location: { replace: (url: string) => went.push(url) } }
  vi.stubGlobal('tessmarkBridge', undefined)
  vi.stubGlobal('window', { open: () => opened })
  expect(await openExternalLink(LINK, 'test')).toBe(true)
  expect(opened.opener).toBeNull()
  expect(went).toEqual([LINK])

  // The opened window logged nothing, so the one line expected below comes from this blocked one.
  vi.stubGlobal('window', { open: () => null })
  expect(await openExternalLink(LINK, 'test')).toBe(false)
  expect(said).toEqual([`[external-link] Browser blocked external URL: ${LINK} (test)`])
})
