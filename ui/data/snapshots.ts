import { fieldsOf } from '#ui/records/looseValue.ts'
import type { VersionRecord } from '#ui/records/versionRecord.ts'
import { packText, unpackText } from './packedText.ts'

/** A record as a version keeps it: packed, because the whole program has room for a few megabytes. */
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
