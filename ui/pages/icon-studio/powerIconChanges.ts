import { type ColorPreset, findColorPreset, ICON_COLOR_PRESETS } from '#ui/icons/documents/colorPresets.ts'
import type { PowerIcon } from '#ui/icons/documents/iconDocument.ts'
import type { GameIconTemplate } from '#ui/icons/template/gameIconTemplates.ts'
import {
  findRing,
  findTemplateGlyph,
  type IconTemplateManifest,
  listTemplateGlyphs,
} from '#ui/icons/template/templateManifest.ts'
import { flipCoin, pickRandom, randomizeGradientAngle } from './pickRandom.ts'

/** The rings that a random icon may get, by the type of its power. A ring that is listed twice is twice as likely. */
const RING_CHOICES_BY_POWER_TYPE: ReadonlyMap<string, readonly string[]> = new Map([
  ['damage', ['affects-target-only', 'affects-target-only', 'cone', 'targeted-aoe', 'pbaoe']],
  ['mez-effects', ['affects-target-only', 'affects-target-only', 'targeted-aoe']],
  ['buffs', ['none', 'pbaoe-allies', 'targeted-aoe-allies']],
  ['debuffs', ['affects-target-only', 'affects-target-only', 'targeted-aoe']],
  ['pets', ['summon']],
])

/** Copies the preset's colours, so that each layer has its own object. */
export const presetColors = ({ background, ring, glyph }: ColorPreset): PowerIcon['colors'] => ({
  background: { ...background },
  ring: { ...ring },
  glyph: { ...glyph },
  symbol: { ...glyph },
})

export const isKnownRing = (manifest: IconTemplateManifest, ring: string | null) =>
  ring === 'none' || findRing(manifest, ring) !== null

/**
 * Gives an icon the name and look of one of the game's icons. A glyph, ring or preset that can't be found is left as it
 * was.
 */
export function applyGameIconTemplate(
  icon: PowerIcon,
  template: GameIconTemplate | undefined,
  manifest: IconTemplateManifest,
): PowerIcon {
  if (!template) return icon
  const glyph = findTemplateGlyph(manifest, template.glyphId)
  const preset = findColorPreset(template.preset)
  return {
    ...icon,
    name: template.name,
    glow: template.glow,
    ...(glyph && { inner: 'glyph', glyphUrl: glyph.url }),
    ...(isKnownRing(manifest, template.ring) && { ring: template.ring }),
    ...(preset && { colors: presetColors(preset) }),
  }
}

/** Picks a random glyph, random colours and a ring that fits the glyph. Returns null if the template has no glyphs. */
export function randomizePowerIcon(icon: PowerIcon, manifest: IconTemplateManifest): PowerIcon | null {
  const glyph = pickRandom(listTemplateGlyphs(manifest))
  const preset = pickRandom(ICON_COLOR_PRESETS)
  if (!glyph || !preset) return null
  const colors = presetColors(preset)
  return {
    ...icon,
    inner: 'glyph',
    glyphUrl: glyph.url,
    ring: pickRing(glyph.groupId, manifest),
    glow: flipCoin(),
    colors: { ...colors, background: randomizeGradientAngle(colors.background) },
  }
}

function pickRing(powerType: string, manifest: IconTemplateManifest): string {
  const ring = pickRandom(RING_CHOICES_BY_POWER_TYPE.get(powerType) ?? []) ?? 'none'
  // Many buffs are cast on oneself. Their icons have no ring.
  if (powerType === 'buffs' && Math.random() < 0.15) return 'none'
  return isKnownRing(manifest, ring) ? ring : 'none'
}
