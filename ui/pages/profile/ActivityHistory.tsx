/*
 * Shows the user's recent changes as a scrolling list. Stored log entries come from a query, and
 * newestActivities merges them with changes derived from the dates of the user's records.
 * ActivityEntry then draws one row for each result.
 */
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { timeAgo } from '#ui/kit/localTime.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { Creations } from '#ui/tools/creations/creations.ts'
import { type Activity, activityMark, newestActivities } from './activities.ts'

/**
 * The limit applies to the merged list, so 40 log entries and 30 records still give 50 rows.
 */
const MOST_SHOWN = 50

export function ActivityHistory({ content }: { content: Creations }) {
  const { data, error, refetch } = useStoredRecords('EntityChangeLog')
  // A failure only replaces the list while there is nothing to show. Data that is already there
  // stays visible even if an error is set.
  if (error && !data)
    return (
      <FailedState title="The activity could not be read." description={error.message} onRetry={() => void refetch()} />
    )
  // With the error case handled above, missing data here means that the query has not finished.
  if (!data) return <LoadingState label="Loading activity history" />

  // An empty log can still give rows, since records in content add their own.
  const activities = newestActivities(data, content, MOST_SHOWN)
  return (
    <Panel className="grid gap-4">
      <h2 className="text-xl font-semibold">Recent Activity</h2>
      {activities.length === 0 ? (
        <p className="text-muted">No activity yet</p>
      ) : (
        <ul className="grid max-h-[36rem] gap-4 overflow-y-auto" tabIndex={0} aria-label="Recent activity">
          {activities.map(activity => (
            <ActivityEntry key={`${activity.entityType} ${activity.id}`} activity={activity} />
          ))}
        </ul>
      )}
    </Panel>
  )
}

/**
 * Draws one change. An empty description is replaced by the change and entity types, so "deleted"
 * and "Powerset" give "deleted Powerset".
 */
function ActivityEntry({ activity }: { activity: Activity }) {
  const { changeType, entityType, entityName, fieldChanged, changedByName } = activity
  // A change type without a mark of its own gets a pin and no hue, so unfamiliar stored text can
  // still be drawn.
  const { Icon, hue } = activityMark(changeType)
  return (
    <li className="flex gap-3 border-t border-line pt-4">
      <Icon aria-hidden className="mt-0.5 size-5 shrink-0 text-muted" />
      <div className="min-w-0 flex-1">
        <h3 className="flex flex-wrap items-center gap-2 font-semibold">
          {activity.description || `${changeType} ${entityType}`}
          <StatusPill hue={hue}>{changeType}</StatusPill>
        </h3>
        <p className="text-muted">
          {entityName || 'Unknown'} • {entityType}
        </p>
        {activity.hasValues && (
          <p className="my-1 inline-block rounded-md border border-line px-2 text-sm">Field: {fieldChanged}</p>
        )}
        <p className="text-xs text-muted">{[changedByName, timeAgo(activity.timestamp)].filter(Boolean).join(' • ')}</p>
      </div>
    </li>
  )
}
