/*
 * Lays out the bar at the top of the window. It keeps no state of its own: the look and the
 * navigation mode come from Layout, and the developer mode comes from a hook. Surface changes go
 * back up through onToggleSurfaces, but the theme needs no callback, because ThemeControl
 * announces it. What appears depends on the page, the navigation mode and the build.
 */
import { BookOpenText, Code, House } from 'lucide-react'
import { lazy, Suspense } from 'react'
import { Link } from 'react-router'
import { GAME_WIKI_LINK } from '#bridge/links.ts'
import { APP_NAME, APP_SUBTITLE } from '#ui/kit/appIdentity.ts'
import { getFlavorLabel, isDeveloperBuild } from '#ui/kit/buildFlavor.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { useDeveloperMode } from '#ui/kit/developerMode.tsx'
import { LogoPanel } from '#ui/kit/LogoPanel.tsx'
import type { ThemeId } from '#ui/kit/look/themes.ts'
import type { NavigationMode } from '#ui/kit/navigationMode.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { GlobalSearch } from '../navigation/GlobalSearch.tsx'
import { SurfaceToggle, ThemeControl } from './ThemeControl.tsx'
import { UpdateButton } from './UpdateButton.tsx'

/**
 * React.lazy expects a module with a default export, so the named export is wrapped in one. The
 * import starts when the button is first rendered, which happens in the 'button' mode alone.
 */
const NavMenuButton = lazy(async () => ({ default: (await import('../navigation/NavMenuButton.tsx')).NavMenuButton }))

interface TopBarProps {
  currentPageName: string
  navigationMode: NavigationMode
  theme: ThemeId
  isDark: boolean
  /**
   * Takes no value: the caller flips the isDark that it passed in.
   */
  onToggleSurfaces: () => void
}

export function TopBar({ currentPageName, navigationMode, theme, isDark, onToggleSurfaces }: TopBarProps) {
  // The console link needs both this mode and a developer build, so turning on the mode in another
  // build doesn't show it.
  const { isDeveloperMode } = useDeveloperMode()
  return (
    <header className="tm-top-bar">
      {currentPageName !== 'Home' && (
        <ButtonLink
          to={pagePath('Home')}
          variant="quiet"
          data-icon-only=""
          title="Back to Home"
          aria-label="Back to Home"
        >
          <House aria-hidden />
        </ButtonLink>
      )}
      <Brand />
      <span className="tm-bar-rule" />
      {navigationMode === 'button' && (
        <Suspense>
          <NavMenuButton currentPageName={currentPageName} />
        </Suspense>
      )}
      <GlobalSearch />
      <a
        className="tm-button hidden md:inline-flex"
        data-variant="quiet"
        data-icon-only=""
        href={GAME_WIKI_LINK}
        target="_blank"
        rel="noopener noreferrer"
        title="City of Heroes Wiki"
        aria-label="City of Heroes Wiki"
      >
        <BookOpenText aria-hidden />
      </a>
      <span className="grow" />
      <StatusPill className="gap-2">
        <span className="tm-light" /> Local Mode
      </StatusPill>
      <StatusPill>{getFlavorLabel()}</StatusPill>
      {isDeveloperBuild() && isDeveloperMode && (
        <ButtonLink to={pagePath('DeveloperConsole')} variant="quiet" size="small">
          <Code aria-hidden /> Console
        </ButtonLink>
      )}
      <UpdateButton />
      <SurfaceToggle isDark={isDark} onToggle={onToggleSurfaces} />
      <ThemeControl theme={theme} />
    </header>
  )
}

/**
 * TopBar can use this constant although it is defined further down, because it is read when TopBar
 * renders, after the module has run. The logo has an empty alt text, since the name stands beside
 * it.
 */
const Brand = () => (
  <Link to={pagePath('Home')} title={APP_NAME} className="tm-brand">
    <LogoPanel variant="iconTransparent" alt="" />
    <span>
      <strong>{APP_NAME}</strong>
      <small>{APP_SUBTITLE}</small>
    </span>
  </Link>
)
