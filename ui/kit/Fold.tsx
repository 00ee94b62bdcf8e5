import { ChevronDown, type LucideIcon } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { classes } from './classes.ts'

interface FoldProps {
  icon: LucideIcon
  label: ReactNode
  /** Stands beside the label while the box is closed. */
  closedHint?: string
  defaultOpen: boolean
  /** Something in it must be mended: while it is closed, a refused save opens it. */
  hasFault?: boolean | undefined
  className?: string
  bodyClass: string
  children: ReactNode
}

/** A box whose top line opens and closes it. What is closed does not exist, so it starts afresh when opened. */
export function Fold({
  icon: Icon,
  label,
  closedHint,
  defaultOpen,
  hasFault,
  className,
  bodyClass,
  children,
}: FoldProps) {
  const [open, setOpen] = useState(defaultOpen)
  const bodyId = useId()
  return (
    <div className={classes('tm-fold', className)}>
      <button
        type="button"
        className="tm-fold-head"
        aria-expanded={open}
        aria-controls={open ? bodyId : undefined}
        onClick={() => setOpen(!open)}
        data-hides-fault={(hasFault && !open) || undefined}
      >
        <Icon aria-hidden />
        <span>{label}</span>
        {closedHint && !open && <span className="text-sm font-normal text-muted">{closedHint}</span>}
        <ChevronDown aria-hidden className="tm-caret" />
      </button>
      {open && (
        <div id={bodyId} className={bodyClass}>
          {children}
        </div>
      )}
    </div>
  )
}
