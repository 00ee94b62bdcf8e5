import { storedFolders } from '../folders/storedFolders.ts'
import type { Findings } from '../folders/useSmartScan.ts'

/** City Hall, and the folder that it deploys from. */
export const cityHallConfig = storedFolders('tm_cityhall_config', ['cityHallRoot', 'contentToDeploy'])
export const cityIconConfig = storedFolders('tm_cityicon_config', ['root'])
export const cityVaultConfig = storedFolders('tm_cityvault_config', ['root'])

/** A tool that a scan has found starts afresh: what was known of its old folder no longer holds. */
export function storeFoundTools({ cityHallRoot, cityIconRoot, cityVaultRoot }: Findings): void {
  if (cityHallRoot) cityHallConfig.save({ cityHallRoot })
  if (cityIconRoot) cityIconConfig.save({ root: cityIconRoot })
  if (cityVaultRoot) cityVaultConfig.save({ root: cityVaultRoot })
}
