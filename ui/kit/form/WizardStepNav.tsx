import { ArrowLeft, ArrowRight, Check } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { Button } from '../Button.tsx'
import { WorkButton } from '../WorkButton.tsx'
import { StepForm } from './StepForm.tsx'
import { StepStrip } from './StepStrip.tsx'

interface WizardStepNavProps {
  /** Counted from 0. The page holds this state. */
  currentStep: number
  totalSteps: number
  onNext: () => void
  onPrev: () => void
  onFinish: () => void
  /** Whether the step is complete enough to go on. */
  canGoNext?: boolean
  /** Whether every step has a save button, as for a record that is already stored. */
  savesAnywhere?: boolean
  isLoading?: boolean
  /** Replaces the step counter by the names of the steps, which can be opened at any time. */
  strip?: Omit<ComponentProps<typeof StepStrip>, 'currentStep'> | undefined
  /** The form of the current step. */
  children: ReactNode
}

/** The frame of a form in several steps. Enter in a field does what its main button does. */
export function WizardStepNav(props: WizardStepNavProps) {
  const {
    currentStep,
    totalSteps,
    onNext,
    onPrev,
    onFinish,
    canGoNext = true,
    savesAnywhere = false,
    isLoading = false,
    strip,
    children,
  } = props
  const isLast = currentStep === totalSteps - 1

  return (
    <StepForm step={currentStep} onSubmit={isLast ? onFinish : onNext}>
      {strip ? (
        <StepStrip {...strip} currentStep={currentStep} />
      ) : (
        <div className="tm-steps-head">
          {Array.from({ length: totalSteps }, (_, step) => (
            <span key={step} data-state={step < currentStep ? 'done' : step === currentStep ? 'current' : 'later'} />
          ))}
          <p aria-live="polite">
            Step {currentStep + 1} of {totalSteps}
          </p>
        </div>
      )}
      <div className="tm-steps-body">{children}</div>
      <div className="tm-steps-foot">
        <Button className="mr-auto" disabled={currentStep === 0} onClick={onPrev}>
          <ArrowLeft aria-hidden />
          Previous
        </Button>
        {isLast ? (
          <WorkButton icon={Check} working={isLoading} type="submit" variant="primary" disabled={!canGoNext}>
            {isLoading ? 'Saving...' : 'Save'}
          </WorkButton>
        ) : (
          <>
            {savesAnywhere && (
              <WorkButton icon={Check} working={isLoading} variant="quiet" onClick={() => onFinish()}>
                {isLoading ? 'Saving...' : 'Save'}
              </WorkButton>
            )}
            <Button type="submit" variant="primary" disabled={!canGoNext}>
              Next
              <ArrowRight aria-hidden />
            </Button>
          </>
        )}
      </div>
    </StepForm>
  )
}
