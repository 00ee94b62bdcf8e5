import { type KeyboardEvent, type RefObject, useLayoutEffect, useState } from 'react'
import type { Point } from './cropGeometry.ts'
import { type Crop, drawPreview } from './drawCrop.ts'

const KEY_STEP = 10

/** How an arrow key moves the picture. */
const KEY_MOVES: ReadonlyMap<string, Point> = new Map([
  ['ArrowLeft', { x: -KEY_STEP, y: 0 }],
  ['ArrowRight', { x: KEY_STEP, y: 0 }],
  ['ArrowUp', { x: 0, y: -KEY_STEP }],
  ['ArrowDown', { x: 0, y: KEY_STEP }],
])

interface CropPreviewProps {
  ref: RefObject<HTMLCanvasElement | null>
  crop: Crop
  onMove: (offset: Point) => void
}

/** Shows the picture and its frame. The user moves the picture by dragging, or with the arrow keys. */
export function CropPreview({ ref, crop, onMove }: CropPreviewProps) {
  const { picture, target, zoom, offset } = crop
  /** The start of the drag, minus the offset that the picture had then. Undefined while nothing is dragged. */
  const [dragStart, setDragStart] = useState<Point>()

  useLayoutEffect(() => {
    if (ref.current) drawPreview(ref.current, { picture, target, zoom, offset })
  }, [ref, picture, target, zoom, offset])

  const moveByKey = (event: KeyboardEvent) => {
    const move = KEY_MOVES.get(event.key)
    if (!move) return
    event.preventDefault()
    onMove({ x: offset.x + move.x, y: offset.y + move.y })
  }

  return (
    <div className="relative">
      <canvas
        ref={ref}
        role="img"
        tabIndex={0}
        aria-label="The picture and its frame. Drag it or use the arrow keys to move it."
        className="block w-full touch-none rounded-lg bg-sunken"
        style={{ height: target.previewHeight, cursor: dragStart ? 'grabbing' : 'grab' }}
        onPointerDown={event => {
          event.currentTarget.setPointerCapture(event.pointerId)
          setDragStart({ x: event.clientX - offset.x, y: event.clientY - offset.y })
        }}
        onPointerMove={event => dragStart && onMove({ x: event.clientX - dragStart.x, y: event.clientY - dragStart.y })}
        onPointerUp={() => setDragStart(undefined)}
        onPointerCancel={() => setDragStart(undefined)}
        onKeyDown={moveByKey}
      />
      <p className="pointer-events-none tm-night absolute inset-x-0 bottom-2 text-center text-xs text-ink">
        Drag to reposition
      </p>
    </div>
  )
}
