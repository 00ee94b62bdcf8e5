import { ArrowLeft, ArrowRight, Check, LoaderCircle } from 'lucide-react'
import { type KeyboardEvent, type ReactNode, useEffect, useRef } from 'react'
import { Button } from './Button.tsx'

interface WizardStepNavProps {
  /** Counted from 0. The page owns it. */
  currentStep: number
  totalSteps: number
  onNext: () => void
  onPrev: () => void
  onFinish: () => void
  /** Whether the step is complete enough to go on. */
  canGoNext?: boolean
  isLoading?: boolean
  /** The form of the current step. */
  children: ReactNode
}

/** In a choice, Enter would open the list; the arrow keys and the space bar do that as well. */
function finishFromChoice(event: KeyboardEvent<HTMLFormElement>) {
  const { target, currentTarget } = event
  if (event.key !== 'Enter' || !(target instanceof HTMLSelectElement) || target.form !== currentTarget) return
  event.preventDefault()
  currentTarget.querySelector<HTMLElement>('[type=submit]')?.click()
}

/** The frame of a form in several steps. Enter in a field does what its main button does. */
export function WizardStepNav(props: WizardStepNavProps) {
  const { currentStep, totalSteps, onNext, onPrev, onFinish, canGoNext = true, isLoading = false, children } = props
  const form = useRef<HTMLFormElement>(null)
  const shownStep = useRef(currentStep)
  const isLast = currentStep === totalSteps - 1

  // A new step begins at its first field, with the step bar in sight.
  useEffect(() => {
    if (shownStep.current !== currentStep) form.current?.scrollIntoView()
    form.current?.querySelector<HTMLElement>('input, select, textarea')?.focus()
    shownStep.current = currentStep
  }, [currentStep])

  return (
    <form
      ref={form}
      noValidate
      className="tm-steps"
      onKeyDown={finishFromChoice}
      onSubmit={event => {
        event.preventDefault()
        // A dialog's own form, opened from this one, is heard here too.
        if (event.target !== event.currentTarget) return
        if (isLast) onFinish()
        else onNext()
      }}
    >
      <div className="tm-steps-head">
        {Array.from({ length: totalSteps }, (_, step) => (
          <span key={step} data-state={step < currentStep ? 'done' : step === currentStep ? 'current' : 'later'} />
        ))}
        <p aria-live="polite">
          Step {currentStep + 1} of {totalSteps}
        </p>
      </div>
      <div className="tm-steps-body">{children}</div>
      <div className="tm-steps-foot">
        <Button disabled={currentStep === 0} onClick={onPrev}>
          <ArrowLeft aria-hidden />
          Previous
        </Button>
        {isLast ? (
          <Button type="submit" className="bg-success text-on-fill" disabled={!canGoNext || isLoading}>
            {isLoading ? <LoaderCircle aria-hidden className="animate-spin" /> : <Check aria-hidden />}
            {isLoading ? 'Generating...' : 'Generate Files'}
          </Button>
        ) : (
          <Button type="submit" variant="primary" disabled={!canGoNext}>
            Next
            <ArrowRight aria-hidden />
          </Button>
        )}
      </div>
    </form>
  )
}
