/*
 * Holds the settings of the look as React state and keeps the document and the store in step with
 * them. The stored values are read at the first render, and later changes arrive as announcements
 * or through setDark. The theme and the surfaces are written back from here, but the embers and
 * the navigation mode are just followed.
 */
import { useLayoutEffect, useState } from 'react'
import { localStore } from '#ui/data/localStore.ts'
import { showSurfaces, showTheme } from '#ui/kit/look/documentLook.ts'
import { DARK_MODE_KEY, EMBERS_EVENT, getDarkMode, getEmbersEnabled } from '#ui/kit/look/preferences.ts'
import { getStoredTheme, isThemeId, THEME_CHANGE_EVENT, THEME_KEY } from '#ui/kit/look/themes.ts'
import { getNavigationMode, NAVIGATION_MODE_EVENT, readNavigationMode } from '#ui/kit/navigationMode.ts'
import { useAnnouncement } from '#ui/kit/useAnnouncement.ts'

/** Returns the settings of the window's look, and follows the changes that other components announce. */
export function useLook() {
  const [theme, setTheme] = useState(getStoredTheme)
  const [isDark, setDark] = useState(getDarkMode)
  const [hasEmbers, setEmbers] = useState(getEmbersEnabled)
  const [navigationMode, setNavigationMode] = useState(getNavigationMode)

  useAnnouncement(THEME_CHANGE_EVENT, detail => {
    // An unknown theme name is ignored, so the current theme stays.
    if (isThemeId(detail.theme)) setTheme(detail.theme)
  })
  useAnnouncement(EMBERS_EVENT, ({ enabled }) => setEmbers(Boolean(enabled)))
  useAnnouncement(NAVIGATION_MODE_EVENT, ({ mode }) =>
    setNavigationMode(mode ? readNavigationMode(mode) : getNavigationMode()),
  )

  // A layout effect runs before the browser paints, so the new theme doesn't appear a frame late.
  // It also runs after the first render.
  useLayoutEffect(() => {
    localStore.tryWrite(THEME_KEY, theme)
    showTheme(theme)
  }, [theme])
  useLayoutEffect(() => {
    localStore.tryWrite(DARK_MODE_KEY, String(isDark))
    showSurfaces(isDark)
  }, [isDark])

  return { theme, isDark, setDark, hasEmbers, navigationMode }
}
