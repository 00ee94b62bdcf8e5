import { ChevronRight } from 'lucide-react'
import { lazy, Suspense, useEffect, useRef, useState } from 'react'
import { ListeningChangelog } from './ListeningChangelog.tsx'
import { useDismissal } from './useDismissal.ts'
import './navigation.css'

const NavigationList = lazy(async () => ({ default: (await import('./NavigationList.tsx')).NavigationList }))

const REST_BEFORE_OPENING = 140
/** The panel has to be visible before it takes the focus. */
const FOCUS_DELAY = 200

/** The navigation as a panel that slides in when the pointer rests at the left edge of the window. */
export function SlideNav({ currentPageName }: { currentPageName: string }) {
  const [isOpen, setOpen] = useState(false)
  const panel = useRef<HTMLElement>(null)
  const handle = useRef<HTMLButtonElement>(null)
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined)

  const close = () => {
    clearTimeout(opening.current)
    if (panel.current?.contains(document.activeElement)) handle.current?.focus()
    setOpen(false)
  }
  const openSoon = () => {
    clearTimeout(opening.current)
    opening.current = setTimeout(() => setOpen(true), REST_BEFORE_OPENING)
  }

  // Moves the focus into the panel, for users of the keyboard. `close` returns it to the button.
  const openWithFocus = () => {
    clearTimeout(opening.current)
    setOpen(true)
    setTimeout(() => panel.current?.querySelector<HTMLElement>('a, button')?.focus(), FOCUS_DELAY)
  }

  useEffect(() => () => clearTimeout(opening.current), [])
  useDismissal(isOpen, close)

  return (
    <>
      {/* The panel is inside this element, so that it stays open while the pointer is on it. */}
      <div className="tm-slide-nav" data-open={isOpen || undefined} onPointerLeave={close}>
        <button
          ref={handle}
          type="button"
          className="tm-slide-zone"
          aria-label="Main navigation"
          aria-expanded={isOpen}
          onPointerEnter={openSoon}
          onClick={openWithFocus}
        >
          <ChevronRight aria-hidden />
        </button>
        <nav ref={panel} aria-label="Main navigation" aria-hidden={!isOpen} inert={!isOpen}>
          <Suspense>
            <NavigationList currentPageName={currentPageName} onChoose={close} />
          </Suspense>
        </nav>
      </div>
      <ListeningChangelog />
    </>
  )
}
