import { basename } from 'node:path'
import { findStandingBackup } from './deploy/backup.ts'
import { undo } from './deploy/undo.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { reportFailure } from './masterPipeline.ts'
import { type ServerFolders, openWorkspace } from './workspace.ts'

/** How long to wait for the binner, which may go on after the run was stopped until it is ended by force. */
const PATIENCE_MS = 10_000

interface StoppedRun extends ServerFolders {
  /** The name of the last backup before the deploy began; empty if there was none. */
  lastBackup: string
}

/** Undoes a deploy that was stopped, once nothing of it runs any more. */
export async function afterStop({ ouroRoot, clientRoot, lastBackup }: StoppedRun) {
  try {
    const workspace = openWorkspace(ouroRoot, clientRoot)
    const kept = await inWorkspace(
      workspace,
      async tookBack => {
        const last = await findStandingBackup(workspace)
        // The deploy may have finished at the very moment when it was stopped.
        const isFinished = last && basename(last.folder) > lastBackup
        return [...tookBack.slice(1), ...(isFinished ? await undo(workspace, last) : [])]
      },
      PATIENCE_MS,
    )
    const standing = await findStandingBackup(workspace)
    const message = ['The deploy was stopped. The server is as it was before.', ...kept].join(' ')
    const deploy = { backupDir: standing?.folder ?? '' }
    return { ok: true, status: 'STOPPED', message, binnerResult: { ok: false, deploy } }
  } catch (error) {
    const reason = inWords(error)
    return reportFailure(
      { ouroRoot, clientRoot },
      `The deploy was stopped. What it has changed is not taken back yet. ${reason}`,
    )
  }
}
