import { Lock, type LucideIcon, Pin, SquarePen, Sparkles, Trash2, Users } from 'lucide-react'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { CREATION_TYPES, type Creations } from '#ui/tools/creations/creations.ts'

/** Reads a stored log entry. Only imported projects have such entries. */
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

type Content = { readonly [List in keyof Creations]?: readonly { readonly id: string }[] }

/** Returns the last change of each record, according to its dates. */
const lastChanges = (content: Content): Activity[] =>
  CREATION_TYPES.flatMap(({ list, kind }) => {
    if (!kind) return []
    const { word } = CONTENT_KINDS[kind]
    return (content[list] ?? []).map(record => {
      const { created_date: created, updated_date: updated } = fieldsOf(record)
      const changeType = updated === created ? 'created' : 'updated'
      const change = {
        id: record.id,
        timestamp: updated,
        changeType,
        entityType: word,
        entityName: nameOf(record),
        description: `${word} ${changeType}`,
      }
      return readActivity(change)
    })
  })

/** Returns the newest changes, both from log entries and from the dates of records. */
export const newestActivities = (
  logEntries: readonly { readonly id: string }[],
  content: Content,
  count: number,
): Activity[] =>
  newestFirst([...logEntries.map(readActivity), ...lastChanges(content)], activity => activity.timestamp).slice(
    0,
    count,
  )

interface ActivityMark {
  Icon: LucideIcon
  /** The hue of the badge. Without one, it is grey. */
  hue?: number
}

const MARKS: ReadonlyMap<string, ActivityMark> = new Map([
  ['created', { Icon: Sparkles, hue: 150 }],
  ['updated', { Icon: SquarePen, hue: 255 }],
  ['deleted', { Icon: Trash2, hue: 25 }],
  ['shared', { Icon: Users, hue: 305 }],
  ['permission_changed', { Icon: Lock, hue: 90 }],
])

/** Returns the icon and the colour for a type of change. */
export const activityMark = (changeType: string): ActivityMark => MARKS.get(changeType) ?? { Icon: Pin }
