import type { Answers } from '#ui/kit/wizard/questions.ts'

/** Names are found and written letter by letter: blanks around an answer would make another name of it. */
export const trimmed = (key: string) => (answers: Answers) => String(answers[key] ?? '').trim()
