import { storageManager } from '#ui/data/storageManager.ts'
import { findBundleRules } from '#ui/export/checks/bundleRules.ts'
import { validateExportStructure } from '#ui/export/checks/validateExportStructure.ts'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { type CompileCheckIssue, error } from './compileCheckIssue.ts'
import { checkContent } from './contentRules.ts'
import { ENTITY_EDIT_REGISTRY } from './editRegistry.ts'
import { checkDuplicateNames, checkRequiredNames } from './nameRules.ts'

const STRUCTURE = 'Structural Validation'

const checkValues = (entityType: string, record: object): CompileCheckIssue[] =>
  validateEditorEntity(entityType, record).map(issue => ({ ...issue, group: 'Out-of-Range Values' }))

/** Has the files made and checked. A writer that refuses the record has one thing to say. */
function checkFiles(entityType: string, record: object): CompileCheckIssue[] {
  if (!findBundleRules(entityType)) return []
  try {
    return validateExportStructure(entityType, record).issues.flatMap(({ severity, group, message, fileName, field }) =>
      severity === 'info' ? [] : { severity, group: group || STRUCTURE, message, field: fileName || field || '' },
    )
  } catch (reason) {
    return [error(STRUCTURE, reason instanceof Error ? reason.message : String(reason))]
  }
}

/** The last look at a record before it is exported: everything that is wrong with it, in the order in which to mend it. */
export async function runCompileCheck(entityType: string, record: object): Promise<CompileCheckIssue[]> {
  const fields = fieldsOf(record)
  const entry = ENTITY_EDIT_REGISTRY.get(entityType)
  const checked = {
    entityType,
    fields,
    id: textOf(fields.id),
    name: textOf(fields.name),
    displayName: textOf(fields.displayName),
    stored: entry ? await storageManager.list(entry.records) : [],
  }
  return [
    ...checkRequiredNames(checked),
    ...checkDuplicateNames(checked),
    ...checkContent(checked),
    ...checkValues(entityType, record),
    ...checkFiles(entityType, record),
  ]
}
