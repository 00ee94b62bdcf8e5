/*
 * Gives an emblem a random look and keeps its other fields, such as the name.
 */
import { ICON_COLOR_PRESETS } from '#ui/icons/documents/colorPresets.ts'
import type { EmblemIcon } from '#ui/icons/documents/iconDocument.ts'
import { EMBLEM_SHAPES } from '#ui/icons/drawing/emblemShapes.ts'
import { listAllSymbols } from '#ui/icons/symbols/symbolCatalog.ts'
import { flipCoin, OUTLINE_CHOICES, pickRandom, randomizeGradientAngle } from './pickRandom.ts'

export function randomizeEmblemIcon(icon: EmblemIcon): EmblemIcon {
  const preset = pickRandom(ICON_COLOR_PRESETS)
  // Without 'none', so that a shape is drawn each time.
  const shape = pickRandom(EMBLEM_SHAPES.filter(({ id }) => id !== 'none'))
  // pickRandom gives undefined for an empty list; the icon is then returned as it was.
  if (!preset || !shape) return icon
  return {
    ...icon,
    shape: shape.id,
    foreground: 'symbol',
    symbolId: pickRandom(listAllSymbols())?.id ?? icon.symbolId,
    outline: pickRandom(OUTLINE_CHOICES),
    glow: flipCoin(),
    colors: { shape: randomizeGradientAngle(preset.background), symbol: { ...preset.glyph } },
  }
}
