import { useQuery } from '@tanstack/react-query'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { ENTITY_TABLES } from './entityTables.ts'
import { storageManager } from './storageManager.ts'

/** The stored record of a page's address; null when no record has that id. */
export const useStoredRecord = <T extends EntityType>(entityType: T, id: string | null) =>
  useQuery({
    queryKey: [ENTITY_TABLES[entityType].one, id],
    queryFn: () => (id ? storageManager.get(entityType, id) : null),
  })

export const queryOfRecords = <T extends EntityType>(entityType: T) => ({
  queryKey: [ENTITY_TABLES[entityType].list],
  queryFn: () => storageManager.list(entityType),
})

/** Every stored record of a type, for pages that say when they can't be read. */
export const useStoredRecords = <T extends EntityType>(entityType: T) => useQuery(queryOfRecords(entityType))
