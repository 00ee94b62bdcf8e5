import { useLayoutEffect } from 'react'
import { closeSplash, showSplash } from './splashView.ts'

interface SplashScreenProps {
  message?: string
  description?: string
}

/** The whole window while the program gets ready. Takes over a splash that is there already. */
export function SplashScreen({ message = 'Warming up the forge...', description }: SplashScreenProps) {
  useLayoutEffect(() => showSplash(message, description), [message, description])
  useLayoutEffect(() => closeSplash, [])
  return null
}
