/*
 * Starts the readiness check and shows its report, or its output as long as there is no report.
 * The harness comes from the page, which uses the same result to unlock the deploy, so this panel
 * keeps no state of its own.
 */
import { ShieldCheck } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { FallbackCommand } from './FallbackCommand.tsx'
import { ReadinessSuiteResults } from './ReadinessSuiteResults.tsx'
import { RunOutput } from './RunOutput.tsx'
import type { useReadinessHarness } from './useReadinessHarness.ts'

/** Colours for the results of the check. Every other result is a failure. */
const TONES = new Map<string, StatusTone>([
  ['READY', 'success'],
  ['PARTIAL', 'warning'],
])

export const ReadinessPanel = ({ harness }: { harness: ReturnType<typeof useReadinessHarness> }) => {
  // The button has no folder condition, unlike those for the bin setup and the preparation.
  // LastDeployBox sends users to it by its label after a run that was cut off, so the two texts
  // must stay the same.
  const { readinessRunning, readinessResult: report, readinessFallbackCommand: command } = harness
  // The report and the process output exclude each other: the output and the note about disk space
  // are drawn only while the harness holds no report. Open Logs needs a logsRoot in the report.
  return (
    <SuitePanel
      title="Server Readiness Check"
      description="Export fixture content, stage it through the merge pipeline, run the binner, and report failures."
      actions={
        <WorkButton icon={ShieldCheck} working={readinessRunning} onClick={harness.runReadinessHarness}>
          Run Readiness Check
        </WorkButton>
      }
    >
      {command && <FallbackCommand command={command} hint="Run this from the project root:" />}
      {report && (
        <div className="tm-row">
          <StatusPill variant={TONES.get(report.status) ?? 'error'}>{report.status}</StatusPill>
          <p className="min-w-0 flex-1">{report.humanSummary}</p>
          {report.logsRoot && <Button onClick={() => void harness.openReadinessLogs()}>Open Logs</Button>}
        </div>
      )}
      {report && <ReadinessSuiteResults report={report} />}
      {!report && (
        <>
          <p className="text-sm text-muted">
            Content is tried on a copy of your server's workspace. While the check runs, that takes as much room again:
            gigabytes on a large server.
          </p>
          <RunOutput name="readiness-harness" />
        </>
      )}
    </SuitePanel>
  )
}
