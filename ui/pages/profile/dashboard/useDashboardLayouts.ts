import { useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { queryCache } from '#ui/data/queryCache.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import type { DashboardLayout } from '#ui/records/dashboardLayout.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import { currentLayout, newDashboardLayout } from './dashboardLayouts.ts'

type StoredLayout = EntityRecord<'DashboardLayout'>

/** The user's layouts and the one on screen, with everything that changes them. */
export function useDashboardLayouts() {
  const layouts = useMyRecords('DashboardLayout')
  const [chosenId, choose] = useState<string>()
  const current = currentLayout(layouts, chosenId)

  /** Answers whether it went well. Every page then sees what is stored, also after a failure. */
  const storing = async (failure: string, store: () => Promise<StoredLayout | undefined>): Promise<boolean> => {
    try {
      const stored = await store()
      await refreshRecords('DashboardLayout')
      choose(stored?.id)
      return true
    } catch (error) {
      toast.error(failure, { description: messageOf(error) })
      await refreshRecords('DashboardLayout')
      return false
    }
  }

  return {
    layouts,
    current,
    select: choose,
    create: (name: string) =>
      storing('The layout was not created.', () =>
        storageManager.create('DashboardLayout', newDashboardLayout(layouts, name)),
      ),
    /** A change made while there is no layout makes the first one. */
    saveDashboardLayout: (patch: Partial<DashboardLayout>) =>
      storing('The layout was not saved.', async () => {
        if (!current) return storageManager.create('DashboardLayout', { ...newDashboardLayout(layouts), ...patch })
        showAtOnce(current, patch)
        const stored = await storageManager.update('DashboardLayout', current.id, patch)
        if (patch.isDefault) await clearOtherDefaults(layouts, current)
        return stored
      }),
    remove: (id: string) =>
      storing('The layout was not deleted.', async () => {
        await storageManager.remove('DashboardLayout', id)
        return undefined
      }),
  }
}

/** What was dropped stays where it is while it is being stored. */
const showAtOnce = (current: StoredLayout, patch: Partial<DashboardLayout>) =>
  queryCache.setQueryData<StoredLayout[]>(['dashboardLayouts'], layouts =>
    layouts?.map(layout => (layout.id === current.id ? { ...layout, ...patch } : layout)),
  )

const clearOtherDefaults = (layouts: readonly StoredLayout[], current: StoredLayout) =>
  Promise.all(
    layouts
      .filter(({ id, isDefault }) => isDefault && id !== current.id)
      .map(({ id }) => storageManager.update('DashboardLayout', id, { isDefault: false })),
  )
