import type { ReactNode } from 'react'
import { Tooltip } from '#ui/kit/dialogs/Tooltip.tsx'

interface PickerTileProps {
  selected: boolean
  onClick: () => void
  label: string
  /** More than the label has room for. */
  title?: string
  /** What the choice means. Not for long lists: it takes as long to draw as the tile. */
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
