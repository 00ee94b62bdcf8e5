/*
 * Renders the links that SlideNav and NavMenuButton both show, each inside its own container. It
 * doesn't know how it is being shown, so it reports each choice through onChoose and leaves the
 * closing to its owner. The advanced groups appear in a developer build with the developer mode
 * turned on.
 */
import { Timer } from 'lucide-react'
import { Link } from 'react-router'
import { isDeveloperBuild } from '#ui/kit/buildFlavor.ts'
import { useDeveloperMode } from '#ui/kit/developerMode.tsx'
import { openChangelog } from '#ui/pages/changelog/openChangelog.ts'
import { ADVANCED_NAV_GROUPS, MAIN_NAV_ITEMS, type NavItem } from './navItems.ts'
import './navigation.css'

interface NavigationListProps {
  currentPageName: string
  /** Called when the user has chosen something, to close the navigation. */
  onChoose: () => void
}

/** The content of the navigation, both as a panel and as a menu. */
export function NavigationList({ currentPageName, onChoose }: NavigationListProps) {
  const { isDeveloperMode } = useDeveloperMode()
  // The href is both the key and the source of the current page: without its first character it
  // must equal the page name, so '/Home' matches 'Home'.
  const links = (items: readonly NavItem[]) =>
    items.map(({ label, icon: Icon, href }) => (
      <Link
        key={href}
        to={href}
        className="tm-nav-item"
        aria-current={href.slice(1) === currentPageName ? 'page' : undefined}
        onClick={onChoose}
      >
        <Icon aria-hidden /> {label}
      </Link>
    ))

  return (
    <>
      <h2 className="tm-nav-title">Main Navigation</h2>
      {links(MAIN_NAV_ITEMS)}
      <button
        type="button"
        className="tm-nav-item"
        onClick={() => {
          // Closes the navigation first, because its owner then moves the focus back to its
          // button, and the changelog should open after that.
          onChoose()
          openChangelog()
        }}
      >
        <Timer aria-hidden /> Version & Changelog
      </button>
      {isDeveloperBuild() && isDeveloperMode && (
        <>
          <h2 className="tm-nav-title mt-3">Advanced Tools</h2>
          {ADVANCED_NAV_GROUPS.map(({ label, items }) => (
            <section key={label} aria-label={label}>
              <h3 className="tm-nav-group">{label}</h3>
              {links(items)}
            </section>
          ))}
        </>
      )}
    </>
  )
}
