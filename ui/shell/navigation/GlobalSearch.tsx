/*
 * Runs the search box and its list of results. The typed text feeds useQuickSearch, whose hits go
 * to SearchResults, and each way of choosing ends in goTo, which navigates and resets the box. The
 * list shows while it is open and there is text. It closes after a choice, on a dismissal, or when
 * the idle timer, which typing and pointer movement restart, runs out.
 */
import { Search, X } from 'lucide-react'
import { type FormEvent, type KeyboardEvent, lazy, Suspense, useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { routeForSearchResult } from '#ui/pages/search/searchHit.ts'
import { createIdleDismissTimer } from './idleDismissTimer.ts'
import { useDismissal } from './useDismissal.ts'
import { useQuickSearch } from './useQuickSearch.ts'
import './search.css'

const SearchResults = lazy(async () => ({ default: (await import('./SearchResults.tsx')).SearchResults }))

/** The search box in the top bar. It finds pages and records while the user types. */
export function GlobalSearch() {
  const [text, setText] = useState('')
  const [isOpen, setOpen] = useState(false)
  // Made in a state initializer, so that all renders share one timer.
  const [idle] = useState(() => createIdleDismissTimer({ onDismiss: () => setOpen(false) }))
  const { hits, isSearching, hitsForText } = useQuickSearch(text)
  const area = useRef<HTMLFormElement>(null)
  const box = useRef<HTMLInputElement>(null)
  const navigate = useNavigate()

  const dismiss = () => {
    // Rescues the focus before the results vanish with the element that has it. This must come
    // before setOpen(false), because focusing the box runs onFocus, which opens the list again if
    // there is text.
    if (area.current?.contains(document.activeElement)) box.current?.focus()
    setOpen(false)
  }
  useDismissal(isOpen, dismiss, area)
  useEffect(() => {
    if (!isOpen) return
    idle.poke()
    // The cleanup stops the timer when the list closes or the component goes away.
    return idle.stop
  }, [isOpen, idle])

  const goTo = (route: string | null) => {
    if (!route) return
    void navigate(route)
    setOpen(false)
    setText('')
  }
  // Blank text gives an empty string, which goTo ignores. Otherwise the text is encoded, so 'fire
  // & ice' becomes 'fire%20%26%20ice' and the & doesn't end the query.
  const viewAll = () => goTo(text.trim() && pagePath(`Search?q=${encodeURIComponent(text)}`))

  const onType = (typed: string) => {
    setText(typed)
    setOpen(true)
    idle.poke()
  }
  const onFocus = () => {
    if (text) setOpen(true)
    if (isOpen) idle.poke()
  }
  const onEnter = async (event: FormEvent) => {
    // Has to run before the first await, or the browser would submit the form and load the page
    // anew.
    event.preventDefault()
    const { searchAppPages } = await import('#ui/pages/search/appPages.ts')
    // A matching page wins over the first record. If neither gives a route, Enter opens the full
    // search page.
    const route = text.trim() && routeForSearchResult(searchAppPages(text, 1)[0] ?? hitsForText[0])
    if (route) goTo(route)
    else viewAll()
  }
  const clear = () => {
    setText('')
    box.current?.focus()
  }

  /** Moves the focus from the search box through the results, or back. */
  const onArrow = (event: KeyboardEvent) => {
    // Other keys give undefined and keep their normal effect.
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key]
    if (!step || !area.current) return
    const stops = [...area.current.querySelectorAll<HTMLElement>('input, .tm-search-hit, .tm-search-all')]
    // Past either end the index finds nothing, so the focus stays. From the clear button, which
    // isn't a stop, findIndex gives -1, so the down arrow leads to the box and the up arrow does
    // nothing.
    const next = stops[stops.findIndex(stop => stop === document.activeElement) + step]
    event.preventDefault()
    next?.focus()
  }

  return (
    <form
      ref={area}
      role="search"
      className="tm-search hidden md:block"
      onSubmit={event => void onEnter(event)}
      onKeyDown={onArrow}
    >
      <Search aria-hidden />
      <input
        ref={box}
        className="tm-input"
        aria-label="Search pages and records"
        placeholder="Search animations, powersets..."
        autoComplete="off"
        spellCheck={false}
        value={text}
        onChange={event => onType(event.target.value)}
        onFocus={onFocus}
      />
      {text && (
        <IconButton label="Clear search" size="small" onClick={clear}>
          <X aria-hidden />
        </IconButton>
      )}
      {isOpen && text && (
        <div
          className="tm-search-results"
          onPointerEnter={idle.poke}
          onPointerMove={idle.poke}
          // The results stay open while one of them has the focus.
          onFocus={idle.stop}
          onBlur={idle.poke}
        >
          <Suspense>
            <SearchResults
              text={text}
              hits={hits}
              isSearching={isSearching}
              onChoose={hit => goTo(routeForSearchResult(hit))}
              onViewAll={viewAll}
            />
          </Suspense>
        </div>
      )}
    </form>
  )
}
