import { ChevronDown, type LucideIcon } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { classes } from './classes.ts'

interface FoldProps {
  icon: LucideIcon
  label: ReactNode
  /** Shown beside the label while the box is closed. */
  closedHint?: string
  defaultOpen: boolean
  /** Whether a field in it has an error. If so, a refused save opens the closed box. */
  hasFault?: boolean | undefined
  className?: string
  bodyClass: string
  children: ReactNode
}

/** A box whose top line opens and closes it. Closed content is not rendered, so it loses its state. */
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
