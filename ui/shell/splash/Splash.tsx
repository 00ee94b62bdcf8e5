import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { sessionStore } from '#ui/data/localStore.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { SplashScreen } from './SplashScreen.tsx'

const SHOWN_FOR = 3500

/** A page that shows the splash for some seconds and then opens the home page. */
export function Splash() {
  const navigate = useNavigate()

  useEffect(() => {
    sessionStore.tryWrite('splashShown', 'true')
    // Replaces the splash in the history. Otherwise Back would show it again.
    const timer = setTimeout(() => void navigate(pagePath('Home'), { replace: true }), SHOWN_FOR)
    return () => clearTimeout(timer)
  }, [navigate])

  return <SplashScreen />
}
