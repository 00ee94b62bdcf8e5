/*
 * Finds the first .powers file and the power block in it, and warns of names that the block lacks.
 * A missing file or block is an error and ends the check.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { collectBlockFieldNames, findDefBlock, findDefBlockByPath } from './defProbes.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

const GROUP = 'Power Structure'

/** Checks the files of a single power that is added to a stock set. */
export function validatePowerBundle(entityType: string, files: readonly ExportFile[]): ValidationIssue[] {
  const file = files.find(({ filename }) => filename.endsWith('.powers'))
  if (!file) return [makeIssue('error', GROUP, `Missing .powers file for ${entityType}.`)]

  const { filename: fileName, content } = file
  // The search by path is a second try for inherent powers, whose type is compared without regard
  // to case. For other types a failed first search leads straight to the error below.
  const block =
    findDefBlock(content, ['Power', 'Inherent']) ??
    (entityType.toLowerCase() === 'inherentpower' ? findDefBlockByPath(content, 'Inherent') : null)
  if (!block) return [makeIssue('error', GROUP, `${entityType} export has no Power block.`, { fileName })]

  const fields = collectBlockFieldNames(block.body)
  return ['Name', 'DisplayName']
    .filter(field => !fields.has(field))
    .map(field => makeIssue('warning', GROUP, `${entityType} export is missing ${field}.`, { fileName }))
}
