/*
 * Shows how the last deploy or rollback ended and offers to roll it back. A report without a
 * status stands for a run that was cut off, and gets its own advice unless a rollback is under
 * way. The box only asks for confirmation; the rollback itself and its running state belong to the
 * parent.
 */
import { Undo2 } from 'lucide-react'
import type { PipelineReport } from '#ui/data/lastDeploy.ts'
import { askUser } from '#ui/kit/dialogs/askUser.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { NameList } from './NameList.tsx'

interface LastDeployBoxProps {
  report: PipelineReport
  rollbackRunning: boolean
  onRollBack: () => void
}

/** The result of the last deploy, with a button to roll it back. */
export function LastDeployBox({ report, rollbackRunning, onRollBack }: LastDeployBoxProps) {
  // The told list may be absent, and the empty default lets the code below map it regardless. Its
  // sentences are used as React keys, so they must differ within a report.
  const { ok, status, backupDir, told = [], begun } = report

  async function rollBackAfterQuestion() {
    const isSure = await askUser({
      title: 'Roll back the last deploy?',
      description: 'Roll back the last deployed client/server bins using the recorded backup?',
      confirmLabel: 'Roll Back',
    })
    // Any falsy answer ends here with nothing changed.
    if (isSure) onRollBack()
  }

  // A running rollback hides the stored status, and a missing status reads UNKNOWN. The button
  // depends on backupDir alone, so a deploy that failed can be rolled back too, although the words
  // about an available backup also need ok.
  return (
    <section aria-label="Last One-Click Deploy" className="grid gap-3 rounded-xl border border-line p-3">
      <div className="flex flex-wrap items-start justify-between gap-3">
        <div className="min-w-0 flex-1 basis-80">
          <h3 className="font-semibold">Last One-Click Deploy</h3>
          <p>
            Status: {rollbackRunning ? 'ROLLING BACK' : status || 'UNKNOWN'}
            {ok && backupDir ? ' with rollback backup available.' : '.'}
          </p>
          {!status && !rollbackRunning && (
            <p>
              Tessmark was closed before this {begun?.isRollback ? 'rollback' : 'deploy'} had ended, so the server may
              be half changed. Press “Run Readiness Check”: that takes back what is unfinished, and tells how far it has
              come.
            </p>
          )}
          {told.map(({ sentence, names }) => (
            <div key={sentence} className="my-2 grid gap-1">
              <p>{names.length > 0 ? `${sentence}:` : sentence}</p>
              {names.length > 0 && <NameList names={names} />}
            </div>
          ))}
          {backupDir && <p className="text-sm break-words text-muted">Backup: {backupDir}</p>}
        </div>
        <WorkButton
          icon={Undo2}
          working={rollbackRunning}
          disabled={!backupDir}
          onClick={() => void rollBackAfterQuestion()}
        >
          Roll Back Last Deploy
        </WorkButton>
      </div>
    </section>
  )
}
