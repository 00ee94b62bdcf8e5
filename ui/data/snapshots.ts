import { deflateSync, inflateSync, strFromU8, strToU8 } from 'fflate'
import { fieldsOf } from '#ui/records/looseValue.ts'
import type { VersionRecord } from '#ui/records/versionRecord.ts'

/** A record as a version keeps it: a tenth of its size, because the whole program has room for a few megabytes. */
export const packSnapshot = (record: object): string =>
  btoa(strFromU8(deflateSync(strToU8(JSON.stringify(record))), true))

/** The record that a version holds; undefined when its text can't be read. */
export function snapshotOf({ snapshot }: Pick<VersionRecord, 'snapshot'>): object | undefined {
  if (typeof snapshot !== 'string') return snapshot
  try {
    return fieldsOf(JSON.parse(strFromU8(inflateSync(strToU8(atob(snapshot), true)))))
  } catch {
    return undefined
  }
}

/** A version as it is stored, from one that brings its record in plain form. */
export function withPackedSnapshot(version: unknown): unknown {
  const { snapshot, ...rest } = fieldsOf(version)
  return typeof snapshot === 'object' && snapshot ? { ...rest, snapshot: packSnapshot(snapshot) } : version
}
