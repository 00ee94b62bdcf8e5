import { type KeyboardEvent, type ReactNode, useEffect, useRef } from 'react'

interface StepFormProps {
  step: number
  /** Called by the step's main button, and by Enter in a field. */
  onSubmit: () => void
  children: ReactNode
}

/** Lets Enter submit the form from a select too. It would open the list, as the arrow keys and the space bar do. */
function submitFromChoice(event: KeyboardEvent<HTMLFormElement>) {
  const { target, currentTarget } = event
  if (event.key !== 'Enter' || !(target instanceof HTMLSelectElement) || target.form !== currentTarget) return
  event.preventDefault()
  currentTarget.querySelector<HTMLElement>('[type=submit]')?.click()
}

/** The element that a new step focuses: the checked radio button, else the first field, else the main button. */
const startOf = (form: HTMLFormElement | null) =>
  ['input[type=radio]:checked', 'input, select, textarea', '[type=submit]']
    .map(selector => form?.querySelector<HTMLElement>(selector))
    .find(Boolean)

/** The form around the steps of an editor or a wizard. */
export function StepForm({ step, onSubmit, children }: StepFormProps) {
  const form = useRef<HTMLFormElement>(null)
  const shownStep = useRef(step)

  // Scroll a new step to its top, where the step bar is.
  useEffect(() => {
    if (shownStep.current !== step) form.current?.scrollIntoView()
    startOf(form.current)?.focus()
    shownStep.current = step
  }, [step])

  return (
    <form
      ref={form}
      noValidate
      className="tm-steps"
      onKeyDown={submitFromChoice}
      onSubmit={event => {
        event.preventDefault()
        // React also passes on the submit event of a dialog's form that was opened from this one.
        if (event.target === event.currentTarget) onSubmit()
      }}
    >
      {children}
    </form>
  )
}
