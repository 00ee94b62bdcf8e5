/*
 * Feeds query strings to applyIconLink and compares only the fields that a row names, so the other
 * fields of the result go unchecked.
 */
import { expect, test } from 'vitest'
import { createDefaultInspirationIcon, createEmblemIcon, createPowerIcon } from '#ui/icons/documents/iconDocument.ts'
import { readTestManifest } from '#ui/icons/template/testManifest.ts'
import { applyIconLink } from './iconLink.ts'

const manifest = readTestManifest()

// 'gone' is an id that no list holds, so its field must stay as it was. Leaving a parameter out
// can differ from that: without glow the glow goes off, and an emblem link without a shape gives
// 'shield', while shape=gone keeps 'coin'. For 'token' the kind decides, even against
// shape=shield.
test.each([
  [createPowerIcon(), 'kind=power&glyph=damage&ring=cone', { inner: 'glyph', ring: 'cone', glow: false }],
  [
    createPowerIcon(),
    'kind=power&symbol=star&ring=gone&preset=gone',
    { inner: 'symbol', symbolId: 'star', ring: 'none' },
  ],
  [createPowerIcon(), 'kind=power&glyph=gone&name=', { inner: 'glyph', glyphUrl: null, name: '' }],
  [{ ...createPowerIcon(), glow: true }, 'kind=power', { glow: false }],
  [
    createDefaultInspirationIcon(),
    'kind=inspiration&family=level-shift',
    { family: 'level-shift', tier: 1, symbolId: 'chevron-up' },
  ],
  [createDefaultInspirationIcon(), 'kind=inspiration&family=ambrosia&tier=2', { tier: 2 }],
  [createDefaultInspirationIcon(), 'kind=inspiration&tier=5&symbol=gone', { tier: 1, symbolId: 'cross' }],
  [createEmblemIcon(), 'kind=token&shape=shield', { shape: 'coin' }],
  [createEmblemIcon(), 'kind=logo', { shape: 'sphere' }],
  [{ ...createEmblemIcon(), shape: 'coin' }, 'kind=emblem', { shape: 'shield' }],
  [{ ...createEmblemIcon(), shape: 'coin' }, 'kind=emblem&shape=gone', { shape: 'coin' }],
])('%o takes from "%s" what it knows', (icon, link, changes) => {
  expect(applyIconLink(icon, new URLSearchParams(link), manifest)).toMatchObject(changes)
})

test("a family's colours win over a preset's", () => {
  // Names both, and expects the backing colour of 'damage'.
  const link = new URLSearchParams('kind=inspiration&family=damage&preset=fire')
  expect(applyIconLink(createDefaultInspirationIcon(), link, manifest).colors.backing.colorA).toBe('#ff8a70')
})
