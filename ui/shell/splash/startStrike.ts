import { getSplashSound } from '#ui/kit/look/preferences.ts'
import { playHammerSound } from './hammerSound.ts'

const STRIKE_AFTER = 620

/**
 * Plays the hammer sound shortly after the splash appears, unless the user has switched it off. Returns a function that
 * cancels it.
 */
export function startStrike(): () => void {
  const timer = setTimeout(() => {
    if (getSplashSound()) playHammerSound()
  }, STRIKE_AFTER)
  return () => clearTimeout(timer)
}
