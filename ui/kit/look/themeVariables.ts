import type { Theme } from './themes.ts'

/** A theme's colours under the names that the style sheet and pages use. */
export const themeVariables = (theme: Theme) => ({
  '--tm-accent': theme.accent,
  '--tm-accent-strong': theme.accentStrong,
  '--tm-accent-soft': theme.accentSoft,
  '--tm-signal': theme.signal,
  '--tm-focus': theme.focus,
  '--tm-line': theme.line,
  '--tm-line-strong': theme.lineStrong,
  '--tm-glow': theme.glow,
  '--primary': theme.primary,
  '--ring': theme.primary,
})
