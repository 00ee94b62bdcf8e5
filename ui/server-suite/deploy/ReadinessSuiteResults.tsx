import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { readinessTone } from './readinessTone.ts'
import type { ReadinessReport, SuiteReadinessResult } from './reports.ts'

/** The check names those that failed first. */
const MOST_SHOWN = 8

type Details = NonNullable<SuiteReadinessResult['report']>

const FACTS: readonly (readonly [label: string, say: (details: Details) => string])[] = [
  ['Entity:', ({ entity }) => entity || 'n/a'],
  ['Generated:', ({ filesGenerated }) => `${filesGenerated} file(s)`],
  ['Staged:', ({ filesStaged }) => `${filesStaged} file(s)`],
  ['Merge target:', ({ mergeTarget }) => mergeTarget || 'n/a'],
  ['Binner:', ({ binnerResult }) => binnerResult],
  ['Binner route:', ({ binnerRouteMode }) => binnerRouteMode || 'n/a'],
  ['Deploy:', ({ deployResult }) => deployResult],
]

/** Long texts that are there only when something is to be said. */
const REMARKS: typeof FACTS = [
  ['Failure:', ({ failureReason }) => failureReason],
  ['Log:', ({ logLocation }) => logLocation],
]

/** How each suite came through the check. */
export const ReadinessSuiteResults = ({ report }: { report: ReadinessReport }) => (
  <ul className="form-grid">
    {report.suiteResults.slice(0, MOST_SHOWN).map(({ suiteKey, suiteName, status, summary, report: details }) => (
      <li key={suiteKey} className="grid gap-2 rounded-xl border border-line p-3">
        <header className="flex items-start justify-between gap-3">
          <strong className="font-semibold">{suiteName}</strong>
          <StatusPill variant={readinessTone(status)}>{status}</StatusPill>
        </header>
        <p className="text-muted">{summary}</p>
        {details && (
          <dl className="grid grid-cols-2 gap-x-4 text-sm">
            {FACTS.map(([label, say]) => (
              <Fact key={label} label={label} text={say(details)} />
            ))}
            {REMARKS.map(
              ([label, say]) => say(details) && <Fact key={label} label={label} text={say(details)} isWide />,
            )}
          </dl>
        )}
      </li>
    ))}
  </ul>
)

const Fact = ({ label, text, isWide }: { label: string; text: string; isWide?: boolean }) => (
  <div className={isWide ? 'col-span-full' : ''}>
    <dt className="inline text-muted">{label}</dt> <dd className="inline break-words">{text}</dd>
  </div>
)
