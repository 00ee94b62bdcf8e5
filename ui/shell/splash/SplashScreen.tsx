import './splash.css'
import { Hammer, LoaderCircle } from 'lucide-react'
import { useEffect } from 'react'
import { APP_NAME, APP_RELEASE_LABEL, APP_SUBTITLE, APP_VERSION } from '#ui/kit/appIdentity.ts'
import { LogoPanel } from '#ui/kit/LogoPanel.tsx'
import { getStoredTheme, THEMES } from '#ui/kit/themes.ts'
import { startStrike } from './startStrike.ts'

interface SplashScreenProps {
  message?: string
  description?: string
}

/** The whole window while the program gets ready. */
export function SplashScreen({
  message = 'Warming up the forge...',
  description = 'Getting your projects and tools ready.',
}: SplashScreenProps) {
  useEffect(startStrike, [])
  const { art, heroPosition } = THEMES[getStoredTheme()]

  return (
    <div className="tm-splash">
      <img className="tm-splash-art" src={art} alt="" style={{ objectPosition: heroPosition }} />
      <div className="tm-splash-brand">
        <LogoPanel variant="transparent" />
        <p className="tm-splash-tagline">Build heroes. Shape worlds. Power your city.</p>
        <h1>{APP_NAME}</h1>
        <p className="tm-splash-subtitle">{APP_SUBTITLE}</p>
        <p className="tm-splash-text">{description}</p>
      </div>
      <div className="tm-splash-status">
        <Hammer aria-hidden size={22} />
        <div>
          <p role="status">{message}</p>
          <p className="tm-splash-work">
            <LoaderCircle aria-hidden size={13} />
            Preparing local workshop
          </p>
        </div>
        <p className="tm-splash-version">
          {APP_RELEASE_LABEL} Version: {APP_VERSION}
        </p>
      </div>
    </div>
  )
}
