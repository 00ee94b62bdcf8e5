import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import type { Finding } from '#ui/records/finding.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import { nameFieldsOf, namedRecord } from '#ui/records/recordNames.ts'
import { checkUniqueName } from '../check/nameRules.ts'
import type { EditedKind } from './editorSuite.ts'

const NONE: readonly Finding[] = []

/**
 * Two records under one internal name would define the same thing in the server's files. A name that a stored record has
 * always had is left alone, so that an old pair can be told apart one by one.
 */
export function useTakenName(kind: EditedKind, id: string | null, record: object, stored: object): readonly Finding[] {
  const { storedAs } = CONTENT_KINDS[kind]
  const { data = [] } = useStoredRecords(storedAs)
  const { name } = namedRecord(kind, record)
  if (!name || (id && name === namedRecord(kind, stored).name)) return NONE
  const others = data.flatMap(other => definedNames(kind, other).map(taken => ({ id: other.id, name: taken })))
  const [error] = definedNames(kind, record).flatMap(own => {
    const check = checkUniqueName(own, others, id ?? '')
    return check.ok ? [] : check.error
  })
  return error ? [{ severity: 'error', message: error, field: nameFieldsOf(kind).internal }] : NONE
}
