/*
 * Gathers the storage calls of several pages in one object. Reads, and changes to a single layout,
 * go through the repositories. `clearAllHistory` works on the local provider instead, so that its
 * removals run together inside one `atomically` call. It removes by the ids that the caller passes
 * in and reads no list itself.
 */
import type { EntityRecords } from '#ui/records/entityRecord.ts'
import * as stored from './repositories.ts'
import { storageManager } from './storageManager.ts'

/**
 * Removal needs only the id, so lists of different record types all fit.
 */
interface Listed {
  readonly id: string
}

/** The lists that `clearAllHistory` empties, and what their records are. */
export const CLEARED_LISTS = [
  ['powersets', 'Powerset'],
  ['archetypes', 'Archetype'],
  ['inherentPowers', 'InherentPower'],
  ['temporaryPowers', 'TemporaryPower'],
  ['npcs', 'NPC'],
  ['animations', 'Animation'],
  ['incarnatePowers', 'IncarnatePower'],
  ['incarnateSlots', 'IncarnateSlot'],
] as const

/** As the caller last read them. */
export type ClearedLists = { readonly [List in (typeof CLEARED_LISTS)[number][0]]?: readonly Listed[] }

type Layout = EntityRecords['DashboardLayout']

/** What the home, profile and creation pages ask of the stores. */
export const contentService = {
  getMyPowersets: () => stored.powersetRepository.list(),
  getMyArchetypes: () => stored.archetypeRepository.list(),
  getMyInherentPowers: () => stored.inherentPowerRepository.list(),
  getMyTemporaryPowers: () => stored.temporaryPowerRepository.list(),
  getMyInspirations: () => stored.inspirationRepository.list(),
  getMyIncarnateSlots: () => stored.incarnateSlotRepository.list(),
  getMyIncarnatePowers: () => stored.incarnatePowerRepository.list(),
  getMyNPCs: () => stored.npcRepository.list(),
  getMyAnimations: () => stored.animationRepository.list(),
  getMyPFXCollections: () => stored.pfxCollectionRepository.list(),
  getMyDashboardLayouts: () => stored.dashboardLayoutRepository.list(),
  getRecentActivities: () => stored.entityChangeLogRepository.list(),

  updateDashboardLayout: (id: string, patch: Partial<Layout>) => stored.dashboardLayoutRepository.update(id, patch),
  createDashboardLayout: (layout: Layout) => stored.dashboardLayoutRepository.create(layout),
  deleteDashboardLayout: (id: string) => stored.dashboardLayoutRepository.remove(id),

  /** Removes every listed record, all or none. */
  async clearAllHistory(lists: ClearedLists): Promise<void> {
    // `atomically` gets a plain callback that awaits nothing, so the removals must be direct calls
    // on the provider.
    const store = storageManager.localProvider
    store.atomically(() => {
      // A list that the caller left out is skipped, and a record stored after the caller read its
      // list stays. With two records in `npcs` and no other list, this makes two calls of
      // `remove('NPC', id)`.
      for (const [list, type] of CLEARED_LISTS) for (const { id } of lists[list] ?? []) store.remove(type, id)
    })
  },

  getCurrentUser: () => stored.userRepository.me(),
}
