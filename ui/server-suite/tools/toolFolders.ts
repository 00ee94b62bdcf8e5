import { storedFolders } from '../folders/storedFolders.ts'
import type { Findings } from '../folders/useSmartScan.ts'

/** The stored folders of City Hall: its own, and the one that it deploys from. */
export const cityHallConfig = storedFolders('tm_cityhall_config', ['cityHallRoot', 'contentToDeploy'])
export const cityIconConfig = storedFolders('tm_cityicon_config', ['root'])
export const cityVaultConfig = storedFolders('tm_cityvault_config', ['root'])

/**
 * Stores the folders of the tools that a scan has found. What else was stored for such a tool is dropped, because it
 * belonged to the old folder.
 */
export function storeFoundTools({ cityHallRoot, cityIconRoot, cityVaultRoot }: Findings): void {
  if (cityHallRoot) cityHallConfig.save({ cityHallRoot })
  if (cityIconRoot) cityIconConfig.save({ root: cityIconRoot })
  if (cityVaultRoot) cityVaultConfig.save({ root: cityVaultRoot })
}
