/*
 * Checks that scheme, host and path must all match for an address to count as the page's own,
 * while the fragment may differ.
 */
import { expect, test } from 'vitest'
import { PAGE_ADDRESS, isOwnPage } from './pageAddress.ts'

// What stands before an @ is user information, so the third address belongs to other.example.
test.each([
  ['https://tessmark.localhost/#/Settings', true],
  ['https://tessmark.localhost', true],
  ['https://tessmark.localhost@other.example/', false],
  ['https://tessmark.localhost.other.example/', false],
  ['http://tessmark.localhost/', false],
  ['https://tessmark.localhost/assets/a.js', false],
  ['blob:https://tessmark.localhost/1', false],
  ['about:blank', false],
  ['', false],
])('%s is the own page: %s', (address, own) => {
  expect(isOwnPage(PAGE_ADDRESS, address)).toBe(own)
})
