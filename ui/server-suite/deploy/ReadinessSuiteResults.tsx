/*
 * Shows a readiness report as a list of cards, one for each of the first suites up to the limit. A
 * card takes its name, status and summary from the suite itself and its facts from the optional
 * details, so a suite without details has no fact list. The facts come from one table that pairs a
 * label with a function, and the card walks through it in order. A failure reason gives the pill
 * its error look even when the status is READY.
 */
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { ReadinessReport, SuiteReadinessResult } from './reports.ts'

/** The most suites that are shown. The check lists failed ones first. */
const MOST_SHOWN = 8

type Details = NonNullable<SuiteReadinessResult['report']>

type Row = readonly [label: string, say: (details: Details) => string, isWide?: 'wide']

/**
 * A function that falls back to 'n/a' keeps its row visible, while one that returns the bare text
 * loses its row when the text is empty. The counts always show: no files reads "0 file(s)".
 */
const FACTS: readonly Row[] = [
  ['Entity:', ({ entity }) => entity || 'n/a'],
  ['Generated:', ({ filesGenerated }) => `${filesGenerated} file(s)`],
  ['Staged:', ({ filesStaged }) => `${filesStaged} file(s)`],
  ['Merge target:', ({ mergeTarget }) => mergeTarget || 'n/a', 'wide'],
  ['Binner:', ({ binnerResult }) => binnerResult],
  ['Binner route:', ({ binnerRouteMode }) => binnerRouteMode || 'n/a'],
  ['Deploy:', ({ deployResult }) => deployResult],
  ['Failure:', ({ failureReason }) => failureReason, 'wide'],
  ['Log:', ({ logLocation }) => logLocation, 'wide'],
]

/** The result of the readiness check for each suite. */
export const ReadinessSuiteResults = ({ report }: { report: ReadinessReport }) => (
  <ul className="form-grid">
    {report.suiteResults.slice(0, MOST_SHOWN).map(({ suiteKey, suiteName, status, summary, report: details }) => (
      <li key={suiteKey} className="grid gap-2 rounded-xl border border-line p-3">
        <header className="flex items-start justify-between gap-3">
          <strong className="font-semibold">{suiteName}</strong>
          <StatusPill variant={details?.failureReason ? 'error' : status === 'READY' ? 'success' : 'default'}>
            {status}
          </StatusPill>
        </header>
        <p className="text-muted">{summary}</p>
        {details && (
          <dl className="grid grid-flow-dense grid-cols-2 gap-x-4 text-sm">
            {FACTS.map(([label, say, isWide]) => {
              // Without a failureReason, for example, this is empty text, and React then draws
              // nothing for the row.
              const text = say(details)
              return (
                text && (
                  <div key={label} className={isWide && 'col-span-full'}>
                    <dt className="inline text-muted">{label}</dt> <dd className="inline break-words">{text}</dd>
                  </div>
                )
              )
            })}
          </dl>
        )}
      </li>
    ))}
  </ul>
)
