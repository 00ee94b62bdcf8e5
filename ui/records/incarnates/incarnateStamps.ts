import { textOf, toNumberOr } from '../looseValue.ts'

export const INCARNATE_SCHEMA_VERSION = 1

/** The id and date for a record that has none yet. */
export interface FreshStamps {
  id: string
  now: string
}

export interface IncarnateStamps {
  id: string
  schemaVersion: number
  createdAt: string
  updatedAt: string
}

type Fields = Readonly<Record<string, unknown>>

export const incarnateStamps = (given: Fields, { id, now }: FreshStamps): IncarnateStamps => ({
  id: textOf(given.id) || id,
  schemaVersion: toNumberOr(given.schemaVersion, 0) || INCARNATE_SCHEMA_VERSION,
  createdAt: textOf(given.createdAt) || now,
  updatedAt: now,
})

/** Returns a value as a number. An emptied box means 0; anything else that is no number means the fallback. */
export const numberOrEmpty = (value: unknown, fallback: number): number =>
  value === null || (typeof value === 'string' && value.trim() === '') ? 0 : toNumberOr(value, fallback)
