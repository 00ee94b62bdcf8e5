import { Lock, type LucideIcon, Pin, SquarePen, Sparkles, Trash2, Users } from 'lucide-react'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { CREATION_TYPES, type Creations } from '#ui/tools/creations/creations.ts'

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

type Content = { readonly [List in keyof Creations]?: readonly { readonly id: string }[] }

/** The last change of each record, which its own dates tell. */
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

/** What has changed lately: by the project's own notes, and by the records that are there. */
export const newestActivities = (
  notes: readonly { readonly id: string }[],
  content: Content,
  count: number,
): Activity[] =>
  newestFirst([...notes.map(readActivity), ...lastChanges(content)], activity => activity.timestamp).slice(0, count)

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
