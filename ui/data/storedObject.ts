import { fieldsOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import { localStore } from './localStore.ts'

/** One object in the page's storage; empty when there is none or it cannot be read. */
export const readStoredObject = (key: string): Readonly<Record<string, unknown>> =>
  fieldsOf(parseJson(localStore.read(key)))

/**
 * Stores an object and returns whether it was stored. For data that is soon written again: a failure at every key press
 * needs no message.
 */
export const storeObject = (key: string, object: object): boolean => localStore.tryWrite(key, JSON.stringify(object))
