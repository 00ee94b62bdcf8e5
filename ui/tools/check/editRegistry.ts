import type { PageName } from '#ui/kit/pages.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'

interface EditEntry {
  /** The records among which a name has to be free. */
  records: EntityType
  page: PageName
}

/** The types whose findings can be mended in an editor. */
export const ENTITY_EDIT_REGISTRY: ReadonlyMap<string, EditEntry> = new Map([
  ['Powerset', { records: 'Powerset', page: 'CreatePowerset' }],
  ['Archetype', { records: 'Archetype', page: 'CreateArchetype' }],
  ['NPC', { records: 'NPC', page: 'CreateNPC' }],
  ['InherentPower', { records: 'InherentPower', page: 'CreateInherentPower' }],
  ['TemporaryPower', { records: 'TemporaryPower', page: 'CreateTemporaryPower' }],
  ['Inspiration', { records: 'Inspiration', page: 'CreateInspiration' }],
  ['Salvage', { records: 'Salvage', page: 'CreateSalvage' }],
  ['IncarnatePower', { records: 'IncarnatePower', page: 'CreateIncarnatePower' }],
  ['RecipeCrafting', { records: 'Recipe', page: 'CreateRecipe' }],
])
