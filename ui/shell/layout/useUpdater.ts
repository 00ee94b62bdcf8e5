import { useEffect, useState } from 'react'
import type { UpdaterState } from '#bridge/updaterChannels.ts'
import { hostBridge } from '#ui/data/hostBridge.ts'

const IDLE: UpdaterState = { status: 'idle', message: '', progress: null, error: null, version: null }

/** The host's updater and its latest state; without a host there is no updater. */
export function useUpdater() {
  const [updater] = useState(() => hostBridge()?.updater)
  const [state, setState] = useState(IDLE)

  useEffect(() => {
    if (!updater) return
    let heard = false
    updater.onStatus(pushed => {
      heard = true
      setState(pushed)
    })
    updater.getStatus().then(
      // An answer that comes after a push is older than it.
      answered => !heard && setState(answered),
      error => console.error('The updater did not answer:', error),
    )
    return () => {
      heard = true
      updater.removeStatusListener()
    }
  }, [updater])

  return { updater, state }
}
