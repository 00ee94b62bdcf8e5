import { WizardStepNav } from '#ui/kit/form/WizardStepNav.tsx'
import { EditorFields, type EditorPartProps } from './EditorFields.tsx'
import type { EditedKind } from './editorSuite.ts'
import { ReviewSection } from './ReviewSection.tsx'

/** Shows one section at a time, with the review under the last one. */
export function StepsFrame<T extends EditedKind>(props: EditorPartProps<T>) {
  const { suite, editor } = props
  const { section: step, setSection } = editor
  const current = suite.sections[step]
  if (!current) return null
  // A new record is not complete yet: errors on steps that the user hasn't passed are left out.
  const faults = editor.faults.filter(fault => editor.id !== null || fault.step < step)
  return (
    <WizardStepNav
      currentStep={step}
      totalSteps={suite.sections.length}
      canGoNext={current.isComplete?.(editor.record)}
      isLoading={editor.isSaving}
      savesAnywhere={editor.id !== null}
      strip={suite.isFree && { steps: suite.sections, faults, onGoTo: setSection }}
      onPrev={() => setSection(step - 1)}
      onNext={() => setSection(step + 1)}
      onFinish={editor.save}
    >
      <h2 className="sr-only">{current.title}</h2>
      <EditorFields key={step} {...props} section={current} />
      {step === suite.sections.length - 1 && <ReviewSection {...props} />}
    </WizardStepNav>
  )
}
