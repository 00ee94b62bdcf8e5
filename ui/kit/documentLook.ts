import type { ThemeId } from './themes.ts'

/** The style sheet keys on these: the theme's id and exactly one of the classes "dark" and "light". */
export function showTheme(theme: ThemeId) {
  document.documentElement.dataset.theme = theme
}

export function showSurfaces(isDark: boolean) {
  document.documentElement.classList.toggle('dark', isDark)
  document.documentElement.classList.toggle('light', !isDark)
}
