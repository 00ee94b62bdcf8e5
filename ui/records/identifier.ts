import { textOf } from './looseValue.ts'

/** Reduces a name to letters, digits and single underscores, with none at the ends. */
export const sanitizeIdentifier = (value: unknown): string =>
  textOf(value)
    .replace(/[^A-Za-z0-9]+/g, '_')
    .replace(/^_|_$/g, '')
