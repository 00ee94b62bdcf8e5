/*
 * Shows what the checks found in a record as up to two notices, one for errors and one for
 * warnings. The panel holds whether the warnings are unfolded and passes that down with the
 * function that toggles it. It also decides whether the export button may appear: the handler
 * reaches the warnings only when there are no errors. Both notices draw their messages with the
 * same list.
 */
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Notice } from '#ui/kit/Notice.tsx'

/** Any finding will do: its message is shown. */
interface IssueItem {
  message: string
}

interface ValidationIssuesPanelProps {
  errors?: readonly IssueItem[]
  warnings?: readonly IssueItem[]
  /** Offered when there are warnings but no errors. */
  onExportAnyway?: () => void
}

/** Shows the errors that prevent an export, and the warnings that don't. */
export function ValidationIssuesPanel({ errors = [], warnings = [], onExportAnyway }: ValidationIssuesPanelProps) {
  // This hook has to stay above the early return, since React needs the same hooks on every
  // render. While the panel stays mounted, an unfolded list is unfolded again when warnings go
  // away and come back.
  const [showsWarnings, setShowsWarnings] = useState(false)
  if (errors.length === 0 && warnings.length === 0) return null
  return (
    <section aria-label="Validation issues" className="grid gap-3">
      {errors.length > 0 && (
        <Notice tone="error" title={`${counted(errors.length, 'issue')} must be fixed before exporting:`}>
          <MessageList issues={errors} />
        </Notice>
      )}
      {warnings.length > 0 && (
        <Warnings
          warnings={warnings}
          isShown={showsWarnings}
          onToggle={() => setShowsWarnings(!showsWarnings)}
          onExportAnyway={errors.length === 0 ? onExportAnyway : undefined}
        />
      )}
    </section>
  )
}

interface WarningsProps {
  warnings: readonly IssueItem[]
  /** Several warnings fold away; a single one always shows. */
  isShown: boolean
  onToggle: () => void
  /**
   * Required although it may be undefined, so that the panel has to say each time whether an
   * export is on offer. Undefined hides the explanation along with the button.
   */
  onExportAnyway: (() => void) | undefined
}

function Warnings({ warnings, isShown, onToggle, onExportAnyway }: WarningsProps) {
  // With one warning there is no button and isShown has no effect. With three, the title gives the
  // count and the messages wait until the user unfolds them.
  const isSingle = warnings.length === 1
  return (
    <Notice
      tone="warning"
      title={
        <span className="flex items-center gap-1">
          {counted(warnings.length, 'warning')}
          {!isSingle && (
            <Button size="small" variant="quiet" className="-my-1" aria-expanded={isShown} onClick={onToggle}>
              {isShown ? 'hide' : 'show'}
            </Button>
          )}
        </span>
      }
    >
      {(isSingle || isShown) && <MessageList issues={warnings} />}
      {onExportAnyway && (
        <>
          <p className="text-muted">
            These are warnings only — your files will still work in-game, but may behave unexpectedly.
          </p>
          <Button size="small" className="justify-self-start" onClick={onExportAnyway}>
            Export Anyway
          </Button>
        </>
      )}
    </Notice>
  )
}

/**
 * The index is the key because two findings may have the same message. The items hold no state, so
 * reusing one for another message does no harm.
 */
const MessageList = ({ issues }: { issues: readonly IssueItem[] }) => (
  <ul className="grid list-disc gap-1 pl-4 marker:text-muted">
    {issues.map(({ message }, index) => (
      <li key={index}>{message}</li>
    ))}
  </ul>
)
