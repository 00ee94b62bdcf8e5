/*
 * Checks the icon wizard from both ends: the address that its answers lead to, and the glyphs and
 * symbols that it offers.
 */
import { expect, test } from 'vitest'
import { findSymbol } from '#ui/icons/symbols/symbolCatalog.ts'
import { findTemplateGlyph } from '#ui/icons/template/templateManifest.ts'
import { readTestManifest } from '#ui/icons/template/testManifest.ts'
import { type Answers, optionsFor } from '#ui/kit/wizard/questions.ts'
import { completionRoute } from '#ui/kit/wizard/wizardConfig.ts'
import { ICON_WIZARD } from './wizard.ts'

// Each row has a title, the answers and the expected query. The order of the parameters counts
// too, since whole strings are compared.
test.each<[string, Answers, string]>([
  [
    'a power without a ring',
    { kind: 'power', inner: 'hold', preset: 'fire' },
    'kind=power&glyph=hold&ring=none&preset=fire',
  ],
  ['no kind at all', { inner: 'hold', mount: 'cone' }, 'kind=power&glyph=hold&ring=cone'],
  [
    'an inspiration',
    { kind: 'inspiration', inner: 'heart', mount: '3', glow: true },
    'kind=inspiration&symbol=heart&tier=3&glow=1',
  ],
  [
    'a glyph kept from another kind',
    { kind: 'emblem', inner: 'hold', mount: 'shield' },
    'kind=emblem&symbol=hold&shape=shield',
  ],
])('%s', (_, answers, query) => {
  expect(completionRoute(ICON_WIZARD, answers)).toBe(`/IconStudio?${query}`)
})

test('every glyph and symbol that it offers is there', () => {
  const inner = ICON_WIZARD.questions.find(({ key }) => key === 'inner')
  // This also narrows the type, so that the options can be read below.
  if (inner?.type !== 'dropdown') throw new Error('The question is gone.')
  const manifest = readTestManifest()
  for (const { value } of optionsFor(inner.options, { kind: 'power' }))
    expect(findTemplateGlyph(manifest, value), value).not.toBeNull()
  // Any kind but "power" gets the symbols, so "logo" stands for the rest. The second argument of
  // expect names the missing value.
  for (const { value } of optionsFor(inner.options, { kind: 'logo' })) expect(findSymbol(value), value).not.toBeNull()
})
