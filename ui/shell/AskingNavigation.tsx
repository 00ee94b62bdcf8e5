import { type ReactNode, useContext, useEffect, useLayoutEffect, useMemo, useRef } from 'react'
import { type Navigator, UNSAFE_NavigationContext as NavigationContext, useLocation } from 'react-router'
import { askToLeave, leaveEditor, wouldLoseTyping } from '#ui/kit/dialogs/leaveEditor.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

const askFirst = (navigator: Navigator): Navigator => ({
  ...navigator,
  push: (...target) => leaveEditor(() => navigator.push(...target)),
})

/** The position in the browser's history. The router stores it as `idx`. */
const currentPlace = () => Number(fieldsOf(history.state).idx ?? Number.NaN)

/**
 * Asks before Back or Forward loses unsaved changes. The browser only reports such a step after it is done. So the
 * router learns of it when the user has agreed, and the step is undone if the user refuses.
 */
function useAskingHistory() {
  const location = useLocation()
  const shownPlace = useRef(Number.NaN)
  useEffect(() => {
    shownPlace.current = currentPlace()
  }, [location])

  // This is a layout effect, so that its listener is added before the router's own and can hold back the event.
  useLayoutEffect(() => {
    let isAsking = false
    let isAgreed = false
    const stepsAway = () => currentPlace() - shownPlace.current
    // If the user presses Back several times, this asks only once, and then undoes all the steps.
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

/** Asks before a link or button loses unsaved changes. The router can't do that, so this replaces its navigator. */
export function AskingNavigation({ children }: { children: ReactNode }) {
  useAskingHistory()
  const context = useContext(NavigationContext)
  const asking = useMemo(() => ({ ...context, navigator: askFirst(context.navigator) }), [context])
  return <NavigationContext value={asking}>{children}</NavigationContext>
}
