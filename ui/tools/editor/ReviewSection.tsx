/*
 * Builds the closing part of an editor from what the suite provides and from the state of the
 * editor. Facts and version notes appear only where they apply, and the export is either the
 * suite's own section or the common panel. Nothing is saved here: the note goes back into the
 * editor, and the template button only calls its parent.
 */
import { BookmarkPlus } from 'lucide-react'
import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import { useRecordExport } from '#ui/export/useRecordExport.ts'
import { Button } from '#ui/kit/Button.tsx'
import { FactList } from '#ui/kit/FactList.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import type { EditorPartProps } from './EditorFields.tsx'
import type { EditedKind } from './editorSuite.ts'

/** The end of every editor: the record's facts, the note for its new version, its export, and "Save as Template". */
export function ReviewSection<T extends EditedKind>({
  suite,
  editor,
  saveTemplateLabel,
  onSaveTemplate,
}: EditorPartProps<T>) {
  // The id is empty until a record is stored, so a new record is not asked what changed. The field
  // appears as soon as the first save has given it an id.
  const { id, record, versionNote, setVersionNote } = editor
  // Called even when the suite has its own export section, which doesn't use the result, because
  // React needs the same hooks in the same order at each render.
  const { isExporting, startExport } = useRecordExport(suite.kind, record, { id })
  return (
    <div className="grid gap-5">
      {suite.review && (
        <section aria-label="Review" className="grid gap-3 rounded-xl border border-line p-4">
          <h2 className="font-semibold">Review</h2>
          <FactList rows={suite.review} record={record} />
        </section>
      )}
      {id && (
        <Field label="Version Notes (Optional)">
          <Textarea
            placeholder="Describe what changed in this version..."
            value={versionNote}
            onChange={setVersionNote}
          />
        </Field>
      )}
      {suite.ExportSection ? (
        <suite.ExportSection {...editor} />
      ) : (
        <ExportPanel
          kind={suite.kind}
          record={record}
          isExporting={isExporting}
          onExport={startExport}
          isSecond
          faults={editor.ownFaults}
        />
      )}
      <Button className="justify-self-start" onClick={onSaveTemplate}>
        <BookmarkPlus aria-hidden />
        {saveTemplateLabel}
      </Button>
    </div>
  )
}
