import { textOf } from './looseValue.ts'

/** Reduces a name to letters, digits and single underscores, with none at the ends. */
export const sanitizeIdentifier = (value: unknown): string =>
  textOf(value)
    .replace(/[^A-Za-z0-9]+/g, '_')
    .replace(/^_|_$/g, '')

/** The internal name that a display name suggests. Other than above, signs inside a word vanish: Storm's Eye is Storms_Eye. */
export const toPowersetInternalName = (displayName: string): string =>
  displayName
    .trim()
    .replace(/[\s-]+/g, '_')
    .replace(/\W/g, '')
    .replace(/^_+|_+$/g, '')

/** As above, with single underscores only: the name of a mechanic, after which its powers are named. */
export const toInternalName = (displayName: string): string => toPowersetInternalName(displayName).replace(/_+/g, '_')

/** The internal name of an archetype: here signs become underscores, and Storm's Eye is Storm_s_Eye. */
export const toArchetypeInternalName = (displayName: string): string =>
  displayName.replace(/\W+/g, '_').replace(/_+/g, '_').replace(/^_|_$/g, '')
