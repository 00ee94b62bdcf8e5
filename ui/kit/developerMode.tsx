/*
 * Keeps the developer mode switch in local storage and shares it with components through a
 * context. A write stores the value, then announces it; the provider hears announcements from this
 * window and `storage` events from others, so all of them converge on the stored value.
 */
import { createContext, type ReactNode, use, useEffect, useMemo, useState } from 'react'
import { localStore } from '#ui/data/localStore.ts'
import { announce } from './announce.ts'
import { useAnnouncement } from './useAnnouncement.ts'

const DEVELOPER_MODE_KEY = 'tm-developer-mode'
const DEVELOPER_MODE_EVENT = 'tm:developer-mode-changed'

export interface DeveloperMode {
  isDeveloperMode: boolean
  setDeveloperMode: (value: unknown) => boolean
  toggleDeveloperMode: () => boolean
}

/**
 * Used by components without a provider above them: the mode is off, and the setters change
 * nothing and return false.
 */
const OUTSIDE: DeveloperMode = {
  isDeveloperMode: false,
  setDeveloperMode: () => false,
  toggleDeveloperMode: () => false,
}

const DeveloperModeContext = createContext(OUTSIDE)

export const useDeveloperMode = () => use(DeveloperModeContext)

/**
 * Only the exact text "true" counts, so a missing entry means off.
 */
export const readDeveloperMode = () => localStore.read(DEVELOPER_MODE_KEY) === 'true'

/**
 * Goes by truthiness: 0 and '' turn the mode off, any non-empty string turns it on. The result is
 * what was requested.
 */
export function writeDeveloperMode(value: unknown): boolean {
  const enabled = Boolean(value)
  localStore.tryWrite(DEVELOPER_MODE_KEY, String(enabled))
  announce(DEVELOPER_MODE_EVENT, { enabled })
  return enabled
}

export function DeveloperModeProvider({ children }: { children: ReactNode }) {
  const [isDeveloperMode, setMode] = useState(readDeveloperMode)

  // A detail without a boolean falls back to the stored value, which is why writing comes before
  // announcing.
  useAnnouncement(DEVELOPER_MODE_EVENT, ({ enabled }) =>
    setMode(typeof enabled === 'boolean' ? enabled : readDeveloperMode()),
  )

  // Browsers fire `storage` only in the other windows, so this complements the announcement.
  useEffect(() => {
    const onStorage = ({ key }: StorageEvent) => {
      // No key: another window cleared the storage.
      if (key === null || key === DEVELOPER_MODE_KEY) setMode(readDeveloperMode())
    }
    globalThis.addEventListener('storage', onStorage)
    return () => globalThis.removeEventListener('storage', onStorage)
  }, [])

  const value = useMemo(() => {
    const setDeveloperMode = (next: unknown) => {
      const enabled = writeDeveloperMode(next)
      setMode(enabled)
      return enabled
    }
    return { isDeveloperMode, setDeveloperMode, toggleDeveloperMode: () => setDeveloperMode(!isDeveloperMode) }
  }, [isDeveloperMode])

  return <DeveloperModeContext value={value}>{children}</DeveloperModeContext>
}
