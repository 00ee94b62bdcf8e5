import { ChevronRight } from 'lucide-react'
import { lazy, Suspense, useEffect, useRef, useState } from 'react'
import { ListeningChangelog } from './ListeningChangelog.tsx'
import { useDismissal } from './useDismissal.ts'
import './navigation.css'

const NavigationList = lazy(async () => ({ default: (await import('./NavigationList.tsx')).NavigationList }))

const REST_BEFORE_OPENING = 140

/** The navigation as a panel that slides in where the pointer rests at the left edge of the window. */
export function SlideNav({ currentPageName }: { currentPageName: string }) {
  const [isOpen, setOpen] = useState(false)
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined)

  const close = () => {
    clearTimeout(opening.current)
    setOpen(false)
  }
  const openSoon = () => {
    clearTimeout(opening.current)
    opening.current = setTimeout(() => setOpen(true), REST_BEFORE_OPENING)
  }

  useEffect(() => () => clearTimeout(opening.current), [])
  useDismissal(isOpen, close)

  return (
    <>
      {/* Zone and panel are one: the pointer may cross from one to the other. */}
      <div className="tm-slide-nav" data-open={isOpen || undefined} onPointerLeave={close}>
        <div aria-hidden className="tm-slide-zone" onPointerEnter={openSoon}>
          <ChevronRight />
        </div>
        <nav aria-label="Main navigation" aria-hidden={!isOpen} inert={!isOpen}>
          <Suspense>
            <NavigationList currentPageName={currentPageName} onChoose={close} />
          </Suspense>
        </nav>
      </div>
      <ListeningChangelog />
    </>
  )
}
