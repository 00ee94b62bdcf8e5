import { useEffect, useState } from 'react'
import type { UpdaterState } from '#bridge/updaterChannels.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'

const IDLE: UpdaterState = { status: 'idle', message: '', progress: null, error: null, version: null }

/**
 * The host's updater and its latest state; without a host there is no updater. There is no state before the host has
 * answered, or a button that it turns out not to need would show for a moment.
 */
export function useUpdater() {
  const [updater] = useState(() => hostBridge()?.updater)
  const [state, setState] = useState<UpdaterState>()

  useEffect(() => {
    if (!updater) return
    updater.onStatus(setState)
    // An answer that comes after a push is older than it.
    const answer = (answered: UpdaterState) => setState(pushed => pushed ?? answered)
    updater.getStatus().then(answer, error => {
      console.error('The updater did not answer:', error)
      answer(IDLE)
    })
    return () => updater.removeStatusListener()
  }, [updater])

  return { updater, state }
}
