import { sparingDevices } from '#ui/records/deviceNames.ts'
import { textOf } from '#ui/records/looseValue.ts'

/** What no system takes in the name of a file or folder: some marks, and whatever stands before the blank. */
export const FORBIDDEN_IN_NAMES = /[<>:"/\\|?*]|[^ -\u{10ffff}]/gu

/** No browser writes a file or folder whose name ends in a dot; one of dots alone would even lead out of its folder. */
const LAST_DOTS = /[.\s]+$/

/** A name of a file or of an export folder. Blanks stay, unlike in `sanitizeExportName`. */
export const sanitizeExportFileName = (name: unknown, fallback = 'Export'): string =>
  sparingDevices(textOf(name).trim().replace(FORBIDDEN_IN_NAMES, '_').replace(/\s+/g, ' ').replace(LAST_DOTS, '')) ||
  fallback

/** The name of a creation's folder, made from what the user calls it: no blanks, single underscores, none outside. */
export const sanitizeExportName = (name: unknown, fallback = 'Export'): string =>
  sparingDevices(
    textOf(name)
      .trim()
      .replace(FORBIDDEN_IN_NAMES, '_')
      .replace(/[\s_]+/g, '_')
      .replace(/^_|[._]+$/g, ''),
  ) || fallback

/** The first part of an archive's name: no blanks, but underscores stay as many as they are. */
export const sanitizeExportZipStem = (name: unknown, fallback = 'tessmark_export'): string =>
  sanitizeExportFileName(name, fallback).replace(/\s+/g, '_')

/** What an export reads of any record to name its folder and archive. Some records write `Name` with a capital. */
export interface NamedRecord {
  /** Missing while it is not stored. */
  readonly id?: string | null
  readonly displayName?: string | null
  readonly name?: string | null
  readonly Name?: string | null
}

/** A folder is found by the name that players read. */
export const resolveCreationFolderName = (entityKey: string, record: NamedRecord, override?: string): string =>
  override
    ? sanitizeExportName(override)
    : sanitizeExportName(record.displayName || record.name || record.Name, `${entityKey}_Creation`)

/** An archive is named by the internal name. */
export function buildZipNameStem(entityKey: string, record: NamedRecord): string {
  const key = (entityKey || 'creation').replace(/[^A-Za-z0-9]/g, '_')
  return `${key}_${sanitizeExportName(record.name || record.displayName, 'export')}`.toLowerCase()
}
