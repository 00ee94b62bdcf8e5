import { type ReactNode, useContext, useEffect, useLayoutEffect, useMemo, useRef } from 'react'
import { type Navigator, UNSAFE_NavigationContext as NavigationContext, useLocation } from 'react-router'
import { askToLeave, leaveEditor, wouldLoseTyping } from '#ui/kit/dialogs/leaveEditor.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

const askFirst = (navigator: Navigator): Navigator => ({
  ...navigator,
  push: (...target) => leaveEditor(() => navigator.push(...target)),
})

/** The router counts the entries of the browser's history. */
const currentPlace = () => Number(fieldsOf(history.state).idx ?? Number.NaN)

/** Back and Forward tell only when they are done: the router hears of it once the user agrees, or all is undone. */
function useAskingHistory() {
  const location = useLocation()
  const shownPlace = useRef(Number.NaN)
  useEffect(() => {
    shownPlace.current = currentPlace()
  }, [location])

  // A window calls its listeners in their order, and the router's own begins with its layout, after that of its children.
  useLayoutEffect(() => {
    let isAsking = false
    let isAgreed = false
    const stepsAway = () => currentPlace() - shownPlace.current
    // Whoever presses Back several times is asked once, and brought back from wherever that has led.
    const ask = async () => {
      isAsking = true
      isAgreed = await askToLeave()
      isAsking = false
      const steps = stepsAway()
      if (isAgreed) globalThis.dispatchEvent(new PopStateEvent('popstate', { state: history.state }))
      else if (steps !== 0) history.go(-steps)
      isAgreed = false
    }
    const hold = (event: PopStateEvent) => {
      const steps = stepsAway()
      if (isAgreed || Number.isNaN(steps) || !wouldLoseTyping()) return
      event.stopImmediatePropagation()
      if (steps !== 0 && !isAsking) void ask()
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
