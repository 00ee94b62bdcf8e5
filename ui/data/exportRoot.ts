import { localStore } from './localStore.ts'

const EXPORT_ROOT_KEY = 'tm_creation_export_root'
const DEFAULT_EXPORT_ROOT = 'exports'

/** Everything that no system takes in a folder's name: some marks, and whatever stands before the blank. */
const FORBIDDEN = /[<>:"/\\|?*]|[^ -\u{10ffff}]/gu

const cleanFolderName = (name: string) =>
  name.replace(FORBIDDEN, '_').replace(/\s+/g, ' ').trim() || DEFAULT_EXPORT_ROOT

/** The folder that exports of the older layout are put into. */
export const getExportRootName = () => cleanFolderName(localStore.read(EXPORT_ROOT_KEY) ?? '')

/** Stores the name as it can be used, and answers it. */
export function setExportRootName(name: string): string {
  const cleaned = cleanFolderName(name)
  localStore.write(EXPORT_ROOT_KEY, cleaned)
  return cleaned
}
