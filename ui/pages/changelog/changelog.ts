import { isDeveloperBuild } from '#ui/kit/buildFlavor.ts'
import { listOf } from '#ui/records/looseValue.ts'
import file from './releases.json' with { type: 'json' }

export interface ChangelogSection {
  title: string
  items: readonly string[]
}

/** A release as `releases.json` has it. */
export interface ChangelogRelease {
  version: string
  semver: string
  /** The title of the release. */
  label: string
  /** Shown as it is written. */
  date: string
  status?: string
  /** One sentence each; the home page shows those of the newest release, one at a time. */
  highlights?: readonly string[]
  sections?: readonly ChangelogSection[]
}

/** A release as the changelog dialog shows it. */
export type ChangelogEntry = {
  version: string
  versionLabel?: string
  label?: string
  date: string
  status: string
} & ({ sections: readonly ChangelogSection[]; changes?: never } | { changes: readonly string[]; sections?: never })

/** The releases in the order of the file, the newest first. */
export const CHANGELOG_RELEASES: readonly ChangelogRelease[] = listOf<ChangelogRelease>(file.releases)

/** Releases that are too old for `releases.json`. An entry here replaces the file's entry for the same version. */
export const CHANGELOG_HISTORY: readonly ChangelogEntry[] = []

export function mergeChangelog(releases: readonly ChangelogRelease[], history: readonly ChangelogEntry[]) {
  const historyVersions = new Set(history.map(({ version }) => version))
  return [...releases.filter(({ version }) => !historyVersions.has(version)).map(entryOf), ...history]
}

const entryOf = ({ version, label, date, status, highlights, sections }: ChangelogRelease): ChangelogEntry => ({
  version,
  versionLabel: `${label}: ${version}`,
  label,
  date,
  status: status || 'release',
  sections: sections ?? [{ title: 'Highlights', items: highlights ?? [] }],
})

/** Matches notes about features that only a developer build has. */
const PUBLIC_CHANGELOG_FILTER =
  /support hub|discord support bot|developer\s+(?:build|distribution|tool|mode|console|panel)|development workflows/i

/** Removes the notes that only concern a developer build. A release stays in the list even if it has no other notes. */
export const publicChangelog = (entries: readonly ChangelogEntry[]) => entries.map(publicEntry)

function publicEntry(entry: ChangelogEntry): ChangelogEntry {
  if (!entry.sections) return { ...entry, changes: publicNotes(entry.changes) }
  const sections = entry.sections.map(({ title, items }) => ({ title, items: publicNotes(items) }))
  return { ...entry, sections: sections.filter(({ items }) => items.length > 0) }
}

const publicNotes = (notes: readonly string[]) => notes.filter(note => !PUBLIC_CHANGELOG_FILTER.test(note))

export const CHANGELOG_ENTRIES = mergeChangelog(CHANGELOG_RELEASES, CHANGELOG_HISTORY)
export const VISIBLE_CHANGELOG = isDeveloperBuild() ? CHANGELOG_ENTRIES : publicChangelog(CHANGELOG_ENTRIES)
