import type { AnimationRecord } from './animations/animation.ts'
import type { AnimationPreset } from './animations/animationPreset.ts'
import type { PFXCollectionRecord } from './animations/pfxCollectionRecord.ts'
import type { ArchetypeRecord } from './archetypes/archetype.ts'
import type { RecipeRecord } from './crafting/recipe.ts'
import type { SalvageRecord } from './crafting/salvage.ts'
import type { DashboardLayout } from './dashboardLayout.ts'
import type { DraftRecord } from './draftRecord.ts'
import type { EnhancementSet } from './enhancements/enhancementSet.ts'
import type { IncarnatePower } from './incarnates/incarnatePower.ts'
import type { IncarnateSlot } from './incarnates/incarnateSlot.ts'
import type { StoredInherentPower } from './inherent-powers/inherentMechanicRecord.ts'
import type { Inspiration } from './inspirations/inspiration.ts'
import type { Npc } from './npcs/npc.ts'
import type { Powerset } from './powersets/powerset.ts'
import type { SavedSearch } from './savedSearch.ts'
import type { SavedTemplate } from './savedTemplate.ts'
import type { TemporaryPower } from './temporary-powers/temporaryPower.ts'
import type { VersionBranchRecord, VersionRecord } from './versionRecord.ts'

/** The fields that the store sets on every record. */
export interface RecordStamps {
  id: string
  created_date: string
  updated_date: string
}

/** A record without a type of its own. */
export type OpenRecord = { [field: string]: unknown }

/** Every kind of stored record, with its type. Each suite adds its own record type here. */
export interface EntityRecords {
  Powerset: Powerset
  Archetype: ArchetypeRecord
  InherentPower: StoredInherentPower
  TemporaryPower: TemporaryPower
  Inspiration: Inspiration
  NPC: Npc
  Animation: AnimationRecord
  AnimationPreset: AnimationPreset
  PFXCollection: PFXCollectionRecord
  Salvage: SalvageRecord
  Recipe: RecipeRecord
  EnhancementSet: EnhancementSet
  IncarnateSlot: IncarnateSlot
  IncarnatePower: IncarnatePower
  Template: SavedTemplate
  Version: VersionRecord
  VersionBranch: VersionBranchRecord
  Draft: DraftRecord
  DashboardLayout: DashboardLayout
  EntityChangeLog: OpenRecord
  SavedSearch: SavedSearch
  ModPackage: OpenRecord
  ModPackageInstaller: OpenRecord
  Settings: OpenRecord
  User: OpenRecord
}

export type EntityType = keyof EntityRecords

/** A record as the store returns it. */
export type EntityRecord<T extends EntityType = EntityType> = EntityRecords[T] & RecordStamps

/** The fields that the store sets at every save. They never count as changes by the user. */
export const STAMPED_FIELDS: readonly string[] = ['id', 'created_date', 'updated_date'] satisfies (keyof RecordStamps)[]

/**
 * Returns the record without its id and dates, to store it as a new one or to compare or merge it with a stored one.
 */
export const withoutStamps = (record: object) =>
  Object.fromEntries(Object.entries(record).filter(([field]) => !STAMPED_FIELDS.includes(field)))

/** The text of a record without its id and dates, to tell whether two records have the same content. */
export const contentOf = (record: object): string => JSON.stringify(withoutStamps(record))
