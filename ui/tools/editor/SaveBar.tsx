import { Check } from 'lucide-react'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { EditedKind } from './editorSuite.ts'
import type { RecordEditing } from './useRecordEditor.ts'

/** The bar under a form without steps, always in sight: what is left to fix, and the save button. */
export function SaveBar<T extends EditedKind>({ editor }: { editor: RecordEditing<T> }) {
  const { errors } = splitIssuesBySeverity(editor.issues)
  // A new record may come filled, by a template or the questions before the form.
  const isUnsaved = editor.isChanged || (!editor.id && nameOf(editor.record) !== '')
  return (
    <div className="tm-steps-foot items-center">
      <p className="min-w-0 truncate text-sm text-muted" title={errors[0]?.message}>
        {errors[0] ? `${errors.length} to fix: ${errors[0].message}` : isUnsaved ? 'Not saved yet' : ''}
      </p>
      <WorkButton icon={Check} working={editor.isSaving} type="submit" variant="primary">
        {editor.isSaving ? 'Saving...' : 'Save'}
      </WorkButton>
    </div>
  )
}
