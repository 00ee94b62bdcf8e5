import { fieldsOf } from '#ui/records/looseValue.ts'
import type { VersionRecord } from '#ui/records/versionRecord.ts'
import { packText, unpackText } from './packedText.ts'

/** Packs a record for a version, because the page's storage holds only a few megabytes. */
export const packSnapshot = (record: object): string => packText(JSON.stringify(record))

/** The record that a version holds; undefined when its text can't be read. */
export function snapshotOf({ snapshot }: Pick<VersionRecord, 'snapshot'>): object | undefined {
  if (typeof snapshot !== 'string') return snapshot
  try {
    return fieldsOf(JSON.parse(unpackText(snapshot)))
  } catch {
    return undefined
  }
}
