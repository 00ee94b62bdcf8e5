import { localStore } from '#ui/data/localStore.ts'
import { sanitizeExportFileName } from './exportNames.ts'

export const EXPORT_ROOT_STORAGE_KEY = 'tm_creation_export_root'
export const DEFAULT_EXPORT_ROOT = 'exports'

/** The folder that exports of the older layout are put into. */
export const getExportRootName = (): string =>
  sanitizeExportFileName(localStore.read(EXPORT_ROOT_STORAGE_KEY), DEFAULT_EXPORT_ROOT)

/** Stores the name as it can be used, and answers it. */
export function setExportRootName(name: string): string {
  const cleaned = sanitizeExportFileName(name, DEFAULT_EXPORT_ROOT)
  localStore.write(EXPORT_ROOT_STORAGE_KEY, cleaned)
  return cleaned
}
