import '#ui/kit/look/styles.css'
import './splash/splash.css'
import { showSurfaces, showTheme } from '#ui/kit/look/documentLook.ts'
import { getDarkMode } from '#ui/kit/look/preferences.ts'
import { getStoredTheme } from '#ui/kit/look/themes.ts'
import { showSplash } from './splash/splashView.ts'

/** The first script of the page. It shows the splash at once, and then loads everything else. */
showTheme(getStoredTheme())
showSurfaces(getDarkMode())
showSplash('Starting up...')

/** Resolves when the splash has been painted, or soon after if the window is hidden and paints nothing. */
const painted = new Promise(resolve => {
  requestAnimationFrame(() => setTimeout(resolve))
  setTimeout(resolve, 150)
})

painted
  .then(() => import('./entry.tsx'))
  .catch((error: unknown) => {
    console.error('The program could not be loaded:', error)
    showSplash(
      'The program could not be loaded.',
      'Close this window and start Tessmark again. If this stays, install it afresh.',
    )
  })
