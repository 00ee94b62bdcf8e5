/*
 * Shows the outcome of a compile check: a summary, the issues under the headings of their groups,
 * and the buttons to cancel, to open the editor or to export. The issues are split by severity
 * once, and the two flags from that split steer the summary, the focus and the export button.
 * Errors block the export, while warnings merely change its label. The component keeps no state
 * and reports each choice through the callbacks of its owner.
 */
import { Ban, Check, CircleX, TriangleAlert } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import { type CompileCheckIssue, groupIssuesByGroup } from './compileCheckIssue.ts'

interface CompileCheckResultProps {
  issues: readonly CompileCheckIssue[]
  onClose: () => void
  onProceed: () => void
  /** Missing for a type that has no editor. */
  onOpenEditor: (() => void) | undefined
}

function Proceed({ hasErrors, hasWarnings }: { hasErrors: boolean; hasWarnings: boolean }) {
  // Errors come before warnings: with one error and three warnings the button says that it cannot
  // export. The pair is marked as const so that it keeps its two separate types, a component and a
  // string.
  const [Icon, label] = hasErrors
    ? ([Ban, 'Cannot Export — Fix Errors First'] as const)
    : hasWarnings
      ? ([TriangleAlert, 'Export Anyway'] as const)
      : ([Check, 'Export / Download'] as const)
  return (
    <>
      <Icon aria-hidden />
      {label}
    </>
  )
}

export function CompileCheckResult({ issues, onClose, onProceed, onOpenEditor }: CompileCheckResultProps) {
  // hasErrors both disables the export and words the first pill, so the two cannot disagree.
  const { errors, warnings, hasErrors, hasWarnings } = splitIssuesBySeverity(issues)
  // With errors, both Open Editor and the export button ask for the focus, but a disabled button
  // cannot take it, so it goes to Open Editor. Without errors the export button has it.
  return (
    <>
      <p className="tm-row">
        {hasErrors ? (
          <StatusPill variant="error">{counted(errors.length, 'error')} — download blocked</StatusPill>
        ) : (
          <StatusPill variant="success">No critical errors</StatusPill>
        )}
        {hasWarnings && <StatusPill variant="warning">{counted(warnings.length, 'warning')}</StatusPill>}
      </p>
      {issues.length === 0 && <Notice tone="success">All checks passed! Ready to export.</Notice>}
      {issues.length > 0 && (
        // Only the list scrolls, so that the chosen button is seen beside what it passes over.
        <div className="grid min-h-24 gap-4 overflow-auto">
          {[...groupIssuesByGroup(issues)].map(([group, ofGroup]) => (
            <section key={group} aria-label={group} className="grid gap-2">
              <h3 className="font-semibold">{group}</h3>
              <ul className="grid gap-2">
                {ofGroup.map((issue, index) => (
                  <IssueRow key={index} issue={issue} onFix={onOpenEditor} />
                ))}
              </ul>
            </section>
          ))}
        </div>
      )}
      <footer className="tm-row justify-end">
        <Button onClick={onClose}>Cancel</Button>
        {onOpenEditor && (
          <Button autoFocus={hasErrors} onClick={onOpenEditor}>
            Open Editor
          </Button>
        )}
        <Button variant="primary" autoFocus disabled={hasErrors} onClick={onProceed}>
          <Proceed hasErrors={hasErrors} hasWarnings={hasWarnings} />
        </Button>
      </footer>
    </>
  )
}

/**
 * Shared by both icons. The last class keeps an icon at its size beside a long message.
 */
const MARK = 'mt-1 size-4 shrink-0'

/**
 * Any severity other than error is drawn as a warning. The button gets the same callback in each
 * row, so it opens the editor of the record, not the field in question, which is why the field is
 * written under the message.
 */
const IssueRow = ({ issue, onFix }: { issue: CompileCheckIssue; onFix: (() => void) | undefined }) => (
  <li className="flex items-start gap-2 rounded-lg border border-line px-3 py-2">
    {issue.severity === 'error' ? (
      <CircleX aria-label="Error" className={`${MARK} text-danger`} />
    ) : (
      <TriangleAlert aria-label="Warning" className={`${MARK} text-warning`} />
    )}
    <div className="min-w-0 flex-1 break-words">
      {issue.message}
      {issue.field && <div className="font-mono text-xs text-muted">{issue.field}</div>}
    </div>
    {onFix && (
      <Button size="small" onClick={onFix}>
        Go Fix
      </Button>
    )}
  </li>
)
