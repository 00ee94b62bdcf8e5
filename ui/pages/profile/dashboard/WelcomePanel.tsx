/*
 * Greets the user and sums up their work in four columns: counts, newest records, links and latest
 * changes. The records come from the parent, while the log entries are read in RecentActivity, the
 * only part that needs them. Each column cuts its list to a small number, since the full lists
 * have tabs of their own.
 */
import { Search, UserRound } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { getCreatorFirstName, type LocalUserProfile } from '#ui/data/localProfile.ts'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { counted } from '#ui/kit/counted.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { countCreations, CREATION_TYPES, dateOf, type Creations } from '#ui/tools/creations/creations.ts'
import { activityMark, newestActivities } from '../activities.ts'

/**
 * Keeps one kind from filling the whole list. Two kinds with three records each reach the limit of
 * six below.
 */
const MOST_OF_KIND = 3
const MOST_CREATED = 6
/**
 * Applied after log entries and record dates are merged and sorted.
 */
const MOST_ACTIVITIES = 5

interface WelcomePanelProps {
  user: LocalUserProfile
  content: Creations
  /** Opens the tab with all content. */
  onViewContent: () => void
}

/**
 * The link to all content points to the profile page, and its click handler is what opens the
 * right tab.
 */
export function WelcomePanel({ user, content, onViewContent }: WelcomePanelProps) {
  // Only these two kinds get a count of their own. The total covers the other kinds too, so it can
  // be larger than their sum.
  const { powersets, archetypes } = content
  // Zero also changes the greeting from praise to an invitation.
  const total = countCreations(content)
  return (
    <section className="grid gap-5">
      <header>
        <h2 className="text-2xl font-semibold">Welcome back, {getCreatorFirstName(user)}!</h2>
        <p className="text-muted">
          {total === 0
            ? 'Start creating content to build your creator portfolio'
            : `You've created ${counted(total, 'item')}. Keep building great content!`}
        </p>
      </header>
      <div className="grid gap-6 sm:grid-cols-2 lg:grid-cols-4">
        <Column title="Quick Stats">
          <dl className="grid gap-1">
            <Count label="Total Items Created" count={total} />
            <Count label="Powersets" count={powersets.length} />
            <Count label="Archetypes" count={archetypes.length} />
          </dl>
        </Column>
        <Column title="Recently Created">
          <RecentlyCreated content={content} />
          <ButtonLink to={pagePath('UserProfile')} size="small" onClick={onViewContent}>
            View All Content
          </ButtonLink>
        </Column>
        <Column title="Quick Links">
          <Link to={pagePath('CreatePowerset')} className="tm-more">
            + Create Powerset
          </Link>
          <Link to={pagePath('CreateArchetype')} className="tm-more">
            + Create Archetype
          </Link>
          <Link to={pagePath('Search')} className="tm-more">
            <Search aria-hidden /> Search Content
          </Link>
          <Link to={pagePath('UserProfile')} className="tm-more">
            <UserRound aria-hidden /> View Profile
          </Link>
        </Column>
        <Column title="Recent Activity">
          <RecentActivity content={content} />
        </Column>
      </div>
    </section>
  )
}

/**
 * Gives the four parts a common heading and spacing. The children become direct items of the grid,
 * which is why the lists below can return bare elements without a wrapper.
 */
const Column = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="grid grid-cols-[minmax(0,1fr)] content-start justify-items-start gap-2 *:max-w-full">
    <h3 className="text-sm font-semibold text-muted">{title}</h3>
    {children}
  </section>
)

/**
 * The number comes first in the markup, so that it stands to the left of its label.
 */
const Count = ({ label, count }: { label: string; count: number }) => (
  <div className="flex gap-2">
    <dd className="min-w-6 font-semibold">{count}</dd>
    <dt>{label}</dt>
  </div>
)

/** Lists the newest records. Powersets and archetypes come first, so other kinds only appear if there is room. */
function RecentlyCreated({ content }: { content: Creations }) {
  // Each kind is sorted and cut on its own before the lists are joined, so the result is grouped
  // by kind and not sorted by date overall. With 5 powersets and 1 archetype, the first two kinds
  // supply 3 + 1 records and leave 2 places for others. Types without a kind are skipped, because
  // the word and the page to link to come from CONTENT_KINDS.
  const created = CREATION_TYPES.flatMap(({ list, kind }) =>
    kind
      ? newestFirst<{ id: string }>(content[list], dateOf)
          .slice(0, MOST_OF_KIND)
          .map(record => ({ record, kind: CONTENT_KINDS[kind] }))
      : [],
  ).slice(0, MOST_CREATED)
  if (created.length === 0) return <p className="text-muted">No recent items</p>
  // The key joins word and id, so records of different kinds may share an id.
  return created.map(({ record, kind: { word, viewPage } }) => (
    <Link
      key={`${word} ${record.id}`}
      to={pagePath(`${viewPage}?id=${record.id}`)}
      className="flex items-baseline gap-2 hover:underline"
    >
      <span className="truncate font-medium">{nameOf(record)}</span>
      <small className="shrink-0 text-muted">{word}</small>
    </Link>
  ))
}

/**
 * Shows a short form of the activity list: icon, name and type of change, without dates or
 * descriptions.
 */
function RecentActivity({ content }: { content: Creations }) {
  // Yields the entries directly, so there is no loading or error state to handle in this column.
  const logEntries = useMyRecords('EntityChangeLog')
  // The records' own dates count as changes too, so the column can have rows while the log is
  // empty.
  const activities = newestActivities(logEntries, content, MOST_ACTIVITIES)
  if (activities.length === 0) return <p className="text-muted">No recent activity</p>
  return activities.map(({ id, changeType, entityType, entityName }) => {
    // Only the icon is used. The hue is left out, as this column shows the type of change as plain
    // text and not as a badge.
    const { Icon } = activityMark(changeType)
    return (
      <p key={`${entityType} ${id}`} className="flex items-center gap-2">
        <Icon aria-hidden className="size-4 shrink-0 text-muted" />
        <span className="truncate">{entityName}</span>
        <small className="text-muted">{changeType}</small>
      </p>
    )
  })
}
