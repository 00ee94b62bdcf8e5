/*
 * Counts the user's records by type and lists the newest ones of each type in use. The list of
 * creation types is joined with the user's content once, and the tiles, the "across" line and the
 * detail sections are all drawn from that result. The tiles include types with no records, while
 * the detail sections leave them out. If the total is zero, an invitation to create something
 * takes the place of the sections.
 */
import type { LucideIcon } from 'lucide-react'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { localDay } from '#ui/kit/localTime.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { countCreations, CREATION_TYPES, dateOf, type Creations } from '#ui/tools/creations/creations.ts'
import { RecordLink } from '#ui/tools/references/RecordLink.tsx'
import { profileColorTokens } from './profileColorTokens.ts'

/**
 * Limits the rows of a section, not its count: a type with 8 records shows the number 8 above 5
 * rows.
 */
const MOST_LISTED = 5

/** Shows how many records of each kind the user has made, and the newest of them. */
export function ContentSummary({ content }: { content: Creations }) {
  // Each type keeps its label, icon and kind and gains its records as items, in the order of
  // CREATION_TYPES.
  const types = CREATION_TYPES.map(type => ({ ...type, items: content[type.list] }))
  // Only types with records count as used. If 2 types have records, the line reads "across 2 of"
  // the number of all types.
  const used = types.filter(({ items }) => items.length > 0)
  // The total also decides below between the empty state and the sections.
  const total = countCreations(content)
  const { hairline, softText } = profileColorTokens

  // In the sections, list is taken out of each type to serve as the React key, and the remaining
  // fields are spread as props.
  return (
    <div className="grid gap-4">
      <div className="flex items-baseline gap-3 border-l-2 pl-4" style={{ borderColor: hairline }}>
        <span className="text-muted">Total creations</span>
        <strong className="text-2xl">{total}</strong>
        <span className="ml-auto text-sm" style={{ color: softText }}>
          across {used.length} of {types.length} creation types
        </span>
      </div>
      <ul className="grid grid-cols-[repeat(auto-fill,minmax(13rem,1fr))] gap-3">
        {types.map(({ list, label, Icon, items }) => (
          <li key={list} className="tm-panel flex items-center gap-3 p-3" data-variant="subtle">
            <IconChip Icon={Icon} />
            <span className="min-w-0">
              <strong className="block truncate font-semibold">{label}</strong>
              <small className="text-muted">{items.length} created</small>
            </span>
          </li>
        ))}
      </ul>
      {total === 0 ? (
        <EmptyState title="You haven't created any content yet. Start by creating a powerset or archetype!" />
      ) : (
        <Panel className="grid gap-5">
          <header>
            <h2 className="text-xl font-semibold">Content Summary</h2>
            <p className="text-muted">You have created a total of {total} items</p>
          </header>
          <div className="grid gap-x-10 gap-y-6 md:grid-cols-2">
            {used.map(({ list, ...type }) => (
              <NewestItems key={list} {...type} />
            ))}
          </div>
        </Panel>
      )}
    </div>
  )
}

/**
 * Draws a type's icon on a coloured square. The icon is hidden from screen readers because the
 * label stands beside it.
 */
const IconChip = ({ Icon }: { Icon: LucideIcon }) => (
  <span
    className="grid size-9 shrink-0 place-items-center rounded-lg"
    style={{ background: profileColorTokens.chipBg, color: profileColorTokens.chipText }}
  >
    <Icon aria-hidden className="size-5" />
  </span>
)

interface NewestItemsProps {
  label: string
  /**
   * Undefined for a type without a content kind. RecordLink then gets an empty entity type.
   */
  kind: ContentKindName | undefined
  /**
   * Only the id is required here. The name and date are read through nameOf and dateOf.
   */
  items: readonly { id: string }[]
}

/**
 * Sorts before cutting, so the rows are the newest records and not just the first stored. The same
 * dateOf supplies both the sort order and the day shown.
 */
const NewestItems = ({ label, kind, items }: NewestItemsProps) => (
  <section>
    <h3 className="flex justify-between border-b border-line pb-1 font-semibold">
      {label} <span style={{ color: profileColorTokens.chipText }}>{items.length}</span>
    </h3>
    <ul>
      {newestFirst<{ id: string }>(items, dateOf)
        .slice(0, MOST_LISTED)
        .map(item => (
          <li key={item.id} className="flex justify-between gap-4 py-1">
            <span className="truncate">
              <RecordLink entityType={kind ?? ''} entityId={item.id}>
                {nameOf(item)}
              </RecordLink>
            </span>
            <span className="shrink-0 text-sm text-muted">{localDay(dateOf(item))}</span>
          </li>
        ))}
    </ul>
  </section>
)
