import type { ListedRecord } from '#ui/export/references/referenceLists.ts'
import { sanitizeAnimationFileName } from '#ui/records/animations/animationFileName.ts'
import { type NameCheck, validateInternalName } from '#ui/records/checks/internalName.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { hasImportedName } from '#ui/records/nameInFiles.ts'
import { comparedName, nameFieldsOf } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { type CompileCheckIssue, error, warning } from './compileCheckIssue.ts'

/** What the rules check: a record, and the stored records of its type. */
export interface CheckedRecord {
  entityType: string
  id: string
  name: string
  displayName: string
  fields: Readonly<Record<string, unknown>>
  /** The stored records of its type, including itself; empty for a type that may repeat its names. */
  stored: readonly ListedRecord[]
}

const isSameText = (one: unknown, other: string) => typeof one === 'string' && isSameName(one, other)

/** Checks that no other record has the name. Letter case is ignored, as in the game's files. */
export function checkUniqueName(name: string, records: readonly ListedRecord[] = [], idToSkip = ''): NameCheck {
  const isTaken = name !== '' && records.some(record => record.id !== idToSkip && isSameText(record.name, name))
  return isTaken
    ? { ok: false, error: `The name "${name}" is already used by another entry. Please choose a unique name.` }
    : { ok: true }
}

/** An incarnate power has a path in place of an internal name. */
const hasInternalName = ({ entityType }: CheckedRecord) => entityType !== 'IncarnatePower'

/**
 * Checks the characters of a name. Animations may have any file name, such as `Fire-Blast`, since powers use that. An
 * imported name is accepted as its server has it.
 */
function checkForm({ entityType, name, fields }: CheckedRecord): NameCheck {
  const isFileName = entityType === 'Animation' && name === sanitizeAnimationFileName(name)
  return isFileName || hasImportedName(fields, nameFieldsOf(entityType).internal)
    ? { ok: true }
    : validateInternalName(name)
}

export function checkRequiredNames(checked: CheckedRecord): CompileCheckIssue[] {
  const { entityType, name, displayName } = checked
  const fields = nameFieldsOf(entityType)
  const rule = checkForm(checked)
  const isNamed = !hasInternalName(checked) || name !== ''
  return [
    ...(isNamed ? [] : [error('Required Fields', `Internal name (${fields.internal}) is missing.`, fields.internal)]),
    ...(displayName ? [] : [error('Required Fields', 'Display name is missing.', fields.shown)]),
    ...(hasInternalName(checked) && name && !rule.ok ? [error('Required Fields', rule.error, fields.internal)] : []),
  ]
}

export function checkDuplicateNames(checked: CheckedRecord): CompileCheckIssue[] {
  const { entityType, id, name, displayName, stored } = checked
  const fields = nameFieldsOf(entityType)
  if (!name) return []
  const inFiles = stored.map(other => ({ id: other.id, name: comparedName(entityType, textOf(other.name), other) }))
  const unique = checkUniqueName(comparedName(entityType, name, checked.fields), inFiles, id)
  const twin =
    hasInternalName(checked) &&
    displayName &&
    stored.find(other => other.id !== id && isSameText(other.displayName, displayName))
  return [
    ...(unique.ok ? [] : [error('Duplicate Names', unique.error, fields.internal)]),
    ...(twin
      ? [
          warning(
            'Duplicate Names',
            `Display name "${displayName}" is already used by "${textOf(twin.name)}". This may confuse players.`,
            fields.shown,
          ),
        ]
      : []),
  ]
}
