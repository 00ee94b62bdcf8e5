import { CircleCheck, CircleX, Info, type LucideIcon, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { classes } from './classes.ts'

export type NoticeTone = 'error' | 'warning' | 'info' | 'success'

const ICONS: Readonly<Record<NoticeTone, LucideIcon>> = {
  error: CircleX,
  warning: TriangleAlert,
  info: Info,
  success: CircleCheck,
}

interface NoticeProps {
  tone: NoticeTone
  /** Shown above the text, in the tone's colour. */
  title?: ReactNode
  children?: ReactNode
  className?: string
}

/** A tinted box for something that users should know about the content beside it. */
export function Notice({ tone, title, children, className }: NoticeProps) {
  const Icon = ICONS[tone]
  return (
    <div className={classes('tm-notice', className)} data-variant={tone}>
      <Icon aria-hidden />
      <div>
        {title && <div className="tm-notice-title">{title}</div>}
        {children}
      </div>
    </div>
  )
}
