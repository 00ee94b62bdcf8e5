import { type KeyboardEvent, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

/** All rows have the same height, so the position of each is known without drawing it. */
const ROW_HEIGHT = 28
/** How many more rows are drawn above and below the visible ones. */
const MARGIN_ROWS = 8

export interface RowWindowHandle {
  /** Scrolls until the row is visible, and no further. */
  showRow(row: number): void
}

interface RowWindowProps {
  ref?: Ref<RowWindowHandle>
  label: string
  count: number
  /** Draws the button of a row. Only one of the rows can be reached by Tab. */
  children: (row: number, tabIndex: 0 | -1) => ReactNode
}

const KEY_STEPS = new Map([
  ['ArrowDown', 1],
  ['ArrowUp', -1],
  ['Home', -Infinity],
  ['End', Infinity],
])

/** A list of any length that draws only the visible rows. Tab enters it, and the arrow keys move through it. */
export function RowWindow({ ref, label, count, children }: RowWindowProps) {
  const box = useRef<HTMLDivElement>(null)
  const [view, setView] = useState({ top: 0, height: 0 })
  const [current, setCurrent] = useState(0)

  function showRow(row: number) {
    const element = box.current
    if (!element) return
    const [top, bottom] = [row * ROW_HEIGHT, (row + 1) * ROW_HEIGHT]
    element.scrollTop = Math.min(top, Math.max(element.scrollTop, bottom - element.clientHeight))
  }
  useImperativeHandle(ref, () => ({ showRow }))

  useEffect(() => {
    const element = box.current
    if (!element) return undefined
    const measure = () => setView({ top: element.scrollTop, height: element.clientHeight })
    const watcher = new ResizeObserver(measure)
    watcher.observe(element)
    element.addEventListener('scroll', measure, { passive: true })
    return () => {
      watcher.disconnect()
      element.removeEventListener('scroll', measure)
    }
  }, [])

  function move(event: KeyboardEvent) {
    const step = KEY_STEPS.get(event.key)
    if (step === undefined) return
    event.preventDefault()
    const row = Math.max(0, Math.min(count - 1, current + step))
    // The row must be drawn before it can take the focus.
    flushSync(() => setCurrent(row))
    box.current?.querySelector<HTMLElement>(`[data-row="${row}"] button`)?.focus({ preventScroll: true })
    showRow(row)
  }

  const first = Math.max(0, Math.floor(view.top / ROW_HEIGHT) - MARGIN_ROWS)
  const last = Math.min(count, Math.ceil((view.top + view.height) / ROW_HEIGHT) + MARGIN_ROWS)
  const drawn = Array.from({ length: Math.max(0, last - first) }, (_, place) => first + place)
  const tabRow = Math.min(current, count - 1)
  // The row with the focus is always drawn, even if it is scrolled out of sight.
  if (tabRow >= 0 && !drawn.includes(tabRow)) drawn.push(tabRow)

  return (
    <div ref={box} className="tm-rows" role="group" aria-label={label} onKeyDown={move}>
      <div style={{ height: count * ROW_HEIGHT }}>
        {drawn.map(row => (
          <div
            key={row}
            data-row={row}
            style={{ top: row * ROW_HEIGHT, height: ROW_HEIGHT }}
            onFocus={() => setCurrent(row)}
          >
            {children(row, row === tabRow ? 0 : -1)}
          </div>
        ))}
      </div>
    </div>
  )
}
