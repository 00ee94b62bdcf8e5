import { type ReactNode, useId } from 'react'

interface ReportSectionProps {
  title: string
  count: number
  children: ReactNode
}

/** A part of the report under its heading. An empty one is left out. */
export function ReportSection({ title, count, children }: ReportSectionProps) {
  const headingId = useId()
  if (count === 0) return null
  return (
    <section aria-labelledby={headingId} className="grid gap-2">
      <div className="flex items-baseline justify-between gap-2">
        <h3 id={headingId} className="font-medium">
          {title}
        </h3>
        <span className="text-sm text-muted tabular-nums">{count}</span>
      </div>
      {children}
    </section>
  )
}
