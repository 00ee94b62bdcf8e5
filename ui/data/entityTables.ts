import type { EntityType } from '#ui/records/entityRecord.ts'

interface EntityTable {
  /** The store that keeps these records. Some types share one. */
  store: string
  /** Query cache keys: of the list, and of one record (followed by its id). */
  list: string
  one: string
}

/** Where each kind of record is kept, and under which keys the page's query cache holds it. */
export const ENTITY_TABLES: Readonly<Record<EntityType, EntityTable>> = {
  Powerset: { store: 'powersets', list: 'powersets', one: 'powerset' },
  Archetype: { store: 'archetypes', list: 'archetypes', one: 'archetype' },
  InherentPower: { store: 'incarnates', list: 'inherentPowers', one: 'inherentPower' },
  TemporaryPower: { store: 'incarnates', list: 'temporaryPowers', one: 'temporaryPower' },
  Inspiration: { store: 'inspirations', list: 'inspirations', one: 'inspiration' },
  NPC: { store: 'incarnates', list: 'npcs', one: 'npc' },
  Animation: { store: 'incarnates', list: 'animations', one: 'animation' },
  AnimationPreset: { store: 'animationpresets', list: 'animationPresets', one: 'animationPreset' },
  PFXCollection: { store: 'pfxcollections', list: 'pfxCollections', one: 'pfxCollection' },
  Salvage: { store: 'salvages', list: 'salvages', one: 'salvage' },
  Recipe: { store: 'recipes', list: 'recipes', one: 'recipe' },
  EnhancementSet: { store: 'enhancementsets', list: 'enhancementSets', one: 'enhancementSet' },
  IncarnateSlot: { store: 'incarnate_slots', list: 'incarnateSlots', one: 'incarnateSlot' },
  IncarnatePower: { store: 'incarnate_powers', list: 'incarnatePowers', one: 'incarnatePower' },
  Template: { store: 'templates', list: 'templates', one: 'template' },
  Version: { store: 'versions', list: 'versions', one: 'version' },
  VersionBranch: { store: 'versionbranchs', list: 'versionBranches', one: 'versionBranch' },
  Draft: { store: 'drafts', list: 'drafts', one: 'draft' },
  DashboardLayout: { store: 'incarnates', list: 'dashboardLayouts', one: 'dashboardLayout' },
  EntityChangeLog: { store: 'incarnates', list: 'recentActivities', one: 'recentActivity' },
  SavedSearch: { store: 'savedsearchs', list: 'savedSearches', one: 'savedSearch' },
  ModPackage: { store: 'incarnates', list: 'modPackages', one: 'modPackage' },
  ModPackageInstaller: { store: 'incarnates', list: 'modPackageInstallers', one: 'modPackageInstaller' },
  Settings: { store: 'app_settings', list: 'settings', one: 'setting' },
  User: { store: 'app_settings', list: 'users', one: 'user' },
}

export const isEntityType = (name: unknown): name is EntityType =>
  typeof name === 'string' && Object.hasOwn(ENTITY_TABLES, name)

export const getTableName = (entityType: EntityType) => ENTITY_TABLES[entityType].store

export const getFallbackStorageKey = (store: string) => `sqlite_fallback_${store}`

/** Whether the records are in the store that eight types share. Its rows have to name their type. */
export const isShared = (entityType: EntityType) => getTableName(entityType) === 'incarnates'
