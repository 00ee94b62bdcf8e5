import { CircleAlert } from 'lucide-react'

export interface StepTitle {
  title: string
  blurb?: string
}

interface StepStripProps {
  steps: readonly StepTitle[]
  currentStep: number
  /** The errors that are left, each with its step. */
  faults?: readonly { step: number; message: string }[]
  onGoTo: (step: number) => void
}

/** The names of a form's steps, as buttons that open any of them at any time. */
export const StepStrip = ({ steps, currentStep, faults = [], onGoTo }: StepStripProps) => (
  <ol className="tm-step-strip">
    {steps.map(({ title, blurb }, step) => {
      const toMend = faults.filter(fault => fault.step === step)
      return (
        <li key={title}>
          <button
            type="button"
            aria-current={step === currentStep ? 'step' : undefined}
            data-state={step < currentStep ? 'done' : step === currentStep ? 'current' : 'later'}
            title={toMend[0]?.message ?? blurb}
            onClick={() => onGoTo(step)}
          >
            <span>
              <b>{step + 1}</b>
              {title}
              {blurb && <small>{blurb}</small>}
            </span>
            {toMend.length > 0 && <CircleAlert aria-label={`${toMend.length} to fix`} className="text-danger" />}
          </button>
        </li>
      )
    })}
  </ol>
)
