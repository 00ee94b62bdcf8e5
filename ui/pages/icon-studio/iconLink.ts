/*
 * Turns the parameters of a link into changes to an icon. The link's kind selects an editor mode,
 * but the changes are chosen by the mode of the icon that is passed in, so the caller has to pair
 * the two. A helper for each mode returns just the fields that it could resolve, and these are
 * spread over the icon, so whatever is absent keeps its value.
 */
import { findColorPreset } from '#ui/icons/documents/colorPresets.ts'
import {
  type EmblemIcon,
  familyBacking,
  type IconDocument,
  type IconMode,
  type InspirationIcon,
  type PowerIcon,
} from '#ui/icons/documents/iconDocument.ts'
import { findIconInspirationFamily } from '#ui/icons/documents/inspirationFamilies.ts'
import { EMBLEM_SHAPES } from '#ui/icons/drawing/emblemShapes.ts'
import { findSymbol } from '#ui/icons/symbols/symbolCatalog.ts'
import { findTemplateGlyph, type IconTemplateManifest } from '#ui/icons/template/templateManifest.ts'
import { isKnownRing, presetColors } from './powerIconChanges.ts'

/** The kinds that a link may name, each with the editor that opens for it. */
const ICON_DEEP_LINK_KINDS: ReadonlyMap<string | null, IconMode> = new Map([
  ['power', 'power'],
  ['inspiration', 'inspiration'],
  ['emblem', 'emblem'],
  ['token', 'emblem'],
  ['logo', 'emblem'],
])
/**
 * Kinds that fix the shape: a 'token' link gives a coin even if it also says shape=shield.
 */
const SHAPES_BY_KIND: ReadonlyMap<string | null, string> = new Map([
  ['token', 'coin'],
  ['logo', 'sphere'],
])

/**
 * Gives undefined if the kind is missing or unknown.
 */
export const linkedMode = (link: URLSearchParams) => ICON_DEEP_LINK_KINDS.get(link.get('kind'))

/** Changes an icon to what a link asks for. Values that the program doesn't know are ignored. */
export function applyIconLink<Icon extends IconDocument>(
  icon: Icon,
  link: URLSearchParams,
  manifest: IconTemplateManifest,
): Icon
/**
 * Callers see the signature above, which returns the type they passed. This one takes the union,
 * so that the switch can narrow it by mode.
 */
export function applyIconLink(icon: IconDocument, link: URLSearchParams, manifest: IconTemplateManifest): IconDocument {
  // An empty name counts as missing and keeps the icon's own. The glow isn't kept: anything but
  // '1' turns it off.
  const named = { name: link.get('name') || icon.name, glow: link.get('glow') === '1' }
  switch (icon.mode) {
    case 'power':
      return { ...icon, ...named, ...powerFields(link, manifest) }
    case 'inspiration':
      return { ...icon, ...named, ...inspirationFields(icon, link) }
    case 'emblem':
      return { ...icon, ...named, ...emblemFields(link) }
  }
}

function powerFields(link: URLSearchParams, manifest: IconTemplateManifest): Partial<PowerIcon> {
  const glyph = findTemplateGlyph(manifest, link.get('glyph'))
  const symbol = findSymbol(link.get('symbol'))
  const ring = link.get('ring')
  const preset = findColorPreset(link.get('preset'))
  // The glyph comes after the symbol, so it wins when a link names both: inner becomes 'glyph',
  // though symbolId is still set.
  return {
    ...(symbol && { inner: 'symbol', symbolId: symbol.id }),
    ...(glyph && { inner: 'glyph', glyphUrl: glyph.url }),
    ...(ring && isKnownRing(manifest, ring) && { ring }),
    ...(preset && { colors: presetColors(preset) }),
  }
}

/** A family has its own colours. The link's preset only counts without a family. */
function inspirationFields({ colors }: InspirationIcon, link: URLSearchParams): Partial<InspirationIcon> {
  const family = findIconInspirationFamily(link.get('family'))
  const preset = findColorPreset(link.get('preset'))
  // The link's symbol goes before the family's. With neither, the icon keeps its own.
  const symbolId = findSymbol(link.get('symbol'))?.id ?? family?.symbolId
  // Only a single digit from 1 to 4 passes, so '5' and '12' are ignored. A valid tier counts even
  // for an untiered family. Without one, an untiered family gives 1, and otherwise the icon's tier
  // stays.
  const tier = /^[1-4]$/.test(link.get('tier') ?? '') ? Number(link.get('tier')) : family?.untiered && 1
  return {
    ...(family && {
      family: family.id,
      colors: { backing: familyBacking(family), symbol: { ...colors.symbol, mode: 'solid', colorA: family.glyph } },
    }),
    ...(!family && preset && { colors: { backing: { ...preset.background }, symbol: { ...preset.glyph } } }),
    ...(tier && { tier }),
    ...(symbolId && { symbolId }),
  }
}

function emblemFields(link: URLSearchParams): Partial<EmblemIcon> {
  // A missing or empty shape means 'shield', but an unknown one matches nothing below and leaves
  // the icon's shape alone.
  const wanted = SHAPES_BY_KIND.get(link.get('kind')) ?? (link.get('shape') || 'shield')
  const shape = EMBLEM_SHAPES.find(({ id }) => id === wanted)
  const symbol = findSymbol(link.get('symbol'))
  const preset = findColorPreset(link.get('preset'))
  return {
    ...(shape && { shape: shape.id }),
    ...(symbol && { symbolId: symbol.id }),
    ...(preset && { colors: { shape: { ...preset.background }, symbol: { ...preset.glyph } } }),
  }
}
