import { resolve } from 'node:path'
import { type Backup, findStandingBackup, listBackups } from './deploy/backup.ts'
import { undo } from './deploy/undo.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { type Workspace, openWorkspace } from './workspace.ts'

/** Undoes a deploy. Later ones are undone first, because they were built upon it. */
async function takeBackTo(workspace: Workspace, backupDir: string): Promise<string> {
  const backups = await listBackups(workspace)
  const wanted = backups.findIndex(({ folder }) => resolve(folder) === resolve(backupDir))
  if (wanted < 0) throw new Error(`There is no backup of a deploy in ${backupDir}.`)
  const standing = backups.slice(0, wanted + 1).filter(({ journal }) => journal.state === 'deployed')
  for (const backup of standing) await undo(workspace, backup)
  return standing.length > 0 ? 'The server is as it was before the deploy.' : 'That deploy has been taken back already.'
}

/**
 * Undoes a deploy, and reports the backup of the one before, which the page offers next. On failure it shows `output`.
 */
export async function rollBack({ ouroRoot, backupDir }: { ouroRoot: string; backupDir: string }) {
  const report = (ok: boolean, message: string, standing?: Backup) => ({
    ok,
    message,
    output: message,
    binnerResult: { deploy: { backupDir: standing?.folder ?? '' } },
  })
  try {
    const workspace = openWorkspace(ouroRoot)
    const message = await inWorkspace(workspace, () => takeBackTo(workspace, backupDir))
    return report(true, message, await findStandingBackup(workspace))
  } catch (error) {
    return report(false, inWords(error))
  }
}
