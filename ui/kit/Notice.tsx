import { CircleCheck, CircleX, Info, type LucideIcon, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { classes } from './classes.ts'

export type NoticeTone = 'error' | 'warning' | 'info' | 'success'

const TONES: Readonly<Record<NoticeTone, { icon: LucideIcon; box: string; text: string }>> = {
  error: { icon: CircleX, box: 'border-danger/40 bg-danger/10', text: 'text-danger' },
  warning: { icon: TriangleAlert, box: 'border-warning/40 bg-warning/10', text: 'text-warning' },
  info: { icon: Info, box: 'border-info/40 bg-info/10', text: 'text-info' },
  success: { icon: CircleCheck, box: 'border-success/40 bg-success/10', text: 'text-success' },
}

interface NoticeProps {
  tone: NoticeTone
  /** Stands in the tone's colour over the text. */
  title?: ReactNode
  children?: ReactNode
  className?: string
}

/** A tinted box for something the user should know about what stands beside it. */
export function Notice({ tone, title, children, className }: NoticeProps) {
  const { icon: Icon, box, text } = TONES[tone]
  return (
    <div className={classes('flex gap-2 rounded-lg border p-3', box, className)}>
      <Icon aria-hidden className={classes('mt-0.5 size-4 shrink-0', text)} />
      <div className="grid min-w-0 flex-1 gap-2 break-words">
        {title && <div className={classes('font-medium', text)}>{title}</div>}
        {children}
      </div>
    </div>
  )
}
