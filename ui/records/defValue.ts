import { fieldsOf } from './looseValue.ts'

/** What a value of a definition file is once it is read. */
export type DefValue = string | number | boolean

/** Definition keys and their values, in the order of the file. The keys come from outside: ask with `Object.hasOwn`. */
export type DefFields = Record<string, DefValue>

const isDefValue = (value: unknown): value is DefValue => ['string', 'number', 'boolean'].includes(typeof value)

/** The definition lines that a stored record carries along. */
export const defFieldsOf = (value: unknown): DefFields =>
  Object.fromEntries(
    Object.entries(fieldsOf(value)).filter((entry): entry is [string, DefValue] => isDefValue(entry[1])),
  )
