export type Answer = string | boolean | readonly string[]
export type Answers = Readonly<Record<string, Answer | undefined>>

type ByAnswers<V> = V | ((answers: Answers) => V)

export interface WizardOption {
  /** An empty value stands for no choice. */
  value: string
  label: string
  description?: string
  /** Says where a template comes from. */
  source?: string
}

type Options = ByAnswers<readonly (string | WizardOption)[]>

/** One question of a wizard. What depends on earlier answers is a function of them. */
export type WizardQuestion = {
  key: string
  label: ByAnswers<string>
  description?: ByAnswers<string>
  optional?: true
  /** Returns what is wrong with an answer, or undefined. */
  validate?: (answer: Answer | undefined, answers: Answers) => string | undefined
  skipIf?: (answers: Answers) => boolean
} & (
  | { type: 'text'; placeholder?: ByAnswers<string> }
  | { type: 'dropdown'; options: Options; placeholder?: ByAnswers<string> }
  | { type: 'segmented' | 'radio' | 'template' | 'reference-template-picker'; options: Options }
  | { type: 'multiSelect'; options: Options; maxSelections?: number }
  | { type: 'file-source-selector'; placeholder?: ByAnswers<string>; onBrowse?: () => Promise<string | undefined> }
  | { type: 'advanced-toggle'; switchLabel?: string }
)

export const textFor = (text: ByAnswers<string> | undefined, answers: Answers) =>
  typeof text === 'function' ? text(answers) : text

const withLabel = (option: string | WizardOption): WizardOption =>
  typeof option === 'string' ? { value: option, label: option } : option

export const optionsFor = (options: Options, answers: Answers): WizardOption[] =>
  (typeof options === 'function' ? options(answers) : options).map(withLabel)

/** Returns what is wrong with the answer to a question, or undefined if the user may go on. */
export function validateAnswer(question: WizardQuestion, answers: Answers): string | undefined {
  const answer = answers[question.key]
  if (!question.optional) {
    if (answer === undefined || answer === '') return 'This field is required.'
    if (Array.isArray(answer) && answer.length === 0) return 'Pick at least one option.'
  }
  return question.validate?.(answer, answers)
}

/** Returns an answer as a text, with the labels of the chosen options. */
export function answerText(question: WizardQuestion, answers: Answers): string {
  const answer = answers[question.key]
  const options = 'options' in question ? optionsFor(question.options, answers) : []
  const labelOf = (value: string) => options.find(option => option.value === value)?.label ?? value
  if (answer === true) return 'Yes'
  // Without an answer, this is the label of the option with an empty value, if there is one.
  const text = Array.isArray(answer) ? answer.map(labelOf).join(' + ') : labelOf(String(answer || ''))
  return text || '<not set>'
}
