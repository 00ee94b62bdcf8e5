/*
 * Shows a wizard as a form with one question per step and a summary as the last step. The state
 * comes from useWizard, and every change to it goes out as an action through `tell`. Which
 * questions are asked is worked out from the answers on each render, so an answer can make the
 * wizard longer or shorter. The submit button moves on while there is a question, and hands over
 * the answers on the summary.
 */
import { TriangleAlert } from 'lucide-react'
import { useId } from 'react'
import { Button } from '../Button.tsx'
import { ButtonLink } from '../ButtonLink.tsx'
import { FieldContext } from '../form/fieldControl.ts'
import { showFault } from '../form/showFault.ts'
import { StepForm } from '../form/StepForm.tsx'
import { Panel } from '../Panel.tsx'
import { type Answer, validateAnswer, type Answers, textFor, type WizardQuestion } from './questions.ts'
import { visibleQuestions } from './takeStep.ts'
import { useWizard } from './useWizard.ts'
import { WizardQuestionField } from './WizardQuestionField.tsx'
import { WizardSummary } from './WizardSummary.tsx'

interface CreationWizardProps {
  title: string
  description: string
  questions: readonly WizardQuestion[]
  completeLabel?: string
  /** The address of the editor, for users who want to skip the questions. */
  skipTo?: string
  onComplete: (answers: Answers) => void
  onCancel: () => void
}

/** Asks one question at a time, then shows all answers and passes them to `onComplete`. */
export function CreationWizard(props: CreationWizardProps) {
  const { title, description, questions, completeLabel = 'Create Workspace', skipTo, onComplete, onCancel } = props
  const [{ step, answers, touched }, tell] = useWizard(questions)
  // The step counts within this list, not within all questions. With five visible questions, steps
  // 0 to 4 are questions and step 5 is the summary.
  const asked = visibleQuestions(questions, answers)
  // Undefined on the summary, where the step is one past the last question. The code below tells
  // the two cases apart by this.
  const question = asked[step]
  const goTo = (to: number) => tell({ type: 'goTo', step: to })
  // Runs for the button and for the Enter key alike, since both submit the form.
  const submit = () => {
    // Returning here keeps the summary from sending a "next" action.
    if (!question) return onComplete(answers)
    tell({ type: 'next' })
    // `answers` is still that of this render, so the check covers exactly what was submitted,
    // whatever the action before it changes. A result from validateAnswer is the error text, and
    // its absence means that the answer is accepted.
    if (validateAnswer(question, answers)) showFault()
  }

  return (
    <StepForm step={step} onSubmit={submit}>
      <header className="flex flex-wrap items-start gap-x-8 gap-y-2">
        <div className="flex-1 basis-96">
          <h1 className="text-2xl font-semibold">{title}</h1>
          <p className="text-muted">{description}</p>
        </div>
        {skipTo && (
          <ButtonLink to={skipTo} variant="quiet" size="small" className="-mr-2.5">
            Skip wizard — go straight to the editor
          </ButtonLink>
        )}
      </header>
      <Progress step={step} totalSteps={asked.length + 1} onGoTo={goTo} onReset={() => tell({ type: 'reset' })} />
      <Panel>
        {question ? (
          <Question
            key={question.key}
            question={question}
            answers={answers}
            error={touched ? validateAnswer(question, answers) : undefined}
            onAnswer={answer => tell({ type: 'answer', key: question.key, answer })}
          />
        ) : (
          <WizardSummary questions={asked} answers={answers} onEdit={goTo} />
        )}
      </Panel>
      <footer className="flex gap-2">
        <Button variant="quiet" className="-ml-3 mr-auto" onClick={onCancel}>
          Cancel
        </Button>
        <Button disabled={step === 0} onClick={() => goTo(step - 1)}>
          Back
        </Button>
        <Button type="submit" variant="primary">
          {question ? 'Next' : completeLabel}
        </Button>
      </footer>
    </StepForm>
  )
}

/**
 * Steps count from 0 here, and `totalSteps` includes the summary. Only the texts for the user add
 * 1.
 */
interface ProgressProps {
  step: number
  totalSteps: number
  onGoTo: (step: number) => void
  onReset: () => void
}

/**
 * Draws a button for each step and marks it by its place: at step 2 of four, places 0 and 1 are
 * done, 2 is current and 3 is later.
 */
const Progress = ({ step, totalSteps, onGoTo, onReset }: ProgressProps) => (
  <div>
    <div className="tm-step-bar">
      {Array.from({ length: totalSteps }, (_, place) => (
        <button
          key={place}
          type="button"
          aria-label={`Go to step ${place + 1}`}
          aria-current={place === step ? 'step' : undefined}
          data-state={place < step ? 'done' : place === step ? 'current' : 'later'}
          onClick={() => onGoTo(place)}
        />
      ))}
    </div>
    <div className="flex items-center justify-between text-sm text-muted">
      <p aria-live="polite">
        Step {step + 1} of {totalSteps}
      </p>
      <Button variant="quiet" size="small" className="-mr-2.5" onClick={onReset}>
        Reset
      </Button>
    </div>
  </div>
)

interface QuestionProps {
  question: WizardQuestion
  answers: Answers
  error: string | undefined
  onAnswer: (answer: Answer) => void
}

/**
 * Shows one question with its label, help and error. The caller gives it the question's key, so
 * React builds it anew for each question and no local state carries over.
 */
function Question({ question, answers, error, onAnswer }: QuestionProps) {
  const id = useId()
  const description = textFor(question.description, answers)
  // These attributes reach the input through FieldContext and tie it to the texts around it. The
  // paragraph for the error is rendered even while empty, so that its id exists and screen readers
  // notice when text appears in it.
  const control = {
    id,
    'aria-labelledby': `${id}label`,
    'aria-describedby': `${id}help ${id}error`,
    ...(error && { 'aria-invalid': true as const }),
  }
  return (
    <div className="tm-question">
      <label id={`${id}label`} htmlFor={id}>
        {textFor(question.label, answers)}
        {!question.optional && ' *'}
      </label>
      {description && <p id={`${id}help`}>{description}</p>}
      <FieldContext value={control}>
        <WizardQuestionField question={question} answers={answers} onChange={onAnswer} />
      </FieldContext>
      <p id={`${id}error`} role="alert" className="tm-field-error">
        {error && <TriangleAlert aria-hidden />}
        {error}
      </p>
    </div>
  )
}
