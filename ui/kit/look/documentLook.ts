import { type ThemeId, THEMES } from './themes.ts'
import { themeVariables } from './themeVariables.ts'

/** Sets the theme on the whole document, since dialogs, toasts and the splash are outside the layout. */
export function showTheme(theme: ThemeId) {
  const root = document.documentElement
  root.dataset.theme = theme
  for (const [name, value] of Object.entries(themeVariables(THEMES[theme]))) root.style.setProperty(name, value)
}

/** Sets dark or light surfaces. The style sheet needs exactly one of the classes "dark" and "light". */
export function showSurfaces(isDark: boolean) {
  document.documentElement.classList.toggle('dark', isDark)
  document.documentElement.classList.toggle('light', !isDark)
}
