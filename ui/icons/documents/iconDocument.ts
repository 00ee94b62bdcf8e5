import { type IconFill, makeFill } from './iconFill.ts'
import {
  findIconInspirationFamily,
  findIconInspirationTier,
  ICON_INSPIRATION_FAMILIES,
  type InspirationFamily,
} from './inspirationFamilies.ts'

export const ICON_MODES = ['power', 'emblem', 'inspiration'] as const

export type IconMode = (typeof ICON_MODES)[number]

export interface PowerIcon {
  mode: 'power'
  name: string
  /** The id of the template ring that shows whom the power affects, or "none". */
  ring: string
  inner: 'glyph' | 'symbol' | 'none'
  /** The path of a template picture. */
  glyphUrl: string | null
  symbolId: string | null
  /** In percent of the icon's width. */
  symbolSize: number
  /** Pixels down from the middle. */
  offsetY: number
  glow: boolean
  colors: Record<'background' | 'ring' | 'glyph' | 'symbol', IconFill>
}

export interface EmblemIcon {
  mode: 'emblem'
  name: string
  shape: string
  foreground: 'symbol' | 'letter'
  symbolId: string
  letter: string
  /** In percent of the icon's width. Also the size of a letter. */
  symbolSize: number
  offsetY: number
  /** The dark line around the foreground, 0 to 2 pixels wide. */
  outline: number
  glow: boolean
  colors: Record<'shape' | 'symbol', IconFill>
}

export interface InspirationIcon {
  mode: 'inspiration'
  name: string
  family: string
  /** 1 to 4. */
  tier: number
  symbolId: string
  symbolSize: number
  offsetY: number
  outline: number
  glow: boolean
  colors: Record<'backing' | 'symbol', IconFill>
}

/** Everything that an icon is drawn from. The editors change it, and the library stores it. */
export type IconDocument = PowerIcon | EmblemIcon | InspirationIcon

export const createPowerIcon = (): PowerIcon => ({
  mode: 'power',
  name: '',
  ring: 'none',
  inner: 'glyph',
  glyphUrl: null,
  symbolId: null,
  symbolSize: 80,
  offsetY: 0,
  glow: false,
  colors: { background: makeFill(), ring: makeFill(), glyph: makeFill(), symbol: makeFill() },
})

export const createEmblemIcon = (): EmblemIcon => ({
  mode: 'emblem',
  name: '',
  shape: 'shield',
  foreground: 'symbol',
  symbolId: 'star',
  letter: 'A',
  symbolSize: 70,
  offsetY: 0,
  outline: 1,
  glow: false,
  colors: {
    shape: makeFill({ mode: 'gradient', colorA: '#5b8dd9', colorB: '#1b2a4a' }),
    symbol: makeFill({ mode: 'solid', colorA: '#f2f6ff' }),
  },
})

export const familyBacking = ({ colorA, colorB }: InspirationFamily) => makeFill({ mode: 'gradient', colorA, colorB })

/** An unknown family becomes the first one. If the family begins at a higher tier, the caller raises the tier. */
export function createInspirationIcon(familyId: string, level = 1): InspirationIcon {
  const family = findIconInspirationFamily(familyId) ?? ICON_INSPIRATION_FAMILIES[0]
  return {
    mode: 'inspiration',
    name: '',
    family: family.id,
    tier: family.untiered ? 1 : findIconInspirationTier(level).lvl,
    symbolId: family.symbolId,
    symbolSize: 70,
    offsetY: 0,
    outline: 1,
    glow: false,
    colors: { backing: familyBacking(family), symbol: makeFill({ mode: 'solid', colorA: family.glyph }) },
  }
}

export const createDefaultInspirationIcon = () => createInspirationIcon('health')
