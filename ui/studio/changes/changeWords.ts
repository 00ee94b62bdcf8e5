import { isValid } from 'date-fns'
import { localTime } from '#ui/kit/localTime.ts'
import { type ChangeRecord, OVERRIDABLE_ENTITY_TYPES } from './changeRecord.ts'
import type { SaveStatus } from './changeStore.ts'

/** What the user is told after a save. */
export const CHANGE_STATUS_MESSAGES: Readonly<Record<SaveStatus, string>> = {
  created: 'Override created — this entity now ships with your changes.',
  updated: 'Override updated with your latest changes.',
  reverted: 'No differences left — the override was removed and the entity ships stock again.',
  unchanged: 'No differences from canonical — nothing was written.',
}

/** Added to the message after a change in the profile: a server has only what the last deploy brought. */
export const WAY_TO_SERVER = { description: 'It reaches your server with the next export and deploy.' }

export interface ChangesSummary {
  total: number
  byType: Readonly<Record<string, number>>
  totalFieldsChanged: number
  latestUpdatedAt: string | undefined
}

export const summarizeChanges = (records: readonly ChangeRecord[]): ChangesSummary => ({
  total: records.length,
  byType: Object.fromEntries(
    OVERRIDABLE_ENTITY_TYPES.map(type => [type, records.filter(({ entityType }) => entityType === type).length]),
  ),
  totalFieldsChanged: records.reduce((sum, { diff }) => sum + diff.length, 0),
  latestUpdatedAt:
    records
      .map(({ updatedAt }) => updatedAt)
      .toSorted()
      .at(-1) || undefined,
})

/** Formats a stored time in the user's own format. */
export const formatTimestamp = (time: string | undefined): string => {
  if (!time) return '—'
  return isValid(new Date(time)) ? localTime(time) : time
}
