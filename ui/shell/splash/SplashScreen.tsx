import { useLayoutEffect } from 'react'
import { closeSplash, showSplash } from './splashView.ts'

interface SplashScreenProps {
  message?: string
  description?: string
}

/** Shows the splash while the program starts. If there is one already, only its text changes. */
export function SplashScreen({ message = 'Warming up the forge...', description }: SplashScreenProps) {
  useLayoutEffect(() => showSplash(message, description), [message, description])
  useLayoutEffect(() => closeSplash, [])
  return null
}
