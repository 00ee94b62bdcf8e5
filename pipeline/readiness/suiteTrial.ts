import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import type { SuiteContract } from '#ui/export/contracts/suiteContract.ts'
import { EXPORT_FOLDERS } from '#ui/export/write/exportFolders.ts'
import { fileNameOf } from '../places.ts'
import { TRIAL_NAME, makeTrialContent } from './trialContent.ts'

/** Made-up content of one suite, and how far its trial has come. */
export interface SuiteTrial {
  contract: SuiteContract
  /** The exported files by their paths. */
  files: ReadonlyMap<string, string>
  reached: 'WRITTEN' | 'MERGED' | 'PASSED'
  /** The server's files that it goes into. */
  targets: readonly string[]
  failure?: string
}

const SUMMARIES = {
  WRITTEN: 'Its files can be written. Nothing has been tried on a server.',
  MERGED: "Goes into the server's files. It has not been binned.",
  PASSED: 'Merged, binned and copied, on a copy of your server.',
}

export async function writeTrial(contract: SuiteContract): Promise<SuiteTrial> {
  const [folder = ''] = contract.targetFoldersUnderLocaldata
  const files = (await makeTrialContent(contract.suiteKey)).map(({ filename, section, content }) => {
    const place = section ?? (filename.endsWith('.ms') ? EXPORT_FOLDERS.strings : folder)
    return [`${place}/${filename}`, content] as const
  })
  return { contract, files: new Map(files), reached: 'WRITTEN', targets: [] }
}

/** Writes the files as the page exports them: a folder for each suite, and the files at their places in it. */
export async function exportTrials(folder: string, trials: readonly SuiteTrial[]): Promise<string> {
  for (const { contract, files } of trials) {
    for (const [path, content] of files) {
      const file = join(folder, contract.suiteKey, path)
      await mkdir(dirname(file), { recursive: true })
      await writeFile(file, content)
    }
  }
  return folder
}

/** What the page shows of a suite. */
export function reportTrial({ contract, files, reached, targets, failure }: SuiteTrial, logLocation: string) {
  const wasBinned = reached === 'PASSED'
  const [target = '', ...others] = targets
  return {
    suiteKey: contract.suiteKey,
    suiteName: contract.suiteName,
    status: failure !== undefined ? 'FAILED' : wasBinned ? 'READY' : 'PARTIAL',
    summary: failure ?? SUMMARIES[reached],
    report: {
      entity: TRIAL_NAME,
      filesGenerated: [...files.keys()],
      filesStaged: targets,
      mergeTarget: fileNameOf(target) + (others.length > 0 ? ` and ${others.length} more` : ''),
      binnerResult: wasBinned ? 'Binned' : 'Not binned',
      binnerRouteMode: 'binner-command.txt',
      deployResult: wasBinned ? 'Copied to trial folders' : 'Not copied',
      ...(failure !== undefined && { failureReason: failure, logLocation }),
    },
  }
}
