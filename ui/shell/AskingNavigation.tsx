import { type ReactNode, useContext, useEffect, useLayoutEffect, useMemo, useRef } from 'react'
import { type Navigator, UNSAFE_NavigationContext as NavigationContext, useLocation } from 'react-router'
import { leaveEditor, wouldLoseTyping } from '#ui/kit/dialogs/leaveEditor.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

const askFirst = (navigator: Navigator): Navigator => ({
  ...navigator,
  push: (...target) => leaveEditor(() => navigator.push(...target)),
  go: steps => leaveEditor(() => navigator.go(steps)),
})

/** The router counts the entries of the browser's history. */
const placeOf = (state: unknown) => Number(fieldsOf(state).idx ?? Number.NaN)

/** The browser's own Back and Forward tell only when they are done: the page is brought back, and then asks. */
function useAskingHistory() {
  const location = useLocation()
  const place = useRef(Number.NaN)
  useEffect(() => {
    place.current = placeOf(history.state)
  }, [location])

  // A window calls its listeners in their order, and the router's own begins with its layout, after that of its children.
  useLayoutEffect(() => {
    const hold = (event: PopStateEvent) => {
      const steps = placeOf(event.state) - place.current
      if (Number.isNaN(steps) || !wouldLoseTyping()) return
      event.stopImmediatePropagation()
      if (steps === 0) return
      history.go(-steps)
      leaveEditor(() => history.go(steps))
    }
    globalThis.addEventListener('popstate', hold)
    return () => globalThis.removeEventListener('popstate', hold)
  }, [])
}

/** Links and buttons to other pages ask before typing is lost: the router has no way of its own to hold them back. */
export function AskingNavigation({ children }: { children: ReactNode }) {
  useAskingHistory()
  const context = useContext(NavigationContext)
  const asking = useMemo(() => ({ ...context, navigator: askFirst(context.navigator) }), [context])
  return <NavigationContext value={asking}>{children}</NavigationContext>
}
