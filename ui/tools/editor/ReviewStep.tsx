/*
 * Lays out the end of the wizard: open issues first, then the version notes of a stored record,
 * its facts, the export, and the template button. It holds no state of its own and works on the
 * editor and suite that EditorSteps passes through.
 */
import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import { ValidationIssuesPanel } from '#ui/export/ValidationIssuesPanel.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { FactList } from '#ui/kit/FactList.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import type { EditorStepsProps } from './EditorSteps.tsx'

/** What stands under the fields of the last step. */
export function ReviewStep<T extends EntityType>({ suite, editor, isStored, onSaveTemplate }: EditorStepsProps<T>) {
  // EditorSteps unmounts this part when the user leaves the last step. The version note survives
  // that because it is kept in the editor, so it should not be moved into local state here.
  const { record, versionNote, setVersionNote } = editor
  // Warnings are listed but do not count as errors. In this component an error holds back only the
  // suite's closing words, while the export panel and the template button are still shown.
  const { errors, warnings, hasErrors } = splitIssuesBySeverity(editor.issues)
  return (
    <div className="grid gap-5 border-t border-line pt-5">
      <ValidationIssuesPanel errors={errors} warnings={warnings} />
      {isStored && (
        <Field label="Version Notes (Optional)">
          <Textarea
            placeholder="Describe what changed in this version..."
            value={versionNote}
            onChange={setVersionNote}
          />
        </Field>
      )}
      <section aria-label="Review" className="grid gap-3 rounded-xl border border-line p-4">
        <h2 className="font-semibold">Review</h2>
        <FactList rows={suite.review} record={record} />
      </section>
      <ExportPanel entityType={suite.entityType} record={record} words={suite.exportWords} />
      <Button className="justify-self-start" onClick={onSaveTemplate}>
        💾 Save as Template
      </Button>
      {!hasErrors && <p>{suite.closing}</p>}
    </div>
  )
}
