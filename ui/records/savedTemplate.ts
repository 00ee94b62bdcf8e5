import { fieldsOf, textOf, textsOf, toNumberOr } from './looseValue.ts'

/** A record that was saved as a template, from which others of its kind can be started. */
export interface SavedTemplate {
  name: string
  description: string
  tags: string[]
  entityType: string
  isPublic: boolean
  templateData: object
  usageCount: number
  ratings: unknown[]
}

/** Reads a stored template. Fields that an imported file or an older program left out are filled in. */
export const readTemplate = (stored: Readonly<Record<string, unknown>>): SavedTemplate => ({
  ...stored,
  name: textOf(stored.name),
  description: textOf(stored.description),
  tags: textsOf(stored.tags),
  entityType: textOf(stored.entityType),
  isPublic: stored.isPublic === true,
  templateData: fieldsOf(stored.templateData),
  usageCount: toNumberOr(stored.usageCount, 0),
  ratings: Array.isArray(stored.ratings) ? stored.ratings : [],
})
