/** The colour of one layer of an icon. */
export interface IconFill {
  /** "none" leaves the layer as it is drawn. */
  mode: 'none' | 'solid' | 'gradient'
  /** "#" and six hexadecimal digits: the solid colour, or where a gradient starts. */
  colorA: string
  colorB: string
  /** Degrees: 0 runs from left to right, 90 from top to bottom. */
  angle: number
  /** Fills the shape of the layer evenly, without its shading. */
  flat: boolean
  /** From 0.5 to 1.5: how much of the colour a shaded layer takes. */
  intensity: number
}

export const DEFAULT_FILL: Readonly<IconFill> = Object.freeze({
  mode: 'none',
  colorA: '#ffffff',
  colorB: '#808080',
  angle: 90,
  flat: false,
  intensity: 1,
})

/** Creates a new fill, because documents must not share one. */
export const makeFill = (fields: Partial<IconFill> = {}): IconFill => ({ ...DEFAULT_FILL, ...fields })
