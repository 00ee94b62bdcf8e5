import { resolve } from 'node:path'
import { type Backup, findStandingBackup, listBackups } from './deploy/backup.ts'
import { checkBackup } from './deploy/checkBackup.ts'
import { findChangedSince } from './deploy/findChangedSince.ts'
import { DeployQuestion } from './deploy/tell.ts'
import { undo } from './deploy/undo.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { type ServerFolders, type Workspace, openWorkspace } from './workspace.ts'

interface Rollback extends ServerFolders {
  backupDir: string
  /** With `ask`, the user is asked before changes of others are undone. Otherwise the report says where they are kept. */
  changed?: 'ask' | undefined
}

/** Undoes a deploy, and first all later ones, since they changed its result. Returns sentences for the user. */
async function takeBackTo(workspace: Workspace, { backupDir, changed }: Rollback): Promise<string[]> {
  const backups = await listBackups(workspace)
  const wanted = backups.findIndex(({ folder }) => resolve(folder) === resolve(backupDir))
  if (wanted < 0) throw new Error(`There is no backup of a deploy in ${backupDir}.`)
  const standing = backups.slice(0, wanted + 1).filter(({ journal }) => journal.state === 'deployed')
  if (standing.length === 0) return ['That deploy has been taken back already.']
  for (const backup of standing) checkBackup(workspace, backup)
  const question = await findChangedSince(workspace, standing)
  if (changed === 'ask' && (question.files.length > 0 || question.binned > 0 || question.lostClients.length > 0)) {
    throw new DeployQuestion('Others have changed files since that deploy.', { changed: question })
  }
  const told = ['The server is as it was before the deploy.']
  for (const backup of standing) told.push(...(await undo(workspace, backup, true)))
  return told
}

/**
 * Undoes a deploy, and reports the backup of the one before, which the page offers next. On failure it shows `output`.
 */
export async function rollBack(rollback: Rollback) {
  const report = (ok: boolean, message: string, standing?: Backup, told: readonly string[] = []) => ({
    ok,
    message,
    output: message,
    told: told.map(sentence => ({ sentence, names: [] })),
    binnerResult: { deploy: { backupDir: standing?.folder ?? '' } },
  })
  try {
    const workspace = openWorkspace(rollback.ouroRoot, rollback.clientRoot)
    const told = await inWorkspace(workspace, async tookBack => [
      ...(await takeBackTo(workspace, rollback)),
      ...tookBack,
    ])
    return report(true, told.join(' '), await findStandingBackup(workspace), told.slice(1))
  } catch (error) {
    const failure = report(false, inWords(error))
    return error instanceof DeployQuestion ? { ...failure, ...error.fields } : failure
  }
}
