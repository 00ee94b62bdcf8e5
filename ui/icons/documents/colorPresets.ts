/*
 * Offers ready-made colour sets for the three layers of an icon. `makeColorPreset` turns four
 * colour strings into complete fills through `makeFill`, the list is built once when the module
 * loads, and `findColorPreset` picks from it by id.
 */
import { type IconFill, makeFill } from './iconFill.ts'

/** Colours that go together on an icon. */
export interface ColorPreset {
  /**
   * Must be unique in the list, since a lookup stops at the first match.
   */
  id: string
  name: string
  /**
   * A gradient, while the glyph and the ring each have a single colour.
   */
  background: IconFill
  glyph: IconFill
  ring: IconFill
}

/**
 * All six parameters are strings, so the compiler won't notice two swapped colours. Whatever isn't
 * passed to `makeFill` keeps its default: angle 90, shading on, intensity 1. For "fire", the
 * background therefore runs from #ffb347 at the top down to #cc2200 at the bottom, with a glyph in
 * #ffe680 and a ring in #ffd9a0.
 */
export const makeColorPreset = (
  id: string,
  name: string,
  top: string,
  bottom: string,
  glyph: string,
  ring: string,
): ColorPreset => ({
  id,
  name,
  background: makeFill({ mode: 'gradient', colorA: top, colorB: bottom }),
  glyph: makeFill({ mode: 'solid', colorA: glyph }),
  ring: makeFill({ mode: 'solid', colorA: ring }),
})

/**
 * The list is readonly, but the fills inside it are not. They are shared by everyone who reads a
 * preset, so copy a fill before putting it into an icon document; otherwise a later edit of that
 * icon would change the preset as well.
 */
export const ICON_COLOR_PRESETS: readonly ColorPreset[] = [
  makeColorPreset('fire', 'Fire', '#ffb347', '#cc2200', '#ffe680', '#ffd9a0'),
  makeColorPreset('ice', 'Ice', '#7fe0ff', '#1a66cc', '#ffffff', '#e6f7ff'),
  makeColorPreset('energy', 'Energy', '#66aaff', '#0033cc', '#e6f2ff', '#cfe4ff'),
  makeColorPreset('dark', 'Dark', '#7a4dcc', '#1a0033', '#b399ff', '#a68cd9'),
  makeColorPreset('psionic', 'Psionic', '#cc66ff', '#660099', '#ffb3ff', '#e2a6f2'),
  makeColorPreset('nature', 'Nature', '#88cc44', '#1f4d0f', '#e6ffb3', '#c9e89f'),
  makeColorPreset('electric', 'Electric', '#ffe066', '#1a66cc', '#ffffcc', '#f2e29a'),
  makeColorPreset('stone', 'Stone', '#b38a5a', '#4d4d4d', '#e0d6c2', '#cbb89e'),
  makeColorPreset('radiation', 'Radiation', '#b3ff33', '#336600', '#ffff99', '#d4f28a'),
  makeColorPreset('steel', 'Steel', '#e0e0e0', '#555b66', '#ffffff', '#c9ced6'),
  makeColorPreset('water', 'Water', '#7fd4ff', '#084b83', '#dff6ff', '#a8dcf2'),
  makeColorPreset('storm', 'Storm', '#a9c1ff', '#233a77', '#f2f7ff', '#bcccf0'),
  makeColorPreset('earth', 'Earth', '#c69a6b', '#4a2f16', '#efe0c8', '#d4b493'),
  makeColorPreset('plant', 'Plant', '#9adf6a', '#245c1a', '#eaffe0', '#c4eba4'),
  makeColorPreset('thorns', 'Thorns', '#8fce5a', '#3d2b12', '#d9f2b8', '#aecd8b'),
  makeColorPreset('demonic', 'Demonic / Infernal', '#ff5a3c', '#2b0000', '#ffb59e', '#d95f4e'),
  makeColorPreset('holy', 'Holy / Angelic', '#fff3c4', '#c8901a', '#ffffff', '#f2dd9a'),
  makeColorPreset('sonic', 'Sonic', '#8ef0e4', '#145a7a', '#e6fffb', '#a8e6dc'),
  makeColorPreset('gravity', 'Gravity', '#b48aff', '#241047', '#e4d4ff', '#b79ce0'),
  makeColorPreset('time', 'Time', '#ffd98a', '#6e4a10', '#fff0d0', '#e3c185'),
  makeColorPreset('kinetic', 'Kinetic', '#ffcf6b', '#a02800', '#ffeec4', '#eab97e'),
  makeColorPreset('toxic', 'Toxic', '#b6e04a', '#274d05', '#f0ffc8', '#c4dd85'),
  makeColorPreset('martial', 'Martial', '#f2e6d8', '#7a1f1f', '#ffffff', '#dfc7ae'),
  makeColorPreset('ninja', 'Ninja', '#6b7a99', '#10131f', '#d4dcee', '#8b98b5'),
  makeColorPreset('military', 'Military / Tech', '#8a9a6b', '#2a3320', '#e2e8d4', '#a3b18c'),
  makeColorPreset('arachnos', 'Arachnos', '#c03030', '#0d0d0d', '#ff9e9e', '#b14a4a'),
  makeColorPreset('gold', 'Gold', '#ffe27a', '#8a5f0a', '#fff6d8', '#ecc964'),
  makeColorPreset('copper', 'Copper', '#f2a76b', '#6e3410', '#ffe0c0', '#d9985f'),
  makeColorPreset('silver', 'Silver', '#f2f4f7', '#6a7280', '#ffffff', '#d3d8df'),
  makeColorPreset('midnight', 'Midnight', '#5a6f9e', '#070d1f', '#c8d6f2', '#7e8fb4'),
  makeColorPreset('crimson', 'Crimson', '#ff7a7a', '#5f0505', '#ffd4d4', '#e08e8e'),
  makeColorPreset('emerald', 'Emerald', '#6be8a0', '#0b4d2e', '#d8ffe8', '#93dcb2'),
  makeColorPreset('violet', 'Violet', '#c48aff', '#3d0b66', '#ecd8ff', '#c39eeb'),
  makeColorPreset('bronze', 'Bronze', '#e0aa6b', '#4d2c0b', '#f7e0c0', '#c9955c'),
]

/**
 * Returns the shared preset itself, not a copy. Null or an unknown id gives undefined, and upper
 * and lower case must match.
 */
export const findColorPreset = (id: string | null) => ICON_COLOR_PRESETS.find(preset => preset.id === id)
