import { type ReactNode, useContext, useMemo } from 'react'
import { type Navigator, UNSAFE_NavigationContext as NavigationContext } from 'react-router'
import { leaveEditor } from '#ui/kit/dialogs/leaveEditor.ts'

const askFirst = (navigator: Navigator): Navigator => ({
  ...navigator,
  push: (...target) => leaveEditor(() => navigator.push(...target)),
  go: steps => leaveEditor(() => navigator.go(steps)),
})

/** Links and buttons to other pages ask before typing is lost: the router has no way of its own to hold them back. */
export function AskingNavigation({ children }: { children: ReactNode }) {
  const context = useContext(NavigationContext)
  const asking = useMemo(() => ({ ...context, navigator: askFirst(context.navigator) }), [context])
  return <NavigationContext value={asking}>{children}</NavigationContext>
}
