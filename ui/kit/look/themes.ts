import { localStore } from '#ui/data/localStore.ts'
import { announce } from '../announce.ts'

/** A colour theme of the whole program. */
export interface Theme {
  label: string
  /** The name of the district in the status bar. */
  scene: string
  /** The picture behind every page. */
  art: string
  heroPosition: string
  accent: string
  accentStrong: string
  accentSoft: string
  signal: string
  focus: string
  line: string
  lineStrong: string
  glow: string
  /** Hue, saturation and lightness; a value of its own, not the accent converted. */
  primary: string
}

/** Every theme by its id, in the order in which people choose from them. */
export const THEMES = {
  'heroic-blue': {
    label: 'Heroic Blue',
    scene: 'Heroic District',
    art: './branding/statesman-blue.png',
    heroPosition: 'center center',
    accent: '#5b9dff',
    accentStrong: '#72b6ff',
    accentSoft: '#1c467a',
    signal: '#49cff5',
    focus: '#9dd8ff',
    line: 'rgba(115, 170, 235, 0.22)',
    lineStrong: 'rgba(91, 157, 255, 0.52)',
    glow: 'rgba(73, 207, 245, 0.2)',
    primary: '216 100% 68%',
  },
  'villain-red': {
    label: 'Villain Red',
    scene: 'Rogue District',
    art: './branding/recluse-red.png',
    heroPosition: 'center center',
    accent: '#f05a45',
    accentStrong: '#ff745b',
    accentSoft: '#702c2a',
    signal: '#f4a43a',
    focus: '#ffc0a6',
    line: 'rgba(236, 116, 92, 0.22)',
    lineStrong: 'rgba(240, 90, 69, 0.52)',
    glow: 'rgba(240, 90, 69, 0.2)',
    primary: '7 84% 61%',
  },
  'going-rogue': {
    label: 'Going Rogue',
    scene: 'Praetorian District',
    art: './branding/tyrant-gold.png',
    heroPosition: 'center center',
    accent: '#e8a83b',
    accentStrong: '#ffb12a',
    accentSoft: '#6c4a20',
    signal: '#cb442b',
    focus: '#ffd37b',
    line: 'rgba(226, 192, 132, 0.2)',
    lineStrong: 'rgba(232, 168, 59, 0.52)',
    glow: 'rgba(232, 168, 59, 0.2)',
    primary: '39 78% 57%',
  },
  'dark-mode': {
    label: 'Dark Mode',
    scene: 'Midnight District',
    art: './branding/maelstrom-dark.png',
    heroPosition: 'center center',
    accent: '#a99bda',
    accentStrong: '#c2b7ee',
    accentSoft: '#40365e',
    signal: '#65c7c5',
    focus: '#d9d2ff',
    line: 'rgba(180, 167, 218, 0.2)',
    lineStrong: 'rgba(169, 155, 218, 0.52)',
    glow: 'rgba(169, 155, 218, 0.18)',
    primary: '253 38% 73%',
  },
} as const satisfies Record<string, Theme>

export type ThemeId = keyof typeof THEMES

export const DEFAULT_THEME: ThemeId = 'heroic-blue'

export const THEME_KEY = 'app-theme'
export const THEME_CHANGE_EVENT = 'tessmark-theme-change'

export const isThemeId = (value: unknown): value is ThemeId => typeof value === 'string' && Object.hasOwn(THEMES, value)

export const THEME_IDS: readonly ThemeId[] = Object.keys(THEMES).filter(isThemeId)

export const THEME_OPTIONS = THEME_IDS.map(value => ({ value, label: THEMES[value].label }))

export function getStoredTheme(): ThemeId {
  const stored = localStore.read(THEME_KEY)
  return isThemeId(stored) ? stored : DEFAULT_THEME
}

/** Tells every open screen about a new theme. Store the theme first. */
export const announceTheme = (theme: ThemeId) => announce(THEME_CHANGE_EVENT, { theme })
