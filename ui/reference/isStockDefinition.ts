import type { EntityType } from '#ui/records/entityRecord.ts'
import { getInspirationSetName, INSPIRATIONS_CATEGORY } from '#ui/records/inspirations/inspirationPower.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { INHERENT_SET_PATH } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { TEMPORARY_POWERS_SET } from '#ui/records/temporary-powers/temporaryPower.ts'
import { listArchetypes, loadArchetypeCatalog } from './archetypeCatalog.ts'

const nameOf = (record: object) => textOf(fieldsOf(record).name)

/** Where a record stands among the powers of a server. */
const PATHS: ReadonlyMap<EntityType, (record: object) => string> = new Map([
  ['Powerset', record => `${textOf(fieldsOf(record).categoryKey)}.${nameOf(record)}`],
  ['TemporaryPower', record => `${TEMPORARY_POWERS_SET}.${nameOf(record)}`],
  ['InherentPower', record => `${INHERENT_SET_PATH}.${nameOf(record)}`],
  ['IncarnatePower', record => textOf(fieldsOf(record).powerPath)],
  ['Inspiration', record => `${INSPIRATIONS_CATEGORY}.${getInspirationSetName(record)}.${nameOf(record)}`],
])

async function isStockClass(name: string): Promise<boolean> {
  await loadArchetypeCatalog()
  return listArchetypes().some(({ header }) => header.Name?.toLowerCase() === `class_${name.toLowerCase()}`)
}

/**
 * Whether the game has a power, powerset or class where this record would go: on a server it would take its place. The
 * list of powers is long, and only whoever asks waits for it.
 */
export async function isStockDefinition(entityType: EntityType, record: object): Promise<boolean> {
  if (entityType === 'Archetype') return isStockClass(nameOf(record))
  const path = PATHS.get(entityType)?.(record).toLowerCase()
  if (!path) return false
  const { CANONICAL_POWER_PATHS } = await import('./canonicalPowers.ts')
  return CANONICAL_POWER_PATHS.some(stock => `${stock.path.toLowerCase()}.`.startsWith(`${path}.`))
}
