/*
 * Draws a heading with an icon above its text, using the `tm-fold` classes but no `Fold`, so it
 * holds no state and nothing in it can be toggled.
 */
import { CircleQuestionMark } from 'lucide-react'
import type { ReactNode } from 'react'
import { classes } from './classes.ts'

interface WhatThisDoesNoteProps {
  title?: ReactNode
  children: ReactNode
  className?: string
}

/** An explanation that is always open. */
export const WhatThisDoesNote = ({ title = 'What this does', children, className }: WhatThisDoesNoteProps) => (
  <div className={classes('tm-fold', className)}>
    <div className="tm-fold-head">
      <CircleQuestionMark aria-hidden />
      <span>{title}</span>
    </div>
    <div className="tm-fold-text">{children}</div>
  </div>
)
