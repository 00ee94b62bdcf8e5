import type { Answer } from './questions.ts'

/** The rule for a display name, which players see. */
export const displayNameRule = (whenEmpty: string) => (answer: Answer | undefined) => {
  const name = String(answer ?? '').trim()
  if (!name) return whenEmpty
  if (/^[A-Za-z0-9][\w\s-]{0,39}$/.test(name)) return undefined
  const [sign] = /[^\w\s-]/.exec(name) ?? []
  return `Name must be 1-40 characters and start with a letter or number.${sign ? ` Leave out ${sign} here: the editor takes it.` : ''}`
}

/** Checks a name as the game's files use it. */
export const isInternalName = (name: string) => /^[A-Za-z]\w{0,39}$/.test(name)

export const internalNameRule = (answer: Answer | undefined) => {
  const name = String(answer ?? '').trim()
  if (!name) return 'Please enter an internal name.'
  return isInternalName(name)
    ? undefined
    : 'Name must start with a letter and contain only letters, numbers, and underscores.'
}
