/*
 * Draws a card for each validation issue, with an icon and colour chosen by severity and a text
 * made by `sayIssue`. Without issues it yields false, which React renders as nothing, so the
 * heading disappears too.
 */
import { CircleAlert, CircleCheck, TriangleAlert } from 'lucide-react'
import type { EnhancementValidationIssue } from '#ui/defs/enhancements/checks/validationIssue.ts'
import { sayIssue } from '../sayIssue.ts'

/**
 * `as const` keeps each pair a tuple, so that the destructuring below gets an icon component and a
 * class name instead of a union of both.
 */
const LOOKS = {
  error: [CircleAlert, 'text-danger'],
  warning: [TriangleAlert, 'text-warning'],
  info: [CircleCheck, 'text-info'],
} as const

interface ValidationIssuesProps {
  /**
   * Derived from `sayIssue`, so this component asks no more of a set than that function does.
   */
  set: Parameters<typeof sayIssue>[0]
  issues: readonly EnhancementValidationIssue[]
}

/** Lists all issues that the checks have found, in their order. */
export const ValidationIssues = ({ set, issues }: ValidationIssuesProps) =>
  issues.length > 0 && (
    <section className="grid gap-2">
      <h3 className="font-semibold">Validation Issues</h3>
      <ul className="grid max-h-96 gap-1.5 overflow-y-auto">
        {issues.map((issue, index) => {
          const { severity, field } = issue
          const [Icon, tone] = LOOKS[severity]
          return (
            <li key={index} className="flex gap-2 rounded-lg border border-line p-2 text-sm">
              <Icon aria-hidden className={`mt-0.5 size-4 shrink-0 ${tone}`} />
              <div className="min-w-0 wrap-anywhere">
                <span className="text-xs text-muted">
                  <b className="uppercase">{severity}</b> {field}
                </span>
                <p>{sayIssue(set, issue)}</p>
              </div>
            </li>
          )
        })}
      </ul>
    </section>
  )
