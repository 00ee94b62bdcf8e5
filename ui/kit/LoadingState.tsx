import { Skeleton } from './Skeleton.tsx'

interface LoadingStateProps {
  /** What is being read: "Reading powers". */
  label: string
  done?: number
  /** Where it is known; then the count shows. */
  total?: number
  rows?: number
}

/** Something visible at once, in the shape of what comes. */
export function LoadingState({ label, done = 0, total, rows = 3 }: LoadingStateProps) {
  return (
    <div role="status" className="grid gap-3">
      <p className="text-muted">
        {label}
        {total ? ` ${done.toLocaleString('en')} of ${total.toLocaleString('en')}` : ''}…
      </p>
      {Array.from({ length: rows }, (_, row) => (
        <Skeleton key={row} className="h-12" />
      ))}
    </div>
  )
}
