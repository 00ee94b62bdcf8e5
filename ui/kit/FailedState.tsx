/*
 * Shows a failure as an alert, with the reason and the ways out that the caller provides.
 */
import { RotateCw, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from './Button.tsx'

interface FailedStateProps {
  /** What failed: "The powers could not be read." */
  title: string
  /** Why, and what to do. */
  description?: ReactNode
  /**
   * Without it there is no "Try again" button, but the row still appears if there are children.
   */
  onRetry?: () => void
  children?: ReactNode
}

export function FailedState({ title, description, onRetry, children }: FailedStateProps) {
  // The alert role lets screen readers announce the failure when it appears, without moving the
  // focus.
  return (
    <div role="alert" className="tm-empty" data-kind="failed">
      <TriangleAlert aria-hidden />
      <p className="tm-empty-title">{title}</p>
      {description && <div className="tm-empty-text">{description}</div>}
      {(onRetry || children) && (
        <div className="tm-row">
          {onRetry && (
            <Button onClick={onRetry}>
              <RotateCw />
              Try again
            </Button>
          )}
          {children}
        </div>
      )}
    </div>
  )
}
