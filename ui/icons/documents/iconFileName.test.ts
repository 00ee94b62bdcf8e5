/*
 * Checks the file names of all three icon modes, including names with nothing usable in them,
 * families without tiers and an unknown family.
 */
import { expect, test } from 'vitest'
import { createEmblemIcon, createInspirationIcon, createPowerIcon } from './iconDocument.ts'
import { iconFileName } from './iconFileName.ts'

/**
 * The name comes after the spread, or the empty one from `createInspirationIcon` would win. For
 * "ambrosia", the tier given here becomes 1.
 */
const inspiration = (family: string, tier: number, name = '') => ({ ...createInspirationIcon(family, tier), name })

test.each([
  [{ ...createPowerIcon(), name: 'Fire Blast!' }, 'powericon_fire_blast'],
  [{ ...createEmblemIcon(), name: '  ' }, 'icon_custom'],
  [inspiration('health', 3, 'second wind'), 'Inspiration_SecondWind_Lvl_3'],
  [inspiration('health', 3, 'x2-boost'), 'Inspiration_X2Boost_Lvl_3'],
  [inspiration('ambrosia', 3, 'second wind'), 'Inspiration_SecondWind'],
  [inspiration('ambrosia', 3), 'Inspiration_Eden_Trial'],
  [inspiration('damage', 2, '!?'), 'Inspiration_Damage_Lvl_2'],
  [{ ...inspiration('health', 4), family: 'gone' }, 'Inspiration_Custom_Lvl_4'],
])('%o is the file %s', (icon, name) => {
  expect(iconFileName(icon)).toBe(name)
})
