/*
 * Lists the newest records of one kind, with links to view and edit each of them. RECENT_LISTS
 * holds the settings for each type of widget: which records it takes, which field goes under the
 * name, and what to say when there are none. The component combines such an entry with the records
 * and the widget's own settings, and leaves the choice of rows to recentRecords.
 */
import { Pencil } from 'lucide-react'
import { Link } from 'react-router'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'
import type { DashboardWidget } from '#ui/records/dashboardLayout.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { type Listed, recentRecords, fieldText } from './recentRecords.ts'

interface RecentList {
  /**
   * Names the list in the user's content that belongs to this widget.
   */
  list: keyof MyContent
  /**
   * Leads to the pages for viewing and editing through CONTENT_KINDS.
   */
  kind: ContentKindName
  /** The field that is shown after a record's name. */
  subLine: string
  /**
   * Also the fallback when a filter is set but whenFiltered is missing.
   */
  whenEmpty: string
  /**
   * Tells the user that records may exist but don't match the filter.
   */
  whenFiltered?: string
  /** Set if the user can't change the number of rows. */
  isFixed?: true
}

/** The widgets that list the newest records of a kind. */
export const RECENT_LISTS: ReadonlyMap<string, RecentList> = new Map([
  [
    'recent_powersets',
    {
      list: 'powersets',
      kind: 'Powerset',
      subLine: 'type',
      whenEmpty: 'No powersets created yet',
      whenFiltered: 'No powersets match this filter',
    },
  ],
  [
    'recent_archetypes',
    {
      list: 'archetypes',
      kind: 'Archetype',
      subLine: 'primaryCategory',
      whenEmpty: 'No archetypes created yet',
      isFixed: true,
    },
  ],
  [
    'recent_inherent',
    {
      list: 'inherentPowers',
      kind: 'InherentPower',
      subLine: 'effectType',
      whenEmpty: 'No inherent powers created yet',
      whenFiltered: 'No powers match this filter',
    },
  ],
  [
    'recent_temporary',
    {
      list: 'temporaryPowers',
      kind: 'TemporaryPower',
      subLine: 'effectType',
      whenEmpty: 'No temporary powers created yet',
      whenFiltered: 'No powers match this filter',
    },
  ],
  [
    'recent_npcs',
    {
      list: 'npcs',
      kind: 'NPC',
      subLine: 'type',
      whenEmpty: 'No NPCs created yet',
      whenFiltered: 'No NPCs match this filter',
    },
  ],
])

interface RecentRecordsWidgetProps {
  recent: RecentList
  records: readonly Listed[]
  widget: DashboardWidget
}

/**
 * Expects the records of the list that recent describes, because the links are built from
 * recent.kind and not from the records.
 */
export function RecentRecordsWidget({ recent, records, widget }: RecentRecordsWidgetProps) {
  const { subLine, whenEmpty, whenFiltered, isFixed } = recent
  const { viewPage, editPage } = CONTENT_KINDS[recent.kind]
  // Filtering and limiting happen in here, so an empty result doesn't prove that the user has no
  // records.
  const listed = recentRecords(records, widget, isFixed)
  // A filter with an empty value doesn't count. { type: '' } is treated as unfiltered, and so is a
  // widget without a config.
  const isFiltered = Object.values(widget.config?.filters ?? {}).some(Boolean)
  // With a filter set, an empty powerset list says "No powersets match this filter". Without one
  // it says "No powersets created yet".
  if (listed.length === 0) return <p className="text-muted">{(isFiltered && whenFiltered) || whenEmpty}</p>
  return (
    <ul className="grid gap-1">
      {listed.map(record => (
        <li key={record.id} className="flex items-center gap-1">
          <Link to={pagePath(`${viewPage}?id=${record.id}`)} className="tm-widget-row">
            <strong>{nameOf(record)}</strong>
            <small>{fieldText(record, subLine)}</small>
          </Link>
          <ButtonLink
            to={pagePath(`${editPage}?id=${record.id}`)}
            data-icon-only=""
            variant="quiet"
            size="small"
            title={`Edit ${nameOf(record)}`}
            aria-label={`Edit ${nameOf(record)}`}
          >
            <Pencil aria-hidden />
          </ButtonLink>
        </li>
      ))}
    </ul>
  )
}
