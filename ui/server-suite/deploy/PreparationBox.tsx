/*
 * Lets the user choose whether a deploy first moves stale files out of the workspace, run that
 * step at once, and deal with the quarantine folder afterwards. All state and actions come from
 * the preparation object, and the box adds only the question before clearing.
 */
import { Brush } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { askUser } from '#ui/kit/dialogs/askUser.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { CommandLine } from './FallbackCommand.tsx'
import type { useWorkspacePreparation } from './useWorkspacePreparation.ts'

interface PreparationBoxProps {
  /**
   * Handed in by DeployPanel and not created here, so that the checkbox changes the same state
   * that the deploy reads in its prepare step.
   */
  preparation: ReturnType<typeof useWorkspacePreparation>
  /**
   * Enables only the Prepare Now button. The checkbox can be changed without a server folder.
   */
  hasServer: boolean
}

export function PreparationBox({ preparation, hasServer }: PreparationBoxProps) {
  const { prepareRunning, prepareResult: report, prepareFallbackCommand: command } = preparation

  // Asks first because the files can't be brought back after clearing. Opening the quarantine
  // needs no question.
  async function clearAfterQuestion() {
    const isSure = await askUser({
      title: 'Clear the quarantine?',
      description: 'Clear the reviewed quarantine folder? This permanently removes the quarantined files.',
      confirmLabel: 'Clear Quarantine',
    })
    if (isSure) preparation.clearPreparedQuarantine()
  }

  // The report line depends on moved: 3 gives ': 3 item(s) quarantined before binning.' after the
  // status, and 0 says that nothing stale was found. The two quarantine buttons depend on
  // quarantineRoot instead, so they appear only when the report names a folder.
  return (
    <div className="grid gap-3 rounded-xl border border-line p-3">
      <div className="flex flex-wrap items-start justify-between gap-3">
        <label className="flex min-w-0 flex-1 basis-80 gap-3">
          <input
            type="checkbox"
            className="mt-1 size-4 shrink-0 accent-primary"
            checked={preparation.prepareBeforeDeploy}
            onChange={event => preparation.setPrepareBeforeDeploy(event.target.checked)}
          />
          <span>
            <span className="block font-medium">Prepare bin workspace before deploy</span>
            <span className="text-sm text-muted">
              Moves stale localdata, old backups, and old binning logs into a dated quarantine folder before deployment.
            </span>
          </span>
        </label>
        <WorkButton icon={Brush} working={prepareRunning} disabled={!hasServer} onClick={preparation.prepareNow}>
          Prepare Now
        </WorkButton>
      </div>
      {command && <CommandLine command={command} />}
      {report && (
        <p>
          <strong>{report.status}</strong>
          {report.moved > 0
            ? `: ${report.moved} item(s) quarantined before binning.`
            : ': no stale workspace items found.'}
        </p>
      )}
      {report?.quarantineRoot && (
        <div className="tm-row">
          <Button onClick={() => void preparation.openPreparedQuarantine()}>Open Quarantine</Button>
          <Button onClick={() => void clearAfterQuestion()}>Clear Reviewed Quarantine</Button>
        </div>
      )}
    </div>
  )
}
