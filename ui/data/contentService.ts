import type { EntityRecords } from '#ui/records/entityRecord.ts'
import * as stored from './repositories.ts'
import { storageManager } from './storageManager.ts'

interface Listed {
  readonly id: string
}

/** The lists whose records `clearAllHistory` removes, as the caller last read them. */
export interface ClearedLists {
  powersets: readonly Listed[]
  archetypes: readonly Listed[]
  inherentPowers: readonly Listed[]
  temporaryPowers: readonly Listed[]
  npcs: readonly Listed[]
  animations: readonly Listed[]
  incarnatePowers?: readonly Listed[]
  incarnateSlots?: readonly Listed[]
}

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
    const cleared = [
      ['Powerset', lists.powersets],
      ['Archetype', lists.archetypes],
      ['InherentPower', lists.inherentPowers],
      ['TemporaryPower', lists.temporaryPowers],
      ['NPC', lists.npcs],
      ['Animation', lists.animations],
      ['IncarnatePower', lists.incarnatePowers ?? []],
      ['IncarnateSlot', lists.incarnateSlots ?? []],
    ] as const
    const store = storageManager.localProvider
    store.atomically(() => {
      for (const [entityType, records] of cleared) for (const { id } of records) store.remove(entityType, id)
    })
  },

  getCurrentUser: () => stored.userRepository.me(),
}
