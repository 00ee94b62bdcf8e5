/*
 * Defines how issues are numbered and where they lie in an inbox: a folder for each status, with a
 * folder for each issue id inside it.
 */
import { join } from 'node:path'
import { ISSUE_STATUSES, type IssueStatus } from '#bridge/supportIssue.ts'

/**
 * Anchored at both ends, so an id that matches has no separator or dots and is usable as a folder
 * name.
 */
export const ID_REGEX = /^(TM)-(\d{4})-(\d{4})$/
export const TRIAGE_FOLDER = 'Triage'
export const RELEASE_NOTES_FOLDER = 'Release Notes'

const LAST_SEQUENCE = 9999

export const isIssueStatus = (value: unknown): value is IssueStatus => ISSUE_STATUSES.some(status => status === value)

export const isIssueId = (value: unknown): value is string => typeof value === 'string' && ID_REGEX.test(value)

export function parseIssueId(id: string) {
  const [, prefix, year, sequence] = ID_REGEX.exec(id) ?? []
  return prefix && year && sequence ? { prefix, year: Number(year), sequence: Number(sequence) } : undefined
}

/** The id after the highest of its year. */
export function nextIssueId(takenIds: readonly string[], year: number): string {
  // Ids of other years or in another form count as 0, so an empty list leads to 0001. Gaps aren't
  // filled: 0001 and 0003 lead to 0004.
  const sequences = takenIds.map(parseIssueId).map(id => (id?.year === year ? id.sequence : 0))
  const next = sequences.reduce((highest, sequence) => Math.max(highest, sequence), 0) + 1
  if (next > LAST_SEQUENCE) throw new Error(`No issue ID is left for ${year}.`)
  return `TM-${year}-${String(next).padStart(4, '0')}`
}

/**
 * One-word statuses only get a capital, as "incoming" becomes "Incoming". Those with an underscore
 * need their own line.
 */
export function getStatusFolderName(status: IssueStatus): string {
  if (status === 'in_progress') return 'In Progress'
  if (status === 'needs_more_info') return 'Needs More Info'
  return status.charAt(0).toUpperCase() + status.slice(1)
}

export const statusFolder = (inbox: string, status: IssueStatus) => join(inbox, getStatusFolderName(status))

export const resolveIssueFolder = (inbox: string, status: IssueStatus, id: string) =>
  join(statusFolder(inbox, status), id)
