/*
 * Shows the output of programs started by the suite, or an explanation in a plain browser, where
 * there is no host to run them. The records come from the process store, and each listed one gets
 * a box that can stop or clear it. The scan button works independently of this list.
 */
import { Button } from '#ui/kit/Button.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { hasLauncherBridge } from '../folders/launcherApi.ts'
import { SmartScanButton } from '../folders/SmartScanButton.tsx'
import { useSmartScan } from '../folders/useSmartScan.ts'
import { SuitePage } from '../SuitePage.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { ProcessBox } from './ProcessBox.tsx'
import { clearAllProcesses, clearProcess, useProcessMonitor } from './processStore.ts'

/** Every program that the suite has started, and what it prints. */
export function LauncherDiagnostics() {
  // Without a callback, the findings are not kept: here a scan only shows its message.
  const smartScan = useSmartScan()
  const isDesktop = hasLauncherBridge()
  return (
    <SuitePage
      title="Diagnostics"
      subtitle="Real-time process output, readiness reports, and deployment logs."
      size="wide"
      actions={
        <>
          <SmartScanButton smartScan={smartScan} />
          <StatusPill variant={isDesktop ? 'success' : 'warning'}>
            {isDesktop ? 'Desktop mode' : 'Browser mode'}
          </StatusPill>
        </>
      }
    >
      {isDesktop ? (
        <ProcessMonitor />
      ) : (
        <EmptyState
          title="Diagnostics are limited in browser mode"
          description="Run the Tessmark desktop app to capture live process output from batch files and server controls."
        />
      )}
    </SuitePage>
  )
}

/**
 * A component of its own, so that the store's hook is used only when the desktop host is there.
 */
function ProcessMonitor() {
  // The store can hold runs that have left the list, kept for a page of their own until the next
  // run of the same name. Without this filter they would show up here again.
  const listed = useProcessMonitor().filter(({ isListed }) => isListed)
  if (listed.length === 0)
    return (
      <EmptyState
        title="No active server processes"
        description="Start deployment or server controls from the Server Suite hub. Output will appear here while this page is open."
      />
    )
  return (
    <SuitePanel
      title="Process Monitor"
      description="Real-time output from running batch files and server processes. Completed processes auto-remove after 10 seconds."
      actions={<Button onClick={clearAllProcesses}>Clear All</Button>}
    >
      {listed.map(process => (
        <ProcessBox key={process.id} process={process} onClear={() => clearProcess(process.id)} />
      ))}
    </SuitePanel>
  )
}
