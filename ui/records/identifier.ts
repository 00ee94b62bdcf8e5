import { textOf } from './looseValue.ts'

/** Reduces a name to letters, digits and single underscores, with none at the ends. */
export const sanitizeIdentifier = (value: unknown): string =>
  textOf(value)
    .replace(/[^A-Za-z0-9]+/g, '_')
    .replace(/^_|_$/g, '')

/**
 * Makes an internal name from a display name. Unlike above, signs inside a word are dropped: Storm's Eye becomes
 * Storms_Eye.
 */
export const toPowersetInternalName = (displayName: string): string =>
  displayName
    .trim()
    .replace(/[\s-]+/g, '_')
    .replace(/\W/g, '')
    .replace(/^_+|_+$/g, '')

/** The same with single underscores only. Used for the name of a mechanic, which is part of the names of its powers. */
export const toInternalName = (displayName: string): string => toPowersetInternalName(displayName).replace(/_+/g, '_')

/** Makes the internal name of an archetype. Here signs become underscores: Storm's Eye becomes Storm_s_Eye. */
export const toArchetypeInternalName = (displayName: string): string =>
  displayName.replace(/\W+/g, '_').replace(/_+/g, '_').replace(/^_|_$/g, '')
