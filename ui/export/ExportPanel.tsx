import { useMutation } from '@tanstack/react-query'
import { Download, LoaderCircle } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { inspectExport } from './checks/inspectExport.ts'
import { EXPORT_FOLDERS } from './write/exportFolders.ts'
import type { ExportResult } from './write/exportWriter.ts'
import { exportWithContract } from './write/exportWithContract.ts'
import { DeployabilityReport } from './report/DeployabilityReport.tsx'
import { buildDeployabilityReport } from './report/buildDeployabilityReport.ts'
import { ValidationIssuesPanel } from './ValidationIssuesPanel.tsx'

/** What a suite's export says of itself. */
export interface ExportWords {
  button: string
  /** What has been exported: "Temporary_Powers". */
  exported: string
}

interface ExportPanelProps {
  entityType: string
  /** Exported as it is here, stored or not. */
  record: object
  words: ExportWords
  onBeforeExport?: () => void
}

/** String tables stand apart from the definitions, which go to the first folder of their suite's contract. */
const withSection = (file: ExportFile): ExportFile =>
  file.filename.endsWith('.ms') ? { section: EXPORT_FOLDERS.strings, ...file } : file

function tellResult(result: ExportResult, exported: string) {
  if (!result.success) toast.error(`Export failed: ${result.message}`)
  else if (result.method === 'directory')
    toast.success(`Exported ${exported} to ${result.exportRootName}/${result.creationFolderName}.`)
  else toast.success(`Exported ${exported} as ZIP (${result.zipName}).`)
}

/** Whether a record can be exported, and the button that does it. */
export function ExportPanel({ entityType, record, words, onBeforeExport }: ExportPanelProps) {
  const { issues } = buildDeployabilityReport(entityType, record)
  const hasErrors = issues.critical.length > 0
  const run = useMutation({
    mutationFn: () => exportWithContract(entityType, record, inspectExport(entityType, record).files.map(withSection)),
    onSuccess: result => tellResult(result, words.exported),
  })
  const start = () => {
    onBeforeExport?.()
    run.mutate()
  }

  return (
    <section aria-label="Export" className="grid gap-3">
      <DeployabilityReport entityType={entityType} entity={record} />
      <ValidationIssuesPanel errors={issues.critical} warnings={issues.warning} onExportAnyway={start} />
      <Button
        size="large"
        variant="primary"
        className="h-auto min-h-10 py-2 whitespace-normal"
        disabled={run.isPending || hasErrors}
        onClick={start}
      >
        {run.isPending ? <LoaderCircle aria-hidden className="animate-spin" /> : <Download aria-hidden />}
        {run.isPending ? 'Exporting...' : words.button}
      </Button>
    </section>
  )
}
