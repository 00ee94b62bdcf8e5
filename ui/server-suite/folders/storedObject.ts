import { localStore } from '#ui/data/localStore.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

/** One object in the page's storage; empty when there is none or it cannot be read. */
export function readStoredObject(key: string): Readonly<Record<string, unknown>> {
  try {
    return fieldsOf(JSON.parse(localStore.read(key) ?? 'null'))
  } catch {
    return {}
  }
}

/** A folder that could not be stored is typed again next time: nobody needs to hear of it at every key. */
export const storeObject = (key: string, object: object): boolean => localStore.tryWrite(key, JSON.stringify(object))
