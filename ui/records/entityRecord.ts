import type { AnimationRecord } from './animations/animation.ts'
import type { AnimationPreset } from './animations/animationPreset.ts'
import type { ArchetypeRecord } from './archetypes/archetype.ts'
import type { DashboardLayout } from './dashboardLayout.ts'
import type { DraftRecord } from './draftRecord.ts'
import type { EnhancementSet } from './enhancements/enhancementSet.ts'
import type { IncarnatePower } from './incarnates/incarnatePower.ts'
import type { IncarnateSlot } from './incarnates/incarnateSlot.ts'
import type { StoredInherentPower } from './inherent-powers/inherentMechanicRecord.ts'
import type { Inspiration } from './inspirations/inspiration.ts'
import type { Npc } from './npcs/npc.ts'
import type { Powerset } from './powersets/powerset.ts'
import type { PFXCollectionRecord } from './animations/pfxCollectionRecord.ts'
import type { RecipeRecord } from './crafting/recipe.ts'
import type { SalvageRecord } from './crafting/salvage.ts'
import type { SavedSearch } from './savedSearch.ts'
import type { SavedTemplate } from './savedTemplate.ts'
import type { TemporaryPower } from './temporary-powers/temporaryPower.ts'
import type { VersionBranchRecord, VersionRecord } from './versionRecord.ts'

/** What the store sets on every record it keeps. */
export interface RecordStamps {
  id: string
  created_date: string
  updated_date: string
}

/** A record whose suite has not named its fields. */
export type OpenRecord = { [field: string]: unknown }

/** Every kind of record that is kept, and what it holds. A suite puts its own record type in its line. */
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

/** A record as the store answers it. */
export type EntityRecord<T extends EntityType = EntityType> = EntityRecords[T] & RecordStamps

/** What the store sets at every save: never a change of the user's. */
export const STAMPED_FIELDS: readonly string[] = ['id', 'created_date', 'updated_date'] satisfies (keyof RecordStamps)[]

/** The record without its identity, to be stored as another one or laid over a stored one. */
export const withoutStamps = (record: object) =>
  Object.fromEntries(Object.entries(record).filter(([field]) => !STAMPED_FIELDS.includes(field)))
