/*
 * Turns the fault that `findBraceFault` finds in an exported file into an error with the file's
 * name; a file without one adds nothing.
 */
import { findBraceFault } from '#ui/defs/merge/braceFault.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

/** Whether every file closes the blocks that it opens. */
export const validateBlockBraces = (files: readonly ExportFile[]): ValidationIssue[] =>
  files.flatMap(file => {
    const fault = findBraceFault(file)
    return fault ? makeIssue('error', 'Structural Validation', fault, { fileName: file.filename }) : []
  })
