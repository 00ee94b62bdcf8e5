/*
 * Checks the normal form of an allowed address, and the reason given for each kind of refusal.
 */
import { expect, test } from 'vitest'
import { DEFAULT_ALLOWED_EXTERNAL_HOSTS } from '#bridge/links.ts'
import { validateExternalUrl } from './linkPolicy.ts'

/**
 * Taken from the list itself, so the tests hold when its entries change.
 */
const [host = ''] = DEFAULT_ALLOWED_EXTERNAL_HOSTS

test('an allowed address is answered in its normal form', () => {
  expect(validateExternalUrl(` HTTPS://${host.toUpperCase()}:444/a b?q `)).toEqual({
    ok: true,
    url: `https://${host}:444/a%20b?q`,
    host,
    protocol: 'https:',
  })
})

test.each([
  [' ', 'URL is required.'],
  [{ href: 'https://x' }, 'URL is required.'],
  ['not an address', 'URL is invalid.'],
  [`http://${host}/`, 'URL scheme is not allowed.'],
  ['file:///etc/passwd', 'URL scheme is not allowed.'],
  [`https://user@${host}/`, 'URL credentials are not allowed.'],
  [`https://${host}@other.example/`, 'URL credentials are not allowed.'],
  ['http://localhost/', 'URL host is not allowed.'],
  [`https://${host}.other.example/`, 'URL host is not allowed.'],
])('%j gives %s', (url, error) => {
  expect(validateExternalUrl(url)).toEqual({ ok: false, error })
})
