/*
 * Shows the compile check, the names of the files to be written and the export buttons of the
 * Incarnate form. There are two ways to export, and both end in the same function: one saves first
 * and exports the stored record that the save hands back, the other exports the form's current
 * content under its existing id. The second is offered only once the power has an id.
 */
import { useMutation } from '@tanstack/react-query'
import { FolderOutput, LoaderCircle, Save } from 'lucide-react'
import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import { inUsualWords, toastExportResult } from '#ui/export/toastExportResult.tsx'
import { EXPORT_FOLDERS } from '#ui/export/write/exportFolders.ts'
import { exportCreationFiles } from '#ui/export/write/exportWriter.ts'
import { exportedRecord } from '#ui/export/write/lastExports.ts'
import { Button } from '#ui/kit/Button.tsx'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { incarnateZipStem } from '#ui/records/incarnates/incarnatePath.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import type { ExportSectionProps } from '#ui/tools/editor/editorSuite.ts'
import { CompileCheck } from './CompileCheck.tsx'

/**
 * Exports a power into a folder named after its path: the tiers of a power share a name, and must not share a folder.
 */
const runIncarnateExport = (power: IncarnatePower & { id?: string }) =>
  exportCreationFiles(inspectExport('IncarnatePower', power).files, {
    record: exportedRecord('IncarnatePower', power),
    entityLabel: 'Incarnate power',
    contract: CONTENT_KINDS.IncarnatePower.contract,
    defaultSection: EXPORT_FOLDERS.incarnates,
    zipNameStem: incarnateZipStem(power),
  })

/**
 * The export section of the form: the issues of the power, and buttons to save and export it or to export it unsaved.
 */
export function IncarnateExportSection({
  id,
  record,
  issues,
  mendedIn,
  isSaving,
  save,
}: ExportSectionProps<IncarnatePower>) {
  // Only the export without saving runs through this mutation. Its outcome therefore stays visible
  // in the section, while saving and exporting reports by toast.
  const exporting = useMutation({
    mutationFn: runIncarnateExport,
    // Success here means that the export has returned a result. The result can still say that it
    // failed, which is why it is passed on whole.
    onSuccess: result => toastExportResult(result, inUsualWords({ done: 'Exported' })),
  })
  // Worked out anew on each render from the unsaved form, so the file names follow the typing.
  const { files } = inspectExport('IncarnatePower', record)
  // Either action blocks both buttons, so that a second one can't be started from here meanwhile.
  const isBusy = isSaving || exporting.isPending
  // A single error disables both buttons, while a power with three warnings and no error can still
  // be exported.
  const hasErrors = issues.some(({ severity }) => severity === 'error')
  return (
    <>
      <CompileCheck issues={issues} mendedIn={mendedIn} />
      <section aria-label="Export Preview" className="grid gap-3 rounded-xl border border-line p-4">
        <h2 className="font-semibold">Export Preview</h2>
        <p>
          Will export: <code>{files.map(({ filename }) => filename).join(', ')}</code>
        </p>
        <p className="text-sm text-muted">
          Output path: Custom Creations/{EXPORT_FOLDERS.incarnates}/ through the Server Suite pipeline.
        </p>
        {exporting.data && (
          <p role="status" className={exporting.data.success ? 'text-success' : 'text-danger'}>
            {exporting.data.message}
          </p>
        )}
        <div className="tm-row">
          <Button
            disabled={isBusy || hasErrors}
            onClick={() =>
              save(async stored =>
                toastExportResult(await runIncarnateExport(stored), inUsualWords({ done: 'Saved and exported' }), {
                  failed: 'Saved, but export failed',
                }),
              )
            }
          >
            {isSaving ? <LoaderCircle aria-hidden className="animate-spin" /> : <Save aria-hidden />}
            {isSaving ? 'Saving / Exporting...' : id ? 'Save and Export' : 'Create and Export'}
          </Button>
          {id && (
            <Button disabled={isBusy || hasErrors} onClick={() => exporting.mutate({ ...record, id })}>
              <FolderOutput aria-hidden />
              {exporting.isPending ? 'Exporting...' : 'Export Existing'}
            </Button>
          )}
        </div>
      </section>
    </>
  )
}
