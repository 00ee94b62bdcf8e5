import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import type { Finding } from '#ui/records/finding.ts'
import { comparedName, nameFieldsOf, namedRecord } from '#ui/records/recordNames.ts'
import { checkUniqueName } from '../check/nameRules.ts'
import type { EditedKind, EditorSuite } from './editorSuite.ts'
import { type EditedNames, findSharedText } from './findSharedText.ts'

const NONE: readonly Finding[] = []

type Naming<T extends EditedKind> = Pick<EditorSuite<T>, 'kind' | 'taken'>

/**
 * Finds an internal name that another record has, since both would define the same thing in the server's files. Names
 * that the record was stored with are allowed, so that two old records of one name can be renamed one by one.
 */
export function findTakenName<T extends EditedKind>(
  { kind, taken: say }: Naming<T>,
  { id, record, stored }: EditedNames,
  records: readonly { id: string }[],
): readonly Finding[] {
  if (!namedRecord(kind, record).name) return NONE
  const known = id ? definedNames(kind, stored) : []
  const others = records.flatMap(other =>
    definedNames(kind, other).map(name => ({ id: other.id, name: comparedName(kind, name, other) })),
  )
  const added = definedNames(kind, record).filter(name => !known.includes(name))
  const [message] = added.flatMap(own => {
    const check = checkUniqueName(comparedName(kind, own.trim(), record), others, id ?? '')
    return check.ok ? [] : (say?.(own.trim()) ?? check.error)
  })
  if (message) return [{ severity: 'error', message, field: nameFieldsOf(kind).internal }]
  return kind === 'Powerset' ? findSharedText({ id, record, stored }, records) : NONE
}

/**
 * Finds taken names while the form is being filled: those that stop a save, and those that stop an export. Two old
 * records of one name can be saved, but in the server's files one would replace the other.
 */
export function useTakenName<T extends EditedKind>(suite: Naming<T>, names: EditedNames) {
  const { data = [] } = useStoredRecords(CONTENT_KINDS[suite.kind].storedAs)
  const forExport = findTakenName(suite, { ...names, stored: {} }, data)
  // Whatever stops a save also stops an export, so that most keystrokes need only one search.
  return { forExport, forSave: forExport.length > 0 ? findTakenName(suite, names, data) : NONE }
}
