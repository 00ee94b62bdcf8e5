import {
  closestCenter,
  type CollisionDetection,
  DndContext,
  KeyboardSensor,
  PointerSensor,
  rectIntersection,
  useSensor,
  useSensors,
} from '@dnd-kit/core'
import { rectSortingStrategy, SortableContext, sortableKeyboardCoordinates } from '@dnd-kit/sortable'
import type { MyContent } from '#ui/data/useMyContent.ts'
import type { DashboardWidget } from '#ui/records/dashboardLayout.ts'
import { reorderDashboardWidgets, shownWidgets, withMaxItems } from './dashboardLayouts.ts'
import { WidgetCard } from './WidgetCard.tsx'

/** How many pixels the pointer must move before a drag begins. Less would break clicks on links and buttons. */
const DRAG_DISTANCE = 8

/** Finds the nearest card, or none while the dragged card overlaps no card. */
const nearestCard: CollisionDetection = drag => (rectIntersection(drag).length > 0 ? closestCenter(drag) : [])

interface WidgetGridProps {
  widgets: readonly DashboardWidget[]
  content: MyContent
  onChange: (widgets: DashboardWidget[]) => void
}

/** The widgets of a layout. The user reorders them with the mouse, or with their handles and the arrow keys. */
export function WidgetGrid({ widgets, content, onChange }: WidgetGridProps) {
  const sensors = useSensors(
    useSensor(PointerSensor, { activationConstraint: { distance: DRAG_DISTANCE } }),
    useSensor(KeyboardSensor, { coordinateGetter: sortableKeyboardCoordinates }),
  )
  const shown = shownWidgets(widgets)
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={nearestCard}
      onDragEnd={({ active, over }) => {
        if (over && over.id !== active.id)
          onChange(reorderDashboardWidgets(widgets, String(active.id), String(over.id)))
      }}
    >
      <SortableContext items={shown} strategy={rectSortingStrategy}>
        <ul aria-label="Dashboard widgets" className="tm-widgets">
          {shown.map(widget => (
            <WidgetCard
              key={widget.id}
              widget={widget}
              content={content}
              onMaxItems={maxItems => onChange(withMaxItems(widgets, widget.id, maxItems))}
            />
          ))}
        </ul>
      </SortableContext>
    </DndContext>
  )
}
