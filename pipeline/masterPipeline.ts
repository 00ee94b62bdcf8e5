import { resolve } from 'node:path'
import type { DeployAnswers } from '#bridge/launcherChannels.ts'
import { findStandingBackup } from './deploy/backup.ts'
import { readBinnerCommand } from './deploy/binnerCommand.ts'
import { type DeployResult, deploy } from './deploy/deploy.ts'
import { findGaps } from './deploy/findGaps.ts'
import { DeployQuestion, inOneLine } from './deploy/tell.ts'
import { inWords } from './inWords.ts'
import { inWorkspace } from './inWorkspace.ts'
import { TOOL_FOLDER } from './toolFolder.ts'
import { type ServerFolders, openWorkspace } from './workspace.ts'

interface Folders extends DeployAnswers, ServerFolders {
  creationsRoot: string
}

const findWayBack = async ({ ouroRoot, clientRoot }: ServerFolders) =>
  (await findStandingBackup(openWorkspace(ouroRoot, clientRoot)))?.folder ?? ''

export async function reportFailure(server: ServerFolders, message: string) {
  // A later deploy that failed must not hide how to undo the one before it.
  const backupDir = await findWayBack(server).catch(() => '')
  // The page shows the status inside a sentence of its own.
  const status = message.replace(/\.$/, '')
  return { ok: false, status, message, binnerResult: { ok: false, deploy: { backupDir } } }
}

async function reportOf(server: ServerFolders, work: () => Promise<DeployResult>) {
  try {
    const { merged, backupDir, binned, copied, told } = await work()
    const message = [
      `Your content went into ${merged} of the server's files. How they were is kept in ${backupDir}.`,
      ...told.map(inOneLine),
    ].join(' ')
    const binnerResult = { ok: true, binned, deploy: { backupDir, copied } }
    return { ok: true, status: 'DEPLOYED', message, told, binnerResult }
  } catch (error) {
    const failure = await reportFailure(server, inWords(error))
    // The page asks the user, and starts the run again with the answer.
    return error instanceof DeployQuestion ? { ...failure, ...error.fields } : failure
  }
}

/**
 * Deploys exported content to a test server. A merge tool in another folder is not run: that folder comes from the
 * page, and whoever controls the page must not choose what runs.
 */
export const runMasterPipeline = ({
  creationsRoot,
  ouroRoot,
  clientRoot,
  mergeTool,
  ...answers
}: Folders & { mergeTool?: string | undefined }) =>
  reportOf({ ouroRoot, clientRoot }, async () => {
    if (mergeTool && resolve(mergeTool) !== TOOL_FOLDER) {
      console.log(`Content is merged by Tessmark itself. The merge tool in ${mergeTool} is left alone.`)
    }
    const workspace = openWorkspace(ouroRoot, clientRoot)
    const command = await readBinnerCommand()
    const [gap] = findGaps(workspace, command)
    if (gap) throw new Error(gap)
    return inWorkspace(workspace, tookBack =>
      deploy(workspace, creationsRoot, { binner: { command }, answers, tookBack }),
    )
  })

/** Only merges content, for the server's own batch files, which do the binning and copying. */
export const mergeOnly = ({ creationsRoot, ouroRoot, clientRoot, ...answers }: Folders) =>
  reportOf({ ouroRoot, clientRoot }, () => {
    const workspace = openWorkspace(ouroRoot, clientRoot)
    return inWorkspace(workspace, tookBack => deploy(workspace, creationsRoot, { answers, tookBack }))
  })
