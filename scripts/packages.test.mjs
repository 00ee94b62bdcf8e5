/*
 * Checks that isInstalled wants each locked package in its exact version and forgives only a
 * missing optional one.
 */
import { expect, test } from 'vitest'
import { isInstalled } from './packages.mjs'

/**
 * The entry '' is the project itself, which no row lists as installed.
 */
const LOCKED = {
  '': { version: '0.1.0' },
  'node_modules/a': { version: '1.0.0' },
  'node_modules/w': { version: '2.0.0', optional: true },
}

test.each([
  ['all there', { 'node_modules/a': { version: '1.0.0' }, 'node_modules/w': { version: '2.0.0' } }, true],
  ["another system's package is not there", { 'node_modules/a': { version: '1.0.0' } }, true],
  ['nothing there', {}, false],
  ['an older one', { 'node_modules/a': { version: '0.9.0' } }, false],
])('%s', (_, installed, expected) => {
  expect(isInstalled(LOCKED, installed)).toBe(expected)
})
