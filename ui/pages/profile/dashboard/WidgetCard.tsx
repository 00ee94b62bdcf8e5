/*
 * Draws one dashboard widget as a sortable list item with a heading, a drag handle and its
 * contents. The widget's type is looked up twice: the catalog decides whether the card has any
 * contents, and the recent lists decide between a list of records and the overview stats. Pointer
 * drags start anywhere on the card, keyboard drags on the handle, and a new number of rows goes to
 * the parent through onMaxItems.
 */
import { useSortable } from '@dnd-kit/sortable'
import { CSS } from '@dnd-kit/utilities'
import { GripVertical } from 'lucide-react'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { classes } from '#ui/kit/classes.ts'
import type { DashboardWidget } from '#ui/records/dashboardLayout.ts'
import { DEFAULT_MAX_ITEMS } from './dashboardLayouts.ts'
import { OverviewStatsWidget } from './OverviewStatsWidget.tsx'
import { RECENT_LISTS, RecentRecordsWidget } from './RecentRecordsWidget.tsx'
import { DASHBOARD_WIDGET_CATALOG } from './widgetCatalog.ts'
import { WidgetSettings } from './WidgetSettings.tsx'

interface WidgetCardProps {
  widget: DashboardWidget
  content: MyContent
  onMaxItems: (maxItems: number) => void
}

/** A widget of the dashboard. The user can drag it by any part of it. */
export function WidgetCard({ widget, content, onMaxItems }: WidgetCardProps) {
  // The grid gets this id back as active or over when a drag ends and finds the widget by it, so
  // it must be the widget's own id.
  const sortable = useSortable({ id: widget.id })
  // The two listeners are split up: the pointer one goes on the whole card, the key one on the
  // handle, so that keys pressed in a link or a settings field don't start a drag.
  const { onPointerDown, onKeyDown } = sortable.listeners ?? {}
  // A type that the catalog doesn't have leaves an empty list item, which still takes part in the
  // sorting.
  const kind = DASHBOARD_WIDGET_CATALOG.get(widget.type)
  const recent = RECENT_LISTS.get(widget.type)
  // A type without a recent list gets this fixed heading instead of its catalog label.
  const title = recent ? kind?.label : 'Your Content at a Glance'

  return (
    <li
      ref={sortable.setNodeRef}
      className={classes('tm-panel tm-widget', sortable.isDragging && 'opacity-50')}
      data-variant="default"
      style={{ transform: CSS.Translate.toString(sortable.transform), transition: sortable.transition }}
      // React also reports presses in the card's dialogs, which must not drag the card.
      onPointerDown={event =>
        event.target instanceof Node && event.currentTarget.contains(event.target) && onPointerDown?.(event)
      }
      // Otherwise the browser would drag a link instead of the card.
      onDragStart={event => event.preventDefault()}
    >
      {kind && (
        <>
          <header className="mb-3 flex items-center gap-1">
            <h3 className="flex-1 font-semibold">{title}</h3>
            {recent && !recent.isFixed && (
              <WidgetSettings
                label={kind.label}
                maxItems={widget.config?.maxItems || DEFAULT_MAX_ITEMS}
                onSave={onMaxItems}
              />
            )}
            <button
              type="button"
              ref={sortable.setActivatorNodeRef}
              {...sortable.attributes}
              aria-label={`Move ${title}`}
              className="tm-button cursor-grab"
              data-variant="quiet"
              data-size="small"
              data-icon-only=""
              onKeyDown={event => onKeyDown?.(event)}
            >
              <GripVertical aria-hidden />
            </button>
          </header>
          {recent ? (
            <RecentRecordsWidget recent={recent} records={content[recent.list]} widget={widget} />
          ) : (
            <OverviewStatsWidget content={content} />
          )}
        </>
      )}
    </li>
  )
}
