/*
 * Gives the tools the stored records by type, one list for each entry of the table. A getter of
 * `StoredLists` goes through `#list`, which asks the storage provider on the first call and
 * answers later calls from the instance's own map. An instance therefore does not ask again after
 * a write; a new look needs a new instance.
 */
import { storageManager } from '#ui/data/storageManager.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'

export interface ListedRecord {
  readonly id: string
  readonly name?: unknown
  readonly displayName?: unknown
}

/** The kinds of records that name others. */
export const LISTED_TYPES = {
  powersets: 'Powerset',
  archetypes: 'Archetype',
  npcs: 'NPC',
  animations: 'Animation',
  inherentPowers: 'InherentPower',
  temporaryPowers: 'TemporaryPower',
  templates: 'Template',
} as const satisfies Record<string, EntityType>

/**
 * Follows from the table: another entry there also demands a getter in `StoredLists`, or the class
 * no longer fits `ReferenceLists`.
 */
export type ListName = keyof typeof LISTED_TYPES

export type ReferenceLists = { readonly [L in ListName]: readonly ListedRecord[] }

/** One look through the stores. A list is read when it is first asked for: most questions concern two of the seven. */
export class StoredLists implements ReferenceLists {
  readonly #lists = new Map<ListName, readonly ListedRecord[]>()

  get powersets() {
    return this.#list('powersets')
  }

  get archetypes() {
    return this.#list('archetypes')
  }

  get npcs() {
    return this.#list('npcs')
  }

  get animations() {
    return this.#list('animations')
  }

  get inherentPowers() {
    return this.#list('inherentPowers')
  }

  get temporaryPowers() {
    return this.#list('temporaryPowers')
  }

  get templates() {
    return this.#list('templates')
  }

  #list(name: ListName): readonly ListedRecord[] {
    const known = this.#lists.get(name)
    // An empty array is truthy, so an empty store counts as known too and is not read again.
    if (known) return known
    const records = storageManager.localProvider.list(LISTED_TYPES[name])
    this.#lists.set(name, records)
    return records
  }
}
