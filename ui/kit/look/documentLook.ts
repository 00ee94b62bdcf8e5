import { type ThemeId, THEMES } from './themes.ts'
import { themeVariables } from './themeVariables.ts'

/** Gives the whole document a theme: dialogs, toasts and the splash stand outside the layout. */
export function showTheme(theme: ThemeId) {
  const root = document.documentElement
  root.dataset.theme = theme
  for (const [name, value] of Object.entries(themeVariables(THEMES[theme]))) root.style.setProperty(name, value)
}

/** The style sheet keys on exactly one of the classes "dark" and "light". */
export function showSurfaces(isDark: boolean) {
  document.documentElement.classList.toggle('dark', isDark)
  document.documentElement.classList.toggle('light', !isDark)
}
