/*
 * Sorts the issues of a power into errors and warnings, shows how many there are of each, and
 * lists them with the errors first. It only displays what it is given: the checks run elsewhere,
 * and the export section itself blocks its buttons.
 */
import { CircleX, TriangleAlert } from 'lucide-react'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import type { ExportSectionProps } from '#ui/tools/editor/editorSuite.ts'

type CompileCheckProps = Pick<ExportSectionProps<IncarnatePower>, 'issues' | 'mendedIn'>

/** Lists all issues of a power. Each links to the step where it can be fixed. */
export function CompileCheck({ issues, mendedIn }: CompileCheckProps) {
  const { errors, warnings } = splitIssuesBySeverity(issues)
  return (
    <section aria-label="Compile Check" className="grid gap-3 rounded-xl border border-line p-4">
      <header className="tm-row">
        <h2 className="mr-auto font-semibold">Compile Check</h2>
        <StatusPill variant={errors.length > 0 ? 'error' : 'success'}>{errors.length} Error(s)</StatusPill>
        <StatusPill variant={warnings.length > 0 ? 'warning' : 'default'}>{warnings.length} Warning(s)</StatusPill>
      </header>
      <p className="text-sm text-muted">
        Errors block save/export. Warnings are non-blocking but recommended to resolve.
      </p>
      {errors.length + warnings.length === 0 && <p>Compile checks passed for this draft.</p>}
      <ul className="incarnate-findings">
        {[...errors, ...warnings].map((finding, index) => {
          // Not every issue has a place in the form. Without one, the row shows just the message,
          // with no button to open a step.
          const place = mendedIn(finding)
          const Icon = finding.severity === 'error' ? CircleX : TriangleAlert
          // The index will do as a key because the rows hold no state of their own. The icon
          // carries the label, so the severity isn't told by colour alone.
          return (
            <li key={index} data-tone={finding.severity}>
              <Icon aria-label={finding.severity === 'error' ? 'Error' : 'Warning'} />
              <span>{finding.message}</span>
              {place && (
                <button type="button" onClick={place.open}>
                  {place.title}
                </button>
              )}
            </li>
          )
        })}
      </ul>
    </section>
  )
}
