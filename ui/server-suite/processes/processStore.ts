import { useSyncExternalStore } from 'react'
import { launcherApi } from '../folders/launcherApi.ts'
import {
  type ProcessRecord,
  withExit,
  withoutAnyListed,
  withoutListed,
  withoutRun,
  withOutput,
  withStarted,
} from './processRecords.ts'

const LISTED_AFTER_EXIT_MS = 10_000
/** The shortest time between two updates of the page, which must stay usable while a program prints a lot. */
const UPDATE_INTERVAL_MS = 100

let records: readonly ProcessRecord[] = []
let isWatching = false
let nextUpdate: ReturnType<typeof setTimeout> | undefined
const viewers = new Set<() => void>()

function update(changed: readonly ProcessRecord[]) {
  records = changed
  nextUpdate ??= setTimeout(() => {
    nextUpdate = undefined
    viewers.forEach(show => show())
  }, UPDATE_INTERVAL_MS)
}

/**
 * Records every program that the host starts, from the first page of the suite on: a server that was started on one
 * page is shown on every other.
 */
export function watchProcesses(): void {
  const launcher = launcherApi()
  if (isWatching || !launcher) return
  isWatching = true
  launcher.onProcessStarted(started => update(withStarted(records, started)))
  launcher.onProcessOutput(chunk => update(withOutput(records, chunk)))
  launcher.onProcessExited(exit => {
    update(withExit(records, exit))
    setTimeout(() => clearProcess(exit.id), LISTED_AFTER_EXIT_MS)
  })
}

export const clearProcess = (id: string) => update(withoutListed(records, id))
/** Removes earlier runs of this name with their output. */
export const clearRun = (name: string) => update(withoutRun(records, name))
export const clearAllProcesses = () => update(withoutAnyListed(records))

function subscribe(show: () => void) {
  viewers.add(show)
  return () => void viewers.delete(show)
}

export const useProcessMonitor = () => useSyncExternalStore(subscribe, () => records)
