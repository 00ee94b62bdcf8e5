/*
 * Finds PFX collections by what they belong to, and changes the entries inside them. Entries have
 * no store of their own: each change reads the whole collection, builds a new list and writes it
 * back through `#changeEntries`, which gives a changed entry and its collection the same time.
 */
import type { PFXEntry } from '#ui/records/animations/pfxCollectionRecord.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { EntityRepository } from './entityRepository.ts'

type Collection = EntityRecord<'PFXCollection'>

export class PFXCollectionRepository extends EntityRepository<'PFXCollection'> {
  async findByScope(scope: string): Promise<Collection[]> {
    return (await this.list()).filter(collection => collection.scope === scope)
  }

  async findByPowersetId(id: string): Promise<Collection[]> {
    return (await this.findByScope('powerset')).filter(collection => collection.powersetId === id)
  }

  async findByArchetypeId(id: string): Promise<Collection[]> {
    return (await this.findByScope('archetype')).filter(collection => collection.archetypeId === id)
  }

  addEntry(collectionId: string, entry: object): Promise<Collection> {
    // The id and times come after the spread, so a copied entry gets new ones.
    return this.#changeEntries(collectionId, (entries, now) => [
      ...entries,
      { ...entry, id: crypto.randomUUID(), createdAt: now, updatedAt: now },
    ])
  }

  updateEntry(collectionId: string, entryId: string, patch: object): Promise<Collection> {
    return this.#changeEntries(collectionId, (entries, now) => {
      // Thrown before the write, so nothing is stored for an unknown entry.
      if (!entries.some(entry => entry.id === entryId)) throw new Error(`PFX entry not found: ${entryId}`)
      // `id` follows the patch, which therefore can't change it.
      return entries.map(entry => (entry.id === entryId ? { ...entry, ...patch, id: entryId, updatedAt: now } : entry))
    })
  }

  /**
   * An unknown entry is no error here; the collection is still written, with a new time.
   */
  removeEntry(collectionId: string, entryId: string): Promise<Collection> {
    return this.#changeEntries(collectionId, entries => entries.filter(entry => entry.id !== entryId))
  }

  async #changeEntries(collectionId: string, change: (entries: readonly PFXEntry[], now: string) => PFXEntry[]) {
    const collection = await this.get(collectionId)
    if (!collection) throw new Error(`PFXCollection not found: ${collectionId}`)
    const now = new Date().toISOString()
    return this.update(collection.id, { entries: change(collection.entries, now), updated_at: now })
  }
}
