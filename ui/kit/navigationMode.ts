/*
 * Keeps the user's choice of how the navigation opens. Stored text and new values pass through the
 * same check, so callers only ever get one of the two modes. A change takes two calls: store the
 * mode, then announce what was returned.
 */
import { localStore } from '#ui/data/localStore.ts'
import { announce } from './announce.ts'

export type NavigationMode = 'panel' | 'button'

export const NAVIGATION_MODE_OPTIONS: readonly { value: NavigationMode; label: string }[] = [
  { value: 'panel', label: 'Sliding panel (hover the left edge)' },
  { value: 'button', label: 'Menu button (three lines)' },
]

const NAVIGATION_MODE_KEY = 'tm-navigation-mode'
export const NAVIGATION_MODE_EVENT = 'tm-navigation-mode-change'

/**
 * Only the exact text "button" gives "button"; null, "BUTTON" or anything else gives "panel".
 */
export const readNavigationMode = (value: unknown): NavigationMode => (value === 'button' ? 'button' : 'panel')

export const getNavigationMode = () => readNavigationMode(localStore.read(NAVIGATION_MODE_KEY))

/** Stores the mode and returns it as stored. The caller must announce it. */
export function setNavigationMode(value: unknown): NavigationMode {
  const mode = readNavigationMode(value)
  localStore.tryWrite(NAVIGATION_MODE_KEY, mode)
  return mode
}

export const announceNavigationMode = (mode: NavigationMode) => announce(NAVIGATION_MODE_EVENT, { mode })
