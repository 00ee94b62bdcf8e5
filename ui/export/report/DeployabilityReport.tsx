/*
 * Draws a card with a record's readiness, a row of counts and, when opened, the details. On each
 * render the report is built from the type and the record, then the form's faults are merged in,
 * so the pill, the counts and the details show the same data. The only state kept here is whether
 * the details are open. Everything else follows from the props and from the stock names that a
 * hook is asked for.
 */
import { ClipboardCheck } from 'lucide-react'
import { useId, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import type { Finding } from '#ui/records/finding.ts'
import { useStockNames } from '../useStockNames.ts'
import { buildDeployabilityReport, type DeployabilityReportData, withFormFaults } from './buildDeployabilityReport.ts'
import { badgeStyleOf } from './readinessBadges.ts'
import { ReportDetails } from './ReportDetails.tsx'

interface DeployabilityReportProps {
  entityType: string | undefined
  /** Missing while it is loading; then nothing is shown. */
  entity: object | null | undefined
  /**
   * False has the details open at first, just as `defaultExpanded` does.
   */
  compact?: boolean
  defaultExpanded?: boolean
  title?: string
  /** Errors that only a form finds, such as a name that another record has. */
  faults?: readonly Finding[]
}

/** Shows whether a record is ready for the server, which files it makes, and what to do next. */
export function DeployabilityReport({
  entityType,
  entity,
  compact = true,
  defaultExpanded = false,
  title = 'Deployability Report',
  faults = [],
}: DeployabilityReportProps) {
  // The props only set the first value. After that the button alone decides, so a later change of
  // `compact` or `defaultExpanded` neither opens nor closes the card.
  const [isExpanded, setExpanded] = useState(defaultExpanded || !compact)
  // This and the two ids below must stay above the early return, because React needs the same
  // hooks in the same order on each render, also while the record is still loading.
  useStockNames(entityType)
  const titleId = useId()
  const detailsId = useId()
  if (!entityType || !entity) return null

  // Without faults this is the built report itself; with some, it is a changed copy.
  const report = withFormFaults(buildDeployabilityReport(entityType, entity), faults)
  const { readiness, contract, targetName } = report
  const { tone, icon: Icon } = badgeStyleOf(readiness.key)
  return (
    <Panel variant="subtle" padding="sm">
      <section aria-labelledby={titleId} className="grid gap-3">
        <header className="flex flex-wrap items-start gap-x-3 gap-y-2">
          <div className="min-w-0 flex-1 basis-64">
            <h2 id={titleId} className="flex items-center gap-2 font-semibold">
              <ClipboardCheck aria-hidden className="size-4 shrink-0 text-accent" />
              {title}
            </h2>
            <p className="text-sm text-muted">
              {contract
                ? `${contract.suiteName} contract for ${targetName}`
                : `Deterministic pre-deployment readiness for ${targetName}`}
            </p>
          </div>
          <div className="flex items-center gap-2">
            <StatusPill variant={tone}>
              <Icon aria-hidden />
              {readiness.label}
            </StatusPill>
            <Button
              size="small"
              aria-expanded={isExpanded}
              aria-controls={isExpanded ? detailsId : undefined}
              onClick={() => setExpanded(!isExpanded)}
            >
              {isExpanded ? 'Hide Details' : 'View Details'}
            </Button>
          </div>
        </header>
        <Badges report={report} />
        {isExpanded && (
          <div id={detailsId}>
            <ReportDetails report={report} entity={entity} />
          </div>
        )}
      </section>
    </Panel>
  )
}

/**
 * The tone decides the look: `default` gives plain text, any other tone a pill. The critical count
 * is thus a pill even at 0, in the success tone, while 0 warnings are plain text.
 */
function Badges({ report: { summary, contract, automaticDeployment } }: { report: DeployabilityReportData }) {
  // The texts also serve as React keys, so two badges must not read the same.
  const badges: readonly (readonly [text: string, tone: StatusTone])[] = [
    [`${summary.criticalCount} critical`, summary.criticalCount > 0 ? 'error' : 'success'],
    [counted(summary.warningCount, 'warning'), summary.warningCount > 0 ? 'warning' : 'default'],
    [`${counted(summary.generatedFileCount, 'file')} generated`, 'default'],
    [`${summary.missingRequiredCount} required missing`, summary.missingRequiredCount > 0 ? 'error' : 'default'],
    ...(contract
      ? ([
          [`Merge: ${contract.mergeStrategy}`, 'default'],
          [`Binner: ${contract.expectedBinnerResult}`, 'default'],
        ] as const)
      : []),
    ...(automaticDeployment.allowed ? [] : ([['Automatic deploy gated', 'error']] as const)),
  ]
  return (
    <ul className="flex flex-wrap items-center gap-x-3 gap-y-1 text-sm text-muted">
      {badges.map(([text, tone]) => (
        <li key={text}>
          {/* Badges without a problem are plain text, so that the others stand out. */}
          {tone === 'default' ? text : <StatusPill variant={tone}>{text}</StatusPill>}
        </li>
      ))}
    </ul>
  )
}
