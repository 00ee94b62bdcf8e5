import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import type { Finding } from '#ui/records/finding.ts'
import { nameFieldsOf, nameInFiles, namedRecord } from '#ui/records/recordNames.ts'
import { checkUniqueName } from '../check/nameRules.ts'
import type { EditedKind, EditorSuite } from './editorSuite.ts'
import { findSharedText } from './findSharedText.ts'

const NONE: readonly Finding[] = []

type Naming<T extends EditedKind> = Pick<EditorSuite<T>, 'kind' | 'taken'>

/** What a form edits: its record as it is now, and as it was stored. Without an id it is a new one. */
export interface EditedNames {
  id: string | null
  record: object
  stored: object
}

/**
 * Two records under one internal name would define the same thing in the server's files. A name that a stored record has
 * always had is left alone, so that an old pair can be told apart one by one.
 */
export function findTakenName<T extends EditedKind>(
  { kind, taken: say }: Naming<T>,
  { id, record, stored }: EditedNames,
  records: readonly { id: string }[],
): readonly Finding[] {
  if (!namedRecord(kind, record).name) return NONE
  const known = id ? definedNames(kind, stored) : []
  const others = records.flatMap(other =>
    definedNames(kind, other).map(name => ({ id: other.id, name: nameInFiles(kind, name) })),
  )
  const added = definedNames(kind, record).filter(name => !known.includes(name))
  const [message] = added.flatMap(own => {
    const check = checkUniqueName(nameInFiles(kind, own.trim()), others, id ?? '')
    return check.ok ? [] : (say?.(own.trim()) ?? check.error)
  })
  if (message) return [{ severity: 'error', message, field: nameFieldsOf(kind).internal }]
  return kind === 'Powerset' ? findSharedText({ id, record, stored }, records) : NONE
}

/**
 * The same while the form is being filled: what stops a save, and what stops an export. An old pair can be saved, but one
 * of it would replace the other in the server's files.
 */
export function useTakenName<T extends EditedKind>(suite: Naming<T>, names: EditedNames) {
  const { data = [] } = useStoredRecords(CONTENT_KINDS[suite.kind].storedAs)
  const forExport = findTakenName(suite, { ...names, stored: {} }, data)
  // What stops a save stops an export as well: all names are looked through once for most keystrokes.
  return { forExport, forSave: forExport.length > 0 ? findTakenName(suite, names, data) : NONE }
}
