import { localStore } from '#ui/data/localStore.ts'
import { CONTENT_READERS } from '#ui/records/contentReaders.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'

const PREFIX = 'tm_powerset_draft_'

/** Keeps what the DEF editor holds, under its internal name. Throws, in words for the user, when there is no room. */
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

/** Earlier work on a set of this name, unless it is the same. */
export const findEarlierDraft = (powerset: Powerset): Powerset | undefined =>
  localStore.read(PREFIX + powerset.name) === JSON.stringify(powerset) ? undefined : readDraft(powerset.name)

/** What the DEF editor has kept and nobody has stored as a powerset yet. */
export const listDrafts = (): Powerset[] =>
  localStore
    .keys()
    .filter(key => key.startsWith(PREFIX))
    .flatMap(key => readDraft(key.slice(PREFIX.length)) ?? [])
