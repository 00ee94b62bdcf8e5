import { CircleX, TriangleAlert } from 'lucide-react'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'
import { INCARNATE_STEPS, stepOfFinding } from './steps.ts'

interface CompileCheckProps {
  issues: readonly Finding[]
  onGoTo: (step: number) => void
}

/** Everything that the form has to say of a power. Each finding leads to the step where it is mended. */
export function CompileCheck({ issues, onGoTo }: CompileCheckProps) {
  const { errors, warnings } = splitIssuesBySeverity(issues)
  const last = INCARNATE_STEPS.length - 1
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
          const step = stepOfFinding(finding)
          const Icon = finding.severity === 'error' ? CircleX : TriangleAlert
          return (
            <li key={index} data-tone={finding.severity}>
              <Icon aria-label={finding.severity === 'error' ? 'Error' : 'Warning'} />
              <span>{finding.message}</span>
              {step < last && (
                <button type="button" onClick={() => onGoTo(step)}>
                  {INCARNATE_STEPS[step]}
                </button>
              )}
            </li>
          )
        })}
      </ul>
    </section>
  )
}
