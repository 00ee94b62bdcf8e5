export type Answer = string | boolean | readonly string[]
export type Answers = Readonly<Record<string, Answer | undefined>>

type ByAnswers<V> = V | ((answers: Answers) => V)

export interface WizardOption {
  /** An empty value stands for no choice. */
  value: string
  label: string
  description?: string
  /** Where a template comes from. */
  source?: string
}

type Options = ByAnswers<readonly (string | WizardOption)[]>

/** One question of a wizard. What depends on earlier answers is a function of them. */
export type WizardQuestion = {
  key: string
  label: ByAnswers<string>
  description?: ByAnswers<string>
  optional?: true
  /** Says what is wrong with an answer. */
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

/** What keeps the user from going on. */
export function validateAnswer(question: WizardQuestion, answers: Answers): string | undefined {
  const answer = answers[question.key]
  if (!question.optional) {
    if (answer === undefined || answer === '') return 'This field is required.'
    if (Array.isArray(answer) && answer.length === 0) return 'Pick at least one option.'
  }
  return question.validate?.(answer, answers)
}

/** An answer as the user chose it, by its labels. */
export function answerText(question: WizardQuestion, answers: Answers): string {
  const answer = answers[question.key]
  const options = 'options' in question ? optionsFor(question.options, answers) : []
  const labelOf = (value: string) => options.find(option => option.value === value)?.label ?? value
  if (answer === true) return 'Yes'
  // An untouched choice shows the option that stands for none.
  const text = Array.isArray(answer) ? answer.map(labelOf).join(' + ') : labelOf(String(answer || ''))
  return text || '<not set>'
}
