import type { Answer } from './questions.ts'

/** A name as players read it. */
export const displayNameRule = (whenEmpty: string) => (answer: Answer | undefined) => {
  const name = String(answer ?? '').trim()
  if (!name) return whenEmpty
  if (!/^[A-Za-z0-9][\w\s-]{0,39}$/.test(name)) return 'Name must be 1-40 characters and start with a letter or number.'
  return undefined
}
