import { basename } from 'node:path'
import { findStandingBackup } from './deploy/backup.ts'
import { undo } from './deploy/undo.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { reportFailure } from './masterPipeline.ts'
import { openWorkspace } from './workspace.ts'

/** The binner may outlive the run that was stopped by the time it takes to end it by force. */
const PATIENCE_MS = 10_000

interface StoppedRun {
  ouroRoot: string
  /** When the deploy began, in the form that names the folders of backups. */
  since: string
}

/** Undoes a deploy that was stopped, once nothing of it runs any more. */
export async function afterStop({ ouroRoot, since }: StoppedRun) {
  try {
    const workspace = openWorkspace(ouroRoot)
    const standing = await inWorkspace(
      workspace,
      async () => {
        const last = await findStandingBackup(workspace)
        // The deploy may have finished at the very moment when it was stopped.
        if (last && basename(last.folder) >= since) await undo(workspace, last)
        return findStandingBackup(workspace)
      },
      PATIENCE_MS,
    )
    const message = 'The deploy was stopped. The server is as it was before.'
    const deploy = { backupDir: standing?.folder ?? '' }
    return { ok: true, status: 'STOPPED', message, binnerResult: { ok: false, deploy } }
  } catch (error) {
    const reason = inWords(error)
    return reportFailure(ouroRoot, `The deploy was stopped. What it has changed is not taken back yet. ${reason}`)
  }
}
