/*
 * Renders the buttons for one record and reports clicks by index; the list itself is changed by
 * the caller. Move and copy buttons appear only if their handlers are given, while the remove
 * button is always there.
 */
import { ArrowDown, ArrowUp, Copy, Trash2 } from 'lucide-react'
import { IconButton } from '../IconButton.tsx'

interface ItemToolsProps {
  title: string
  index: number
  /**
   * The last index is count - 1. At either end a move button is only marked with aria-disabled,
   * which doesn't stop clicks, so the click handlers check the bounds again.
   */
  count: number
  /** Left out for lists whose order means nothing. */
  onMove: ((from: number, to: number) => void) | undefined
  onCopy: (() => void) | undefined
  onRemove: (index: number) => void
}

/** The buttons that move, copy and remove one record of a list. */
export const ItemTools = ({ title, index, count, onMove, onCopy, onRemove }: ItemToolsProps) => (
  <>
    {onMove && (
      <>
        <IconButton
          label={`Move ${title} up`}
          size="small"
          aria-disabled={index === 0}
          onClick={() => index > 0 && onMove(index, index - 1)}
        >
          <ArrowUp aria-hidden />
        </IconButton>
        <IconButton
          label={`Move ${title} down`}
          size="small"
          aria-disabled={index === count - 1}
          onClick={() => index < count - 1 && onMove(index, index + 1)}
        >
          <ArrowDown aria-hidden />
        </IconButton>
      </>
    )}
    {onCopy && (
      <IconButton label={`Copy ${title}`} size="small" onClick={onCopy}>
        <Copy aria-hidden />
      </IconButton>
    )}
    <IconButton label={`Remove ${title}`} size="small" onClick={() => onRemove(index)}>
      <Trash2 aria-hidden />
    </IconButton>
  </>
)
