import { Download, LoaderCircle } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import type { Finding } from '#ui/records/finding.ts'
import { buildDeployabilityReport } from './report/buildDeployabilityReport.ts'
import { DeployabilityReport } from './report/DeployabilityReport.tsx'
import { ValidationIssuesPanel } from './ValidationIssuesPanel.tsx'

interface ExportPanelProps {
  kind: ContentKindName
  /** Exported as it is here, stored or not. */
  record: object
  isExporting: boolean
  onExport: () => void
  /** In a form saving comes first. */
  isSecond?: boolean
  /** What else a form has found. */
  faults?: readonly Finding[]
}

/** Whether a record can be exported, and the button that does it. */
export function ExportPanel({ kind, record, isExporting, onExport, isSecond, faults = [] }: ExportPanelProps) {
  const { issues } = buildDeployabilityReport(kind, record)
  const errors = [...faults, ...issues.critical]
  return (
    <section aria-label="Export" className="grid gap-3">
      <DeployabilityReport entityType={kind} entity={record} />
      <ValidationIssuesPanel errors={errors} warnings={issues.warning} onExportAnyway={onExport} />
      <Button
        {...(!isSecond && { size: 'large', variant: 'primary' })}
        className="h-auto min-h-8 py-1.5 whitespace-normal"
        disabled={isExporting || errors.length > 0}
        onClick={onExport}
      >
        {isExporting ? <LoaderCircle aria-hidden className="animate-spin" /> : <Download aria-hidden />}
        {isExporting ? 'Exporting...' : CONTENT_KINDS[kind].exportButton}
      </Button>
    </section>
  )
}
