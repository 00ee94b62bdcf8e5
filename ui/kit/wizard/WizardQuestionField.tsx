/*
 * Draws the control that fits a question and fills it from the answers given so far. Options and
 * placeholders may depend on other answers, so they are worked out anew on each render. What the
 * user enters goes up through `onChange` as a text, a boolean or a list, depending on the control.
 */
import { Input } from '../form/Input.tsx'
import { Select } from '../form/Select.tsx'
import { Switch } from '../form/Switch.tsx'
import { FileSourceSelectorQuestion } from './FileSourceSelectorQuestion.tsx'
import { MultiSelectQuestion } from './MultiSelectQuestion.tsx'
import { OptionList } from './OptionList.tsx'
import { type Answer, type Answers, optionsFor, textFor, type WizardQuestion } from './questions.ts'

interface WizardQuestionFieldProps {
  question: WizardQuestion
  answers: Answers
  onChange: (answer: Answer) => void
}

/** The control of a question, by its type. */
export function WizardQuestionField({ question, answers, onChange }: WizardQuestionFieldProps) {
  const answer = answers[question.key]
  // A missing answer, or one of another type, becomes an empty text for the controls that work on
  // text.
  const text = typeof answer === 'string' ? answer : ''
  // Every type of `WizardQuestion` has a case and there is no default, so a new type needs a case
  // here to get a control.
  switch (question.type) {
    case 'text':
      return <Input value={text} placeholder={textFor(question.placeholder, answers)} onChange={onChange} />
    case 'dropdown':
      return (
        <Select
          value={text}
          options={optionsFor(question.options, answers)}
          placeholder={textFor(question.placeholder, answers) ?? 'Select an option'}
          onChange={onChange}
        />
      )
    // These four share one control. Only 'segmented' is drawn as a row; the others also show the
    // source and description of their options.
    case 'segmented':
    case 'radio':
    case 'template':
    case 'reference-template-picker':
      return (
        <OptionList
          look={question.type === 'segmented' ? 'row' : 'list'}
          options={optionsFor(question.options, answers)}
          value={answer}
          onChange={onChange}
        />
      )
    case 'multiSelect':
      return (
        <MultiSelectQuestion
          options={optionsFor(question.options, answers)}
          picked={Array.isArray(answer) ? answer : []}
          maxSelections={question.maxSelections}
          onChange={onChange}
        />
      )
    case 'file-source-selector':
      return (
        <FileSourceSelectorQuestion
          value={text}
          placeholder={textFor(question.placeholder, answers)}
          onBrowse={question.onBrowse}
          onChange={onChange}
        />
      )
    // Without an answer the switch is off, but only switching it off stores false.
    case 'advanced-toggle':
      return (
        <label className="flex items-center gap-3">
          <Switch checked={answer === true} onChange={onChange} />
          {question.switchLabel ?? 'Start in Advanced mode'}
        </label>
      )
  }
}
