import type { ReactNode } from 'react'
import { type FactRow, FactList } from '#ui/kit/FactList.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { ReadinessReport, SuiteReadinessResult } from './reports.ts'

const MOST_SHOWN = 8

const FACTS: readonly FactRow<NonNullable<SuiteReadinessResult['report']>>[] = [
  ['Entity:', ({ entity }) => entity || 'n/a'],
  ['Generated:', ({ filesGenerated }) => `${filesGenerated} file(s)`],
  ['Staged:', ({ filesStaged }) => `${filesStaged} file(s)`],
  ['Merge target:', ({ mergeTarget }) => mergeTarget || 'n/a'],
  ['Binner:', ({ binnerResult }) => binnerResult],
  ['Binner route:', ({ binnerRouteMode }) => binnerRouteMode || 'n/a'],
  ['Deploy:', ({ deployResult }) => deployResult],
]

/** How each suite came through the check. */
export const ReadinessSuiteResults = ({ report }: { report: ReadinessReport }) => (
  <ul className="form-grid">
    {report.suiteResults.slice(0, MOST_SHOWN).map(({ suiteKey, suiteName, status, summary, report: details }) => (
      <li key={suiteKey} className="grid gap-3 rounded-xl border border-line p-3">
        <header className="flex items-start justify-between gap-3">
          <strong className="font-semibold">{suiteName}</strong>
          <StatusPill variant={status === 'READY' ? 'success' : 'warning'}>{status}</StatusPill>
        </header>
        <p className="text-muted">{summary}</p>
        {details && (
          <>
            <FactList rows={FACTS} record={details} />
            {details.failureReason && <LongFact label="Failure:">{details.failureReason}</LongFact>}
            {details.logLocation && <LongFact label="Log:">{details.logLocation}</LongFact>}
          </>
        )}
      </li>
    ))}
  </ul>
)

const LongFact = ({ label, children }: { label: string; children: ReactNode }) => (
  <p className="text-sm break-words">
    <span className="text-muted">{label}</span> {children}
  </p>
)
