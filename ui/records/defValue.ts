import { fieldsOf } from './looseValue.ts'

/** A value that was read from a definition file. */
export type DefValue = string | number | boolean

/**
 * Definition keys and their values, in the order of the file. The keys come from outside: check them with
 * `Object.hasOwn`.
 */
export type DefFields = Record<string, DefValue>

const isDefValue = (value: unknown): value is DefValue => ['string', 'number', 'boolean'].includes(typeof value)

/** Returns the definition lines in a stored record. */
export const defFieldsOf = (value: unknown): DefFields =>
  Object.fromEntries(
    Object.entries(fieldsOf(value)).filter((entry): entry is [string, DefValue] => isDefValue(entry[1])),
  )
