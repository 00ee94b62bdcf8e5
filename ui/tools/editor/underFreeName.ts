import { storageManager } from '#ui/data/storageManager.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import { freeName } from '#ui/records/nextCopyName.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { underName } from '../rename/renameReferences.ts'
import type { EditedKind } from './editorSuite.ts'

/** Gives a template a name that is still free: most are made from a stored record, which still has the name. */
export function underFreeName(kind: EditedKind, template: object): object {
  const { storedAs } = CONTENT_KINDS[kind]
  const stored = storageManager.localProvider.list(storedAs)
  const { name } = namedRecord(kind, template)
  const own = freeName(
    name,
    stored.flatMap(record => definedNames(kind, record)),
  )
  return own === name ? template : underName(storedAs, template, own)
}
