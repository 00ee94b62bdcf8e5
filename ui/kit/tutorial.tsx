/*
 * Shares one setting, whether tutorials are shown, with all components below the provider. The
 * provider starts with tutorials on, loads the user's choice once, and passes the state and its
 * setter down through the context.
 */
import { createContext, type ReactNode, use, useCallback, useEffect, useMemo, useState } from 'react'
import { userRepository } from '#ui/data/repositories.ts'

export interface Tutorial {
  /** Whether in-app tutorials and hints are wanted. */
  tutorialsEnabled: boolean
  toggleTutorials: (enabled: boolean) => void
  loading: boolean
}

export const TutorialContext = createContext<Tutorial | undefined>(undefined)

export function useTutorial(): Tutorial {
  const tutorial = use(TutorialContext)
  // The context's default is undefined, so a missing provider is noticed here.
  if (!tutorial) throw new Error('useTutorial must be used within TutorialProvider')
  return tutorial
}

export function TutorialProvider({ children }: { children: ReactNode }) {
  const [tutorialsEnabled, setEnabled] = useState(true)
  const [loading, setLoading] = useState(true)

  useEffect(() => {
    // Only a stored false turns tutorials off; a user without the setting keeps them. Loading ends
    // after a failure too.
    userRepository
      .me()
      .then(user => setEnabled(user.showTutorials !== false))
      .catch(error => console.error('Failed to load tutorial preference:', error))
      .finally(() => setLoading(false))
  }, [])

  const toggleTutorials = useCallback((enabled: boolean) => {
    // The screen changes before the request is sent, and stays changed if saving fails.
    setEnabled(enabled)
    userRepository
      .updateMe({ showTutorials: enabled })
      .catch(error => console.error('Failed to update tutorial preference:', error))
  }, [])

  const tutorial = useMemo(
    () => ({ tutorialsEnabled, toggleTutorials, loading }),
    [tutorialsEnabled, toggleTutorials, loading],
  )
  return <TutorialContext value={tutorial}>{children}</TutorialContext>
}
