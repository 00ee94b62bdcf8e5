import { findBundleRules } from '#ui/export/checks/bundleRules.ts'
import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import { findKind } from '#ui/kit/contentKinds.ts'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { loadStockNames } from '#ui/reference/stockNames.ts'
import type { CompileCheckIssue } from './compileCheckIssue.ts'
import { checkContent } from './contentRules.ts'
import { listNamed } from './listNamed.ts'
import { checkDuplicateNames, checkRequiredNames } from './nameRules.ts'

const STRUCTURE = 'Structural Validation'

const checkValues = (entityType: string, record: object): CompileCheckIssue[] =>
  validateEditorEntity(entityType, record).map(issue => ({ ...issue, group: 'Out-of-Range Values' }))

/** Makes the record's files and checks them. */
function checkFiles(entityType: string, record: object): CompileCheckIssue[] {
  if (!findBundleRules(entityType)) return []
  return inspectExport(entityType, record).issues.flatMap(({ severity, group, message, fileName, field }) =>
    severity === 'info' ? [] : { severity, group: group || STRUCTURE, message, field: fileName || field || '' },
  )
}

/** Runs all checks on a record before its export. The issues come in the order in which one would fix them. */
export async function runCompileCheck(entityType: string, record: object): Promise<CompileCheckIssue[]> {
  const fields = fieldsOf(record)
  const kind = findKind(entityType)
  // If the game's own names can't be read, that is no error of the record.
  if (kind) await loadStockNames(kind.storedAs).catch(() => undefined)
  const checked = {
    entityType,
    fields,
    id: textOf(fields.id),
    ...namedRecord(entityType, record),
    stored: kind ? await listNamed(kind.storedAs) : [],
  }
  return [
    ...checkRequiredNames(checked),
    ...checkDuplicateNames(checked),
    ...checkContent(checked),
    ...checkValues(entityType, record),
    ...checkFiles(entityType, record),
  ]
}
