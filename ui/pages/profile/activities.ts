import { Lock, type LucideIcon, Pin, SquarePen, Sparkles, Trash2, Users } from 'lucide-react'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'

/** A stored note of a change, as an imported project may bring it. */
const readActivity = (record: { readonly id: string }) => {
  const fields = fieldsOf(record)
  const text = (field: string) => textOf(fields[field])
  return {
    id: record.id,
    timestamp: text('timestamp'),
    changeType: text('changeType'),
    entityType: text('entityType'),
    entityName: text('entityName'),
    description: text('description'),
    fieldChanged: text('fieldChanged'),
    hasValues: Boolean(text('oldValue') && text('newValue')),
    changedByName: text('changedByName'),
  }
}

export type Activity = ReturnType<typeof readActivity>

export const newestActivities = (records: readonly { readonly id: string }[], count: number): Activity[] =>
  newestFirst(records.map(readActivity), activity => activity.timestamp).slice(0, count)

interface ActivityMark {
  Icon: LucideIcon
  /** The badge's colour, as a hue; grey without one. */
  hue?: number
}

const MARKS: ReadonlyMap<string, ActivityMark> = new Map([
  ['created', { Icon: Sparkles, hue: 150 }],
  ['updated', { Icon: SquarePen, hue: 255 }],
  ['deleted', { Icon: Trash2, hue: 25 }],
  ['shared', { Icon: Users, hue: 305 }],
  ['permission_changed', { Icon: Lock, hue: 90 }],
])

/** How a change is marked, by its type. */
export const activityMark = (changeType: string): ActivityMark => MARKS.get(changeType) ?? { Icon: Pin }
