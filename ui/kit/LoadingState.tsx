import { Skeleton } from './Skeleton.tsx'

interface LoadingStateProps {
  /** What is being read: "Reading powers". */
  label: string
  done?: number
  /** The count is shown only if the total is known. */
  total?: number
  rows?: number
}

/** Grey rows in the shape of the content that is loading, so that users see something at once. */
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
