/*
 * Shows one record of a list as a heading that opens and closes its form, with the tools for
 * moving, copying and removing it beside the heading. Only the open state is kept here; edits go
 * through a changer bound to the record's list and index, up to onChangeRecord. Rendering is
 * skipped while the compared props are identical, so a changed item or list of issues must arrive
 * as a new object.
 */
import { ChevronDown, CircleAlert } from 'lucide-react'
import { memo, useEffect, useId, useMemo, useRef, useState } from 'react'
import type { Finding } from '#ui/records/finding.ts'
import type { AnyListRows, ChangeRecord, Fields } from './fieldRows.ts'
import { ItemTools } from './ItemTools.tsx'
import { FieldsForm } from './RecordForm.tsx'
import { selectFirstField } from './selectFirstField.ts'
import { itemChanger } from './useRecordItems.ts'

interface ListItemProps {
  row: AnyListRows
  item: Fields
  index: number
  count: number
  title: string
  /**
   * Is compared between renders, so a caller that passes a new function each time makes each item
   * render again.
   */
  onChangeRecord: ChangeRecord<Fields>
  /** Whether the user has just added it: it opens with its first field selected. */
  isNew: boolean
  isExpert: boolean
  issues: readonly Finding[]
  entityType: string
  onCopy: (copy: NonNullable<AnyListRows['copy']>) => void
  onMove: (from: number, to: number) => void
  onRemove: (index: number) => void
}

/** One record of a list: its name, and its fields once it is opened. */
export const ListItem = memo(
  function ListItem(props: ListItemProps) {
    const { row, item, index, count, title, onChangeRecord, isExpert, issues, entityType } = props
    // isNew counts only at the first render; a later change neither opens nor closes the item.
    const [isOpen, setOpen] = useState(props.isNew)
    const bodyId = useId()
    const body = useRef<HTMLDivElement>(null)
    const wasNew = useRef(props.isNew)
    // Runs once after mounting. A new item starts open, so its body is already in the page by
    // then.
    useEffect(() => {
      if (wasNew.current) selectFirstField(body.current)
    }, [])
    // Stays the same function until the list or position changes, and must be renewed with the
    // index, or edits would go to the record's former place.
    const change = useMemo(() => itemChanger(onChangeRecord, row.list, index), [onChangeRecord, row.list, index])
    // Warnings aren't counted: two errors and one warning show "2 to fix".
    const faults = issues.filter(({ severity }) => severity === 'error').length
    const { copy } = row

    // The form exists only while the item is open, so closing drops any state its fields keep
    // themselves, and aria-controls is left out.
    return (
      <li>
        <div className="tm-list-head">
          <button
            type="button"
            aria-expanded={isOpen}
            aria-controls={isOpen ? bodyId : undefined}
            onClick={() => setOpen(!isOpen)}
            data-hides-fault={(!isOpen && faults > 0) || undefined}
          >
            <ChevronDown aria-hidden className="tm-caret" />
            <b>{title}</b>
            {faults > 0 && (
              <span className="text-danger">
                <CircleAlert aria-hidden />
                {faults} to fix
              </span>
            )}
            {!isOpen && row.summary && <small>{row.summary(item)}</small>}
          </button>
          <ItemTools
            title={title}
            index={index}
            count={count}
            onMove={row.isOrdered && props.onMove}
            onCopy={copy && (() => props.onCopy(copy))}
            onRemove={props.onRemove}
          />
        </div>
        {isOpen && (
          <div ref={body} id={bodyId} className="tm-list-body">
            <FieldsForm
              rows={row.rows}
              record={item}
              onChange={change}
              isExpert={isExpert}
              issues={issues}
              entityType={entityType}
            />
          </div>
        )}
      </li>
    )
  },
  // The handlers are new at each render, but what they do depends only on the props that are compared here.
  (before, now) =>
    before.item === now.item &&
    before.index === now.index &&
    before.count === now.count &&
    before.title === now.title &&
    before.row === now.row &&
    before.isExpert === now.isExpert &&
    before.issues === now.issues &&
    before.onChangeRecord === now.onChangeRecord,
)
