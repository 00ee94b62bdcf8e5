import { useEffect, useState } from 'react'
import type { UpdaterState } from '#bridge/updaterChannels.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'

const IDLE: UpdaterState = { status: 'idle', message: '', progress: null, error: null, version: null }

/**
 * Returns the host's updater and its latest state. The state is undefined until the host has answered. Otherwise a
 * button that isn't needed would show for a moment.
 */
export function useUpdater() {
  const [updater] = useState(() => hostBridge()?.updater)
  const [state, setState] = useState<UpdaterState>()

  useEffect(() => {
    if (!updater) return
    updater.onStatus(setState)
    // The answer is ignored if the host has reported a newer state meanwhile.
    const answer = (answered: UpdaterState) => setState(pushed => pushed ?? answered)
    updater.getStatus().then(answer, error => {
      console.error('The updater did not answer:', error)
      answer(IDLE)
    })
    return () => updater.removeStatusListener()
  }, [updater])

  return { updater, state }
}
