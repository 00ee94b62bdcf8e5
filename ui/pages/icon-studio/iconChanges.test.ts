/*
 * Checks the changes that replace much of an icon at once: applying a game template, choosing a
 * family and randomizing. The tests share one manifest and spread it into copies with shortened
 * lists to reach the fallbacks. Chance is kept out either by leaving a single choice or by
 * stubbing Math.random.
 */
import { expect, test, vi } from 'vitest'
import { createInspirationIcon, createPowerIcon } from '#ui/icons/documents/iconDocument.ts'
import { ICON_INSPIRATION_FAMILIES } from '#ui/icons/documents/inspirationFamilies.ts'
import { GAME_ICON_TEMPLATES } from '#ui/icons/template/gameIconTemplates.ts'
import { readTestManifest } from '#ui/icons/template/testManifest.ts'
import { chooseFamily, randomizeInspirationIcon } from './inspirationIconChanges.ts'
import { applyGameIconTemplate, randomizePowerIcon } from './powerIconChanges.ts'

const manifest = readTestManifest()
/**
 * An unknown id gives the first family, which keeps undefined out of the type.
 */
const family = (id: string) => ICON_INSPIRATION_FAMILIES.find(known => known.id === id) ?? ICON_INSPIRATION_FAMILIES[0]

test('a template without its glyph still brings name, ring, glow and colours', () => {
  const hasten = GAME_ICON_TEMPLATES.find(({ id }) => id === 'hasten')
  const own = { ...createPowerIcon(), inner: 'symbol' as const, ring: 'cone' }
  // Without power types no glyph is found, so the icon must keep its 'symbol' and its null
  // glyphUrl.
  const icon = applyGameIconTemplate(own, hasten, { ...manifest, powerTypes: [] })
  expect(icon).toMatchObject({ name: 'Hasten', inner: 'symbol', glyphUrl: null, ring: 'none', glow: true })
  expect(icon.colors.background).toMatchObject({ mode: 'gradient', colorA: '#66aaff' })
  expect(icon.colors.symbol).toEqual(icon.colors.glyph)
  // Equal but separate objects, so that changing one layer's colours can't reach the other.
  expect(icon.colors.symbol).not.toBe(icon.colors.glyph)
})

test('a random icon has a ring that fits its kind of power, where the template has it', () => {
  // The only ring listed for 'pets' is 'summon', so the result is the same whichever glyph and
  // preset are drawn.
  const pets = { ...manifest, powerTypes: manifest.powerTypes.filter(({ id }) => id === 'pets') }
  expect(randomizePowerIcon(createPowerIcon(), pets)?.ring).toBe('summon')
  expect(randomizePowerIcon(createPowerIcon(), { ...pets, rings: [] })?.ring).toBe('none')
  expect(randomizePowerIcon(createPowerIcon(), { ...pets, powerTypes: [] })).toBeNull()
})

test("a family brings its own look and its smallest tier; the name and the symbol's place stay", () => {
  const own = { ...createInspirationIcon('health', 2), name: 'Mine', offsetY: 1, glow: true }
  expect(chooseFamily(own, family('level-shift'))).toMatchObject({
    name: 'Mine',
    offsetY: 1,
    glow: true,
    tier: 4,
    symbolId: 'chevron-up',
  })
  // From tier 2, 'damage' keeps the 2 and 'ambrosia' ends at 1, while 'level-shift' above was
  // raised to 4.
  expect(chooseFamily(own, family('damage')).tier).toBe(2)
  expect(chooseFamily(own, family('ambrosia')).tier).toBe(1)
})

test('a random inspiration has a tier that its family has, and keeps a flat symbol flat', () => {
  const start = createInspirationIcon('health')
  const flat = { ...start, colors: { ...start.colors, symbol: { ...start.colors.symbol, flat: true } } }
  // pickRandom turns each value back into its index: with 4 families, index 3 gives 0.75, and 0.75
  // × 4 is 3.
  const places = ICON_INSPIRATION_FAMILIES.map((_, index) => index / ICON_INSPIRATION_FAMILIES.length)
  const random = vi.spyOn(Math, 'random')
  for (const place of places) {
    // The family must be the first thing drawn, because only the first call returns the place. The
    // zeros after it pick the first item of every other list, which for the tiers is the lowest
    // that fits.
    random.mockReset().mockReturnValueOnce(place).mockReturnValue(0)
    const icon = randomizeInspirationIcon(flat)
    expect(icon.tier).toBe(family(icon.family).minTier ?? 1)
    expect(icon.colors.symbol).toMatchObject({ flat: true, colorA: family(icon.family).glyph })
  }
  random.mockRestore()
})
