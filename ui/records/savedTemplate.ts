import { fieldsOf, textOf, textsOf, toNumberOr } from './looseValue.ts'

/** A record kept under a name, to start others of its kind from. */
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

/** A stored template, whatever an imported file or an older program left out of it. */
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
