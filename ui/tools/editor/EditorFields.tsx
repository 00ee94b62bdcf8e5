import { MarksEmptyFields } from '#ui/kit/form/emptyFields.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import type { EditedKind, EditorSection, EditorSuite } from './editorSuite.ts'
import { SectionNote } from './SectionNote.tsx'
import type { RecordEditing } from './useRecordEditor.ts'

/** Props of each frame, which it passes on to its sections and its review. */
export interface EditorPartProps<T extends EditedKind> {
  suite: EditorSuite<T>
  editor: RecordEditing<T>
  isExpert: boolean
  /** Label of the button that saves the form as a template. */
  saveTemplateLabel: string
  onSaveTemplate: () => void
}

/** One section of an editor: its note and its fields. */
export const EditorFields = <T extends EditedKind>({
  suite,
  editor,
  isExpert,
  section,
}: EditorPartProps<T> & { section: EditorSection<EditorPartProps<T>['editor']['record']> }) => (
  <>
    {section.note && (
      <SectionNote name={`${suite.kind} ${section.title}`}>
        {typeof section.note === 'function' ? section.note(editor.record) : section.note}
      </SectionNote>
    )}
    <MarksEmptyFields value={editor.marksEmpty}>
      <RecordForm
        rows={section.rows}
        record={editor.record}
        onChange={editor.setRecord}
        isExpert={isExpert}
        issues={editor.issues}
        entityType={suite.kind}
      />
    </MarksEmptyFields>
  </>
)
