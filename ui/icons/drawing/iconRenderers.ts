/*
 * Turns a resolved spec into a new canvas of 32 by 32 pixels, working from the bottom layer up.
 * Each kind of icon tints a backing first, and then lays a symbol, a letter or the bright parts of
 * a glyph over it, with a glow if wanted. Nothing here waits: template pictures come from the
 * image cache, so a caller who needs the complete icon must load them beforehand.
 */
import type { IconFill } from '../documents/iconFill.ts'
import { getCachedIconImage } from '../template/iconImageCache.ts'
import type { EmblemSpec, IconSpec, InspirationSpec, PowerSpec } from '../template/iconSpec.ts'
import { renderEmblemShape } from './emblemShapes.ts'
import { extractGlyphHighlights } from './extractGlyphHighlights.ts'
import { renderLetterLayer, renderSymbolLayer } from './foregroundLayers.ts'
import { contextOf, createIconCanvas, ICON_SIZE, imageToCanvas } from './iconCanvas.ts'
import { renderInspirationBacking } from './renderInspirationBacking.ts'
import { tintIconLayer } from './tintIconLayer.ts'

const DEFAULT_GLOW = '#9ecbff'

/** The background is tinted completely. The layers above it keep their dark parts. */
const PLAIN = { smart: false }

/** Draws an icon. Pictures that are missing or still loading are left out. */
export function renderIcon(spec: IconSpec): HTMLCanvasElement {
  switch (spec.mode) {
    case 'power':
      return renderPowerIcon(spec)
    case 'emblem':
      return renderEmblemIcon(spec)
    case 'inspiration':
      return renderInspirationIcon(spec)
  }
}

/**
 * Passes null on for a picture that isn't there: `stack` skips it, and `tintIconLayer` returns an
 * empty canvas for it.
 */
const templateLayer = (url: string | null) => imageToCanvas(getCachedIconImage(url))

/**
 * 70 percent of 32 is 22.4, which gives 22 pixels.
 */
const pixelsOf = (percent: number) => Math.round((ICON_SIZE * percent) / 100)

function renderPowerIcon(spec: PowerSpec): HTMLCanvasElement {
  const { colors, glow } = spec
  const glyph = spec.inner === 'glyph' ? templateLayer(spec.glyphUrl) : null
  // The glyph is part of the base, so it takes the background's tint. Its highlights are then
  // drawn again on top in a colour of their own.
  const base = stack([templateLayer(spec.backgroundUrl), glyph])
  const icon = stack([tintIconLayer(base, colors.background, ICON_SIZE, PLAIN)])

  if (glyph) drawInner(icon, extractGlyphHighlights(glyph), colors.glyph, glow)
  if (spec.inner === 'symbol' && spec.symbol) {
    const layer = renderSymbolLayer(spec.symbol, pixelsOf(spec.symbolSize), spec.offsetY)
    drawInner(icon, layer, colors.symbol, glow)
  }
  // Comes last, so that the ring covers a symbol or glow that reaches the edge.
  contextOf(icon).drawImage(tintIconLayer(templateLayer(spec.ringUrl), colors.ring), 0, 0)
  return icon
}

function renderEmblemIcon(spec: EmblemSpec): HTMLCanvasElement {
  const { shape, colors, symbolSize, offsetY, outline, glow } = spec
  // The sphere has no outline in `renderEmblemShape`, so it comes from a template picture. For
  // `none` the backing is an empty canvas.
  const backing = shape === 'sphere' ? templateLayer(spec.backgroundUrl) : renderEmblemShape(shape)
  const icon = stack([tintIconLayer(backing, colors.shape, ICON_SIZE, PLAIN)])
  const foreground =
    spec.foreground === 'letter'
      ? renderLetterLayer(spec.letter || 'A', pixelsOf(symbolSize), offsetY, outline)
      : renderSymbolLayer(spec.symbol, pixelsOf(symbolSize), offsetY, outline)
  drawInner(icon, foreground, colors.symbol, glow)
  return icon
}

function renderInspirationIcon(spec: InspirationSpec): HTMLCanvasElement {
  const { tier, colors, symbolSize, offsetY, outline, glow } = spec
  const icon = stack([tintIconLayer(renderInspirationBacking(tier), colors.backing, ICON_SIZE, PLAIN)])
  drawInner(icon, renderSymbolLayer(spec.symbol, pixelsOf(symbolSize), offsetY, outline), colors.symbol, glow)
  return icon
}

/** Draws layers of any size over each other, the first at the bottom. */
function stack(layers: readonly (HTMLCanvasElement | null)[]): HTMLCanvasElement {
  const canvas = createIconCanvas()
  const context = contextOf(canvas)
  for (const layer of layers) if (layer) context.drawImage(layer, 0, 0, ICON_SIZE, ICON_SIZE)
  return canvas
}

/** Draws template pictures over each other, without a tint. */
export const stackTemplateLayers = (paths: readonly string[]) => stack(paths.map(templateLayer))

function drawInner(icon: HTMLCanvasElement, layer: HTMLCanvasElement | null, fill: IconFill, glow: boolean) {
  const context = contextOf(icon)
  const tinted = tintIconLayer(layer, fill)
  if (glow) {
    context.save()
    context.shadowBlur = 3
    // A shadow has one colour, so a gradient glows in its first one.
    context.shadowColor = fill.mode === 'none' ? DEFAULT_GLOW : fill.colorA
    context.drawImage(tinted, 0, 0)
    // `contextOf` returns the same context for the same canvas each time, so a shadow left on
    // would also fall around the power icon's ring.
    context.restore()
  }
  // With a glow this is the second pass, which makes soft edges denser: an alpha of 0.5 becomes
  // 0.75.
  context.drawImage(tinted, 0, 0)
}
