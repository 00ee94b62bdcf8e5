import type { ReactNode } from 'react'
import { Tooltip } from '#ui/kit/dialogs/Tooltip.tsx'

interface PickerTileProps {
  selected: boolean
  onClick: () => void
  label: string
  /** The browser's own tooltip. It is the label by default. */
  title?: string
  /** A longer text, shown in a tooltip instead of the title. Not for long lists, because tooltips are slow to draw. */
  explanation?: string
  /** The picture. */
  children: ReactNode
}

export function PickerTile({ selected, onClick, label, title = label, explanation, children }: PickerTileProps) {
  const tile = (
    <button
      type="button"
      aria-pressed={selected}
      title={explanation ? undefined : title}
      className="tm-icon-tile"
      onClick={onClick}
    >
      {children}
      <span>{label}</span>
    </button>
  )
  return explanation ? <Tooltip content={explanation}>{tile}</Tooltip> : tile
}
