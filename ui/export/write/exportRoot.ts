import { localStore } from '#ui/data/localStore.ts'
import { sanitizeExportFileName } from './exportNames.ts'

export const EXPORT_ROOT_STORAGE_KEY = 'tm_creation_export_root'
export const DEFAULT_EXPORT_ROOT = 'exports'

/** The name of the folder for exports in the `legacy` layout. */
export const getExportRootName = (): string =>
  sanitizeExportFileName(localStore.read(EXPORT_ROOT_STORAGE_KEY), DEFAULT_EXPORT_ROOT)

/** Stores the name in a form that a folder can have, and returns that. */
export function setExportRootName(name: string): string {
  const cleaned = sanitizeExportFileName(name, DEFAULT_EXPORT_ROOT)
  localStore.write(EXPORT_ROOT_STORAGE_KEY, cleaned)
  return cleaned
}
