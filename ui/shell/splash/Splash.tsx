import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { sessionStore } from '#ui/data/localStore.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { SplashScreen } from './SplashScreen.tsx'

const SHOWN_FOR = 3500

/** The splash as a page of its own, over everything else; then comes the home page. */
export function Splash() {
  const navigate = useNavigate()

  useEffect(() => {
    sessionStore.tryWrite('splashShown', 'true')
    // Takes its own place in the history, or Back would return to it for ever.
    const timer = setTimeout(() => void navigate(pagePath('Home'), { replace: true }), SHOWN_FOR)
    return () => clearTimeout(timer)
  }, [navigate])

  return <SplashScreen />
}
