import type { PathCheck } from '../folders/launcherApi.ts'

/** The batch files of a packaged server, which start, stop and set it up. */
export const CITYVAULT_BATCH_FILES = [
  { key: 'Startup_Server.bat', label: 'Startup Server' },
  { key: 'Startup_Server_All_Maps.bat', label: 'Startup Server (All Maps)' },
  { key: 'Shutdown_Server.bat', label: 'Shutdown Server' },
  { key: 'Client.bat', label: 'Client' },
  { key: 'Account_Tool.bat', label: 'Account Tool' },
  { key: 'Configure_Your_Server.bat', label: 'Configure Your Server' },
] as const

export type BatchFileKey = (typeof CITYVAULT_BATCH_FILES)[number]['key']

export interface BatchFileCheck {
  key: BatchFileKey
  label: string
  found: boolean
}

/** Checks which of the batch files exist in the folder. A folder with the name of one doesn't count. */
export const scanCityVaultBatchFiles = (root: string, check: PathCheck): Promise<readonly BatchFileCheck[]> =>
  Promise.all(
    CITYVAULT_BATCH_FILES.map(async file => {
      const answer = root ? await check(`${root}\\${file.key}`, root) : undefined
      return { ...file, found: answer?.exists === true && answer.type === 'file' }
    }),
  )
