import { definitionsOf } from '#ui/defs/definitions.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { loadStockNames } from './stockNames.ts'

/** Whether the game has a power, powerset or class with the path of this record, which would replace it on a server. */
export async function isStockDefinition(entityType: EntityType, record: object): Promise<boolean> {
  const [definition] = definitionsOf(entityType, record)
  return definition !== undefined && (await loadStockNames(entityType)).has(definition.path.toLowerCase())
}
