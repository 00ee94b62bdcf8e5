/*
 * Lists the questions it is given, each with its answer as a text and a button for changing it.
 */
import { Button } from '../Button.tsx'
import { type Answers, answerText, textFor, type WizardQuestion } from './questions.ts'

interface WizardSummaryProps {
  /**
   * `onEdit` reports a place in this list. To serve as a step of `takeStep`, that place must be
   * counted among the visible questions only.
   */
  questions: readonly WizardQuestion[]
  answers: Answers
  onEdit: (step: number) => void
}

export const WizardSummary = ({ questions, answers, onEdit }: WizardSummaryProps) => (
  <div className="grid gap-3">
    <p className="text-muted">Review your answers before continuing.</p>
    <dl className="tm-answers">
      {questions.map((question, step) => {
        // Also used in the button's `aria-label`, which tells the many Edit buttons apart.
        const label = textFor(question.label, answers)
        return (
          <div key={question.key}>
            <dt>{label}</dt>
            <dd>{answerText(question, answers)}</dd>
            <dd>
              <Button size="small" variant="quiet" aria-label={`Edit: ${label}`} onClick={() => onEdit(step)}>
                Edit
              </Button>
            </dd>
          </div>
        )
      })}
    </dl>
  </div>
)
