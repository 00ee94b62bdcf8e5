import { readAnimationPreset } from '#ui/records/animations/animationPreset.ts'
import { CONTENT_READERS } from '#ui/records/contentReaders.ts'
import { readDashboardLayout } from '#ui/records/dashboardLayout.ts'
import type { EntityRecord, EntityRecords, EntityType, RecordStamps } from '#ui/records/entityRecord.ts'
import { readSavedSearch } from '#ui/records/savedSearch.ts'
import { readTemplate } from '#ui/records/savedTemplate.ts'
import { readVersion } from '#ui/records/versionRecord.ts'

type Fields = Readonly<Record<string, unknown>>

/** The readers for types whose records may come from an imported file, an older program or a damaged store. */
const READERS: { readonly [T in EntityType]?: (stored: Fields) => EntityRecords[T] } = {
  ...CONTENT_READERS,
  AnimationPreset: readAnimationPreset,
  Template: readTemplate,
  Version: readVersion,
  DashboardLayout: readDashboardLayout,
  SavedSearch: readSavedSearch,
}

const isDate = (value: unknown): value is string => typeof value === 'string' && !Number.isNaN(Date.parse(value))

/** Reads the id and dates. A missing or broken date gets a valid one, because pages can't show it otherwise. */
function readStamps({ id, created_date: created, updated_date: updated }: Fields): RecordStamps {
  const known = [created, updated].find(isDate) ?? new Date(0).toISOString()
  return {
    id: String(id),
    created_date: isDate(created) ? created : known,
    updated_date: isDate(updated) ? updated : known,
  }
}

/**
 * Reads a stored record, so that pages can rely on its fields. Everything that they get from the store comes from here.
 */
export function readRecord<T extends EntityType>(entityType: T, stored: Fields): EntityRecord<T> {
  const read = READERS[entityType]
  if (read) return { ...read(stored), ...readStamps(stored) }
  // The other types need no reader, because only the program's own pages write their records.
  return stored as EntityRecord<T>
}
