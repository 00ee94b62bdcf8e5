import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { sanitizeExportFileName } from './exportNames.ts'

/** A file as a suite passes it: some of its fields may be missing. */
export type GivenFile = Loose<ExportFile> | null | undefined

export type PreparedFile = Required<Pick<ExportFile, 'filename' | 'section' | 'content' | 'isFragment' | 'mergeTarget'>>

/** The files that can be written, with names that work on every system. The others are left out. */
export const prepareExportFiles = (files: readonly GivenFile[], defaultSection: string): PreparedFile[] =>
  files.flatMap(file => {
    if (!file?.filename || typeof file.content !== 'string') return []
    return {
      filename: sanitizeExportFileName(file.filename, 'export.txt'),
      section: file.section || defaultSection || 'Misc',
      content: file.content,
      isFragment: Boolean(file.isFragment),
      mergeTarget: file.mergeTarget ?? '',
    }
  })

/** All reasons why a list of files can't be exported, in words for the user. */
export function validateExportFiles(files: readonly GivenFile[], defaultSection?: string): string[] {
  const paths = new Set<string>()
  return files.flatMap(file => {
    if (!file) return 'Export file entry is not an object.'
    const name = file.filename || '(unnamed)'
    const section = file.section || defaultSection
    const path = `${section}/${file.filename}`
    const problems = [
      file.filename ? '' : 'Export file is missing a filename.',
      typeof file.content === 'string' ? '' : `Export file ${name} is missing string content.`,
      typeof section === 'string' ? '' : `Export file ${name} has no target section.`,
      paths.has(path) ? `Duplicate export file path: ${path}.` : '',
    ]
    paths.add(path)
    return problems.filter(Boolean)
  })
}
