import { sparingDevices } from '#ui/records/deviceNames.ts'
import { textOf } from '#ui/records/looseValue.ts'

/** Characters that some system forbids in the name of a file or folder: some marks, and all control characters. */
export const FORBIDDEN_IN_NAMES = /[<>:"/\\|?*]|[^ -\u{10ffff}]/gu

/**
 * Dots and blanks at the end. Browsers write no file or folder with such a name, and one of dots alone would even lead
 * out of its folder.
 */
const LAST_DOTS = /[.\s]+$/

/** A name of a file or of an export folder. Blanks stay, unlike in `sanitizeExportName`. */
export const sanitizeExportFileName = (name: unknown, fallback = 'Export'): string =>
  sparingDevices(textOf(name).trim().replace(FORBIDDEN_IN_NAMES, '_').replace(/\s+/g, ' ').replace(LAST_DOTS, '')) ||
  fallback

/**
 * Makes the name of a creation's folder from what the user calls it: without blanks, with single underscores, and with
 * none at the ends.
 */
export const sanitizeExportName = (name: unknown, fallback = 'Export'): string =>
  sparingDevices(
    textOf(name)
      .trim()
      .replace(FORBIDDEN_IN_NAMES, '_')
      .replace(/[\s_]+/g, '_')
      .replace(/^_|[._]+$/g, ''),
  ) || fallback

/** The first part of an archive's name: without blanks, but with all its underscores. */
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

/** The folder of a creation has the name that players read, so that the user finds it. */
export const resolveCreationFolderName = (entityKey: string, record: NamedRecord, override?: string): string =>
  override
    ? sanitizeExportName(override)
    : sanitizeExportName(record.displayName || record.name || record.Name, `${entityKey}_Creation`)

/** The first part of an archive's name, from the internal name of the record. */
export function buildZipNameStem(entityKey: string, record: NamedRecord): string {
  const key = (entityKey || 'creation').replace(/[^A-Za-z0-9]/g, '_')
  return `${key}_${sanitizeExportName(record.name || record.displayName, 'export')}`.toLowerCase()
}
