import type { Answers } from '#ui/kit/wizard/questions.ts'

/** Returns an answer without blanks around it, which would make it another name. */
export const trimmed = (key: string) => (answers: Answers) => String(answers[key] ?? '').trim()
