/*
 * Builds the frame that stands around the page it receives as children. One useLook call supplies
 * the look and the navigation mode, and their values flow down from here to the background, the
 * embers and the top bar. The mode also decides where the navigation lives: 'panel' mounts
 * SlideNav here, while 'button' makes TopBar show its menu instead.
 */
import type { ReactNode } from 'react'
import { THEMES } from '#ui/kit/look/themes.ts'
import { themeVariables } from '#ui/kit/look/themeVariables.ts'
import { TutorialProvider } from '#ui/kit/tutorial.tsx'
import { SlideNav } from '../navigation/SlideNav.tsx'
import { EmberField } from './EmberField.tsx'
import { StatusBar } from './StatusBar.tsx'
import { TopBar } from './TopBar.tsx'
import { useLook } from './useLook.ts'
import { usePageScroll } from './usePageScroll.ts'
import './layout.css'

/** The frame around every page: the background, the bars and the navigation. */
export function Layout({ currentPageName, children }: { currentPageName: string; children: ReactNode }) {
  const { theme, isDark, setDark, hasEmbers, navigationMode } = useLook()
  const { art, heroPosition, scene } = THEMES[theme]
  // Holds a ref and a scroll handler, which must go to the same element, because the hook sets the
  // scroll position and focus of the element it also records.
  const scroll = usePageScroll()

  return (
    <TutorialProvider>
      <div
        className="tm-frame"
        data-page={currentPageName}
        data-navigation={navigationMode}
        style={themeVariables(THEMES[theme])}
      >
        <div aria-hidden className="tm-scene">
          <img key={art} src={art} alt="" style={{ objectPosition: heroPosition }} />
        </div>
        <EmberField enabled={hasEmbers} />
        <TopBar
          currentPageName={currentPageName}
          navigationMode={navigationMode}
          theme={theme}
          isDark={isDark}
          onToggleSurfaces={() => setDark(!isDark)}
        />
        <main className="tm-main" tabIndex={-1} {...scroll}>
          {children}
        </main>
        {navigationMode === 'panel' && <SlideNav currentPageName={currentPageName} />}
        <StatusBar scene={scene} />
      </div>
    </TutorialProvider>
  )
}
