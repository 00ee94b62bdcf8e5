/*
 * Shows the onboarding steps with a progress bar, or a single button that brings them back after
 * the user has hidden them. `onboardingSteps` decides from the powersets and the last deploy which
 * steps are done, and the code here counts and draws them.
 */
import { ArrowRight, Circle, CircleCheck } from 'lucide-react'
import { useState } from 'react'
import { useLastDeploy } from '#ui/data/lastDeploy.ts'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { readChecklistHidden, writeChecklistHidden } from './checklistHidden.ts'
import { type OnboardingContent, type OnboardingStep, onboardingSteps } from './onboardingSteps.ts'

export function OnboardingChecklist({ powersets }: Pick<OnboardingContent, 'powersets'>) {
  const lastDeploy = useLastDeploy()
  // The function is passed without a call, so React uses it for the initial state and doesn't read
  // the storage again on later renders.
  const [isHidden, setHidden] = useState(readChecklistHidden)
  // The state changes what is shown now, and the written value is what the next mount starts from.
  const toggle = () => {
    setHidden(!isHidden)
    writeChecklistHidden(!isHidden)
  }
  // Has to stay below the hooks, because React needs the same hooks in the same order on every
  // render.
  if (isHidden)
    return (
      <Button variant="quiet" size="small" className="justify-self-end" onClick={toggle}>
        Show Onboarding Checklist
      </Button>
    )

  // A failed deploy counts like none at all.
  const steps = onboardingSteps({ powersets, hasDeployed: lastDeploy?.ok === true })
  // With 2 of the 4 steps done, the bar is 50% wide.
  const done = steps.filter(step => step.done).length
  return (
    <Panel padding="sm">
      <section aria-labelledby="checklist">
        <header className="flex items-start justify-between gap-4">
          <div>
            <h3 id="checklist" className="font-semibold">
              Project Onboarding Checklist
            </h3>
            <p className="text-muted">
              {done === steps.length
                ? 'All steps complete. Your project is ready for testing.'
                : `${done} of ${steps.length} steps completed`}
            </p>
          </div>
          <Button variant="quiet" size="small" onClick={toggle}>
            Hide checklist
          </Button>
        </header>
        <div className="tm-checklist-bar">
          <div style={{ width: `${(done / steps.length) * 100}%` }} />
        </div>
        <ol className="tm-checklist">
          {steps.map((step, index) => (
            <Step key={step.id} step={step} number={index + 1} />
          ))}
        </ol>
      </section>
    </Panel>
  )
}

/**
 * An open step gets `undefined` for `data-done`, because React would write `false` as text and the
 * attribute would still be there for a style rule to match.
 */
const Step = ({ step, number }: { step: OnboardingStep; number: number }) => (
  <li data-done={step.done || undefined}>
    {step.done ? <CircleCheck aria-label="Done" /> : <Circle aria-hidden />}
    <div>
      <p className="tm-step-label">
        {number}. {step.label}
      </p>
      {!step.done && <p className="text-sm text-muted">{step.description}</p>}
    </div>
    {!step.done && (
      <ButtonLink to={step.linkTo} size="small">
        {step.linkLabel} <ArrowRight aria-hidden />
      </ButtonLink>
    )}
  </li>
)
