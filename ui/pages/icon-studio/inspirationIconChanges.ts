import { createInspirationIcon, familyBacking, type InspirationIcon } from '#ui/icons/documents/iconDocument.ts'
import {
  ICON_INSPIRATION_FAMILIES,
  ICON_INSPIRATION_TIERS,
  type InspirationFamily,
} from '#ui/icons/documents/inspirationFamilies.ts'
import { listAllSymbols } from '#ui/icons/symbols/symbolCatalog.ts'
import { flipCoin, OUTLINE_CHOICES, pickRandom, randomizeGradientAngle } from './pickRandom.ts'

const tierFits = (family: InspirationFamily, level: number) => level >= (family.minTier ?? 1)

/** Whether the game has icons of this family in this tier. */
export const hasTier = (family: InspirationFamily | undefined, level: number) =>
  !family || (!family.untiered && tierFits(family, level))

/** Gives an icon the look of a family. Its name, and the size and position of its symbol, stay as they are. */
export function chooseFamily(icon: InspirationIcon, family: InspirationFamily): InspirationIcon {
  const { tier, symbolId, colors } = createInspirationIcon(family.id, icon.tier || 1)
  return { ...icon, family: family.id, tier: Math.max(tier, family.minTier ?? 1), symbolId, colors }
}

/** Picks a random symbol, and the colours of a random family. */
export function randomizeInspirationIcon(icon: InspirationIcon): InspirationIcon {
  const family = pickRandom(ICON_INSPIRATION_FAMILIES)
  const tiers = family.untiered ? [] : ICON_INSPIRATION_TIERS.filter(({ lvl }) => tierFits(family, lvl))
  return {
    ...icon,
    family: family.id,
    tier: pickRandom(tiers)?.lvl ?? 1,
    symbolId: pickRandom(listAllSymbols())?.id ?? icon.symbolId,
    outline: pickRandom(OUTLINE_CHOICES),
    glow: flipCoin(),
    colors: {
      backing: randomizeGradientAngle(familyBacking(family)),
      symbol: { ...icon.colors.symbol, mode: 'solid', colorA: family.glyph },
    },
  }
}
