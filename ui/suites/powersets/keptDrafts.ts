import { localStore } from '#ui/data/localStore.ts'
import { CONTENT_READERS } from '#ui/records/contentReaders.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'

const PREFIX = 'tm_powerset_draft_'

/**
 * Saves the powerset of the DEF editor as a draft, under its internal name. Throws, with a message for the user, when
 * there is no room.
 */
export const keepDraft = (powerset: Powerset) => localStore.write(PREFIX + powerset.name, JSON.stringify(powerset))

export const dropDraft = (name: string) => localStore.remove(PREFIX + name)

export function readDraft(name: string): Powerset | undefined {
  const text = localStore.read(PREFIX + name)
  if (!text) return undefined
  try {
    return CONTENT_READERS.Powerset(fieldsOf(JSON.parse(text)))
  } catch {
    return undefined
  }
}

/** Returns an earlier draft with the same name, unless its content is the same too. */
export const findEarlierDraft = (powerset: Powerset): Powerset | undefined =>
  localStore.read(PREFIX + powerset.name) === JSON.stringify(powerset) ? undefined : readDraft(powerset.name)

/** Returns all drafts of the DEF editor that have not been stored as powersets yet. */
export const listDrafts = (): Powerset[] =>
  localStore
    .keys()
    .filter(key => key.startsWith(PREFIX))
    .flatMap(key => readDraft(key.slice(PREFIX.length)) ?? [])
