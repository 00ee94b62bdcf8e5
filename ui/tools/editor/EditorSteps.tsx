/*
 * Shows one step of a suite at a time inside the wizard navigation. The step number and the record
 * both live in the editor object, so moving between steps changes only which rows are drawn, and
 * edits from earlier steps are kept. The last step also gets the review, which receives the same
 * props.
 */
import { Notice } from '#ui/kit/Notice.tsx'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { WizardStepNav } from '#ui/kit/form/WizardStepNav.tsx'
import type { EntityType } from '#ui/records/entityRecord.ts'
import type { EditorSuite } from './editorSuite.ts'
import { ReviewStep } from './ReviewStep.tsx'
import type { useRecordEditor } from './useRecordEditor.ts'

export interface EditorStepsProps<T extends EntityType> {
  suite: EditorSuite<T>
  editor: ReturnType<typeof useRecordEditor<T>>
  isExpert: boolean
  /**
   * Not used by the steps themselves. It travels with the spread props to ReviewStep, where it
   * decides whether version notes are asked for.
   */
  isStored: boolean
  onSaveTemplate: () => void
}

/** The current step: its note, its fields and, on the last one, the review. */
export function EditorSteps<T extends EntityType>(props: EditorStepsProps<T>) {
  const { suite, editor, isExpert } = props
  const { record, step, setStep } = editor
  // Steps count from 0: with three steps the valid numbers are 0 to 2, and a step of 3 finds
  // nothing, so nothing is drawn.
  const current = suite.steps[step]
  if (!current) return null

  return (
    <WizardStepNav
      currentStep={step}
      totalSteps={suite.steps.length}
      canGoNext={current.isComplete?.(record)}
      isLoading={editor.isSaving}
      onPrev={() => setStep(step - 1)}
      onNext={() => setStep(step + 1)}
      onFinish={editor.finish}
    >
      <Notice tone="info">
        <p className="text-sm">{current.note}</p>
      </Notice>
      <RecordForm
        key={step}
        rows={current.rows}
        record={record}
        onChange={editor.setRecord}
        isExpert={isExpert}
        issues={editor.issues}
        entityType={suite.entityType}
      />
      {step === suite.steps.length - 1 && <ReviewStep {...props} />}
    </WizardStepNav>
  )
}
