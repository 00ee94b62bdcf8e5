import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import { ValidationIssuesPanel } from '#ui/export/ValidationIssuesPanel.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { FactList } from '#ui/kit/FactList.tsx'
import { Field } from '#ui/kit/Field.tsx'
import { Textarea } from '#ui/kit/Textarea.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import type { Finding } from '#ui/records/finding.ts'
import type { EditorSuite } from './editorSuite.ts'

interface ReviewStepProps<T extends EntityType> {
  suite: EditorSuite<T>
  record: EntityRecords[T]
  issues: readonly Finding[]
  /** For a stored record: what its next version will say. */
  versionNote?: { text: string; onChange: (text: string) => void } | undefined
  onSaveTemplate: () => void
}

/** What stands under the fields of the last step. */
export const ReviewStep = <T extends EntityType>({
  suite,
  record,
  issues,
  versionNote,
  onSaveTemplate,
}: ReviewStepProps<T>) => (
  <div className="grid gap-5 border-t border-line pt-5">
    <ValidationIssuesPanel {...splitIssuesBySeverity(issues)} />
    {versionNote && (
      <Field label="Version Notes (Optional)">
        <Textarea
          placeholder="Describe what changed in this version..."
          value={versionNote.text}
          onChange={versionNote.onChange}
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
    {!splitIssuesBySeverity(issues).hasErrors && <p>{suite.closing}</p>}
  </div>
)
