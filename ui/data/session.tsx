import { createContext, type ReactNode, use, useCallback, useEffect, useMemo, useState } from 'react'
import { getLocalUserProfile, type LocalUserProfile, saveLocalUserProfile } from './localProfile.ts'

type ProfileChange = LocalUserProfile | null | ((current: LocalUserProfile) => LocalUserProfile | null)

export interface Session {
  user: LocalUserProfile | null
  isLoadingAuth: boolean
  isLoadingPublicSettings: boolean
  /** Stores the profile and shows it on every page. Throws, and changes nothing, when the storage refuses it. */
  updateCurrentUser: (change: ProfileChange) => void
}

const SessionContext = createContext<Session | undefined>(undefined)

export function useAuth(): Session {
  const session = use(SessionContext)
  if (!session) throw new Error('useAuth must be used within an AuthProvider')
  return session
}

/** The local session: one person, one machine, no sign-in. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [user, setUser] = useState<LocalUserProfile | null>(null)
  const [isLoading, setLoading] = useState(true)

  useEffect(() => {
    // Reads the profile after the page has drawn once, so that the splash doesn't wait for large images in it.
    queueMicrotask(() => {
      setUser(getLocalUserProfile())
      setLoading(false)
    })
  }, [])

  const updateCurrentUser = useCallback((change: ProfileChange) => {
    const next = typeof change === 'function' ? change(getLocalUserProfile()) : change
    setUser(next && saveLocalUserProfile(next))
  }, [])

  const session = useMemo(
    () => ({ user, isLoadingAuth: isLoading, isLoadingPublicSettings: isLoading, updateCurrentUser }),
    [user, isLoading, updateCurrentUser],
  )
  return <SessionContext value={session}>{children}</SessionContext>
}
