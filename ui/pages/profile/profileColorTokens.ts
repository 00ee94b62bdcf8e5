const primary = (share: number) => `color-mix(in srgb, var(--fill) ${share}%, transparent)`

/** The theme's primary colour in four strengths, for the accents of the profile. */
export const profileColorTokens = {
  hairline: primary(55),
  chipBg: primary(14),
  chipText: primary(100),
  // Mixed with the colour of the text. On a light page, the theme's colour alone would be too pale to read.
  softText: 'color-mix(in srgb, var(--fill) 85%, var(--ink))',
}
