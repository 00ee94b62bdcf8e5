import { Download, FolderOutput } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { Finding } from '#ui/records/finding.ts'
import { type ExportWay, exportWaysOf } from './exportWays.ts'
import { buildDeployabilityReport, withFormFaults } from './report/buildDeployabilityReport.ts'
import { DeployabilityReport } from './report/DeployabilityReport.tsx'
import { wholeFileOf } from './useRecordExport.ts'
import { useStockNames } from './useStockNames.ts'
import { ValidationIssuesPanel } from './ValidationIssuesPanel.tsx'

interface ExportPanelProps {
  kind: ContentKindName
  /** The record to export, in this state, whether it is stored or not. */
  record: object
  isExporting: boolean
  onExport: (way: ExportWay) => void
  /** Downloads the record's file. Offered only when there is just one, which needs no merging. */
  onDownload?: (() => void) | undefined
  /** Makes the buttons less prominent: in a form, saving is the main action. */
  isSecond?: boolean
  /** Errors that only the form finds, such as a name that another record has. */
  faults?: readonly Finding[]
  /** Shown above the buttons: what the user should know before an export. */
  notice?: ReactNode
}

/** Shows whether a record can be exported, and the buttons that do it. */
export function ExportPanel({
  kind,
  record,
  isExporting,
  onExport,
  onDownload,
  isSecond,
  faults = [],
  notice,
}: ExportPanelProps) {
  useStockNames(kind)
  const { issues } = withFormFaults(buildDeployabilityReport(kind, record), faults)
  const errors = issues.critical
  const file = onDownload && wholeFileOf(kind, record)
  const ways = exportWaysOf(kind)
  const button = {
    ...(!isSecond && { size: 'large' as const }),
    className: 'h-auto min-h-8 flex-1 py-1.5 whitespace-normal',
    disabled: isExporting || errors.length > 0,
  }
  return (
    <section aria-label="Export" className="grid gap-3">
      <DeployabilityReport entityType={kind} entity={record} faults={faults} />
      {notice}
      <ValidationIssuesPanel errors={errors} warnings={issues.warning} onExportAnyway={() => onExport(ways[0])} />
      <div className="flex flex-wrap gap-3">
        {ways.map((way, index) => (
          <WorkButton
            key={way.button}
            icon={FolderOutput}
            working={isExporting}
            {...button}
            {...(!isSecond && index === 0 && { variant: 'primary' })}
            title={errors.length > 0 ? 'Fix validation errors before exporting' : way.title}
            onClick={() => onExport(way)}
          >
            {isExporting ? way.busy : file ? `Export ${file.filename} to Custom Creations` : way.button}
          </WorkButton>
        ))}
        {file && (
          <Button {...button} onClick={onDownload}>
            <Download aria-hidden />
            Download {file.filename}
          </Button>
        )}
      </div>
      {ways.length > 1 && (
        <p className="text-center text-sm text-muted">
          {CONTENT_KINDS[kind].exportWords?.note ??
            'Download = Auto-export to workflow folder • Generate Files = Choose location'}
        </p>
      )}
    </section>
  )
}
