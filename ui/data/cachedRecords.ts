import type { EntityType } from '#ui/records/entityRecord.ts'
import { ENTITY_TABLES, isEntityType } from './entityTables.ts'
import { queryCache } from './queryCache.ts'

/** Makes every page read the records of a type again, and their versions too. Call it after a change. */
export async function refreshRecords(entityType: string): Promise<void> {
  const types: EntityType[] = isEntityType(entityType) ? [entityType, 'Version'] : ['Version']
  const keys = types.flatMap(type => [ENTITY_TABLES[type].list, ENTITY_TABLES[type].one])
  await Promise.all(keys.map(key => queryCache.invalidateQueries({ queryKey: [key] })))
}
