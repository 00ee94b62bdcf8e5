/*
 * Gives a component the current theme and renders it again when a change is announced.
 */
import { useState } from 'react'
import { getStoredTheme, isThemeId, THEME_CHANGE_EVENT, type Theme, THEMES } from '#ui/kit/look/themes.ts'
import { useAnnouncement } from '#ui/kit/useAnnouncement.ts'

/** Returns the current theme. */
export function useTheme(): Theme {
  const [theme, setTheme] = useState(getStoredTheme)
  // Without a valid id in the event, the stored theme is used.
  useAnnouncement(THEME_CHANGE_EVENT, detail => setTheme(isThemeId(detail.theme) ? detail.theme : getStoredTheme()))
  return THEMES[theme]
}
