export interface StepTitle {
  title: string
  blurb?: string
}

interface StepStripProps {
  steps: readonly StepTitle[]
  currentStep: number
  onGoTo: (step: number) => void
}

/** The steps of a form by name: each of them can be opened at any time. */
export const StepStrip = ({ steps, currentStep, onGoTo }: StepStripProps) => (
  <ol className="tm-step-strip">
    {steps.map(({ title, blurb }, step) => (
      <li key={title}>
        <button
          type="button"
          aria-current={step === currentStep ? 'step' : undefined}
          data-state={step < currentStep ? 'done' : step === currentStep ? 'current' : 'later'}
          title={blurb}
          onClick={() => onGoTo(step)}
        >
          <b>{step + 1}</b>
          <span>
            {title}
            {blurb && <small>{blurb}</small>}
          </span>
        </button>
      </li>
    ))}
  </ol>
)
