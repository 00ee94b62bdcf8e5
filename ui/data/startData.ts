import { removeExpiredDrafts } from './drafts.ts'
import { recordDiagnosticsWarning, restoreDiagnosticsSession } from './sessionDiagnostics.ts'
import { storageManager } from './storageManager.ts'

/** Prepares the data layer. The page's entry calls it once, before anything is shown. */
export function startData(): void {
  console.info(`storageMode: ${storageManager.mode}`)
  console.info('cloud client: off')
  console.info('local provider enabled: true')
  restoreDiagnosticsSession()
  recordDiagnosticsWarning('The cloud client is disabled: Tessmark runs locally and offline first.', 'cloudClient')
  removeExpiredDrafts()
}
