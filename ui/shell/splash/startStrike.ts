import { getSplashSound } from '#ui/kit/look/preferences.ts'
import { playHammerSound } from './hammerSound.ts'

const STRIKE_AFTER = 620

/** Lets the hammer fall shortly after the splash appears, unless the sound is off by then. The answer calls it off. */
export function startStrike(): () => void {
  const timer = setTimeout(() => {
    if (getSplashSound()) playHammerSound()
  }, STRIKE_AFTER)
  return () => clearTimeout(timer)
}
