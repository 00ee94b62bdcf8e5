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

/** Returns the user's layouts, the one that is shown, and functions to change them. */
export function useDashboardLayouts() {
  const layouts = useMyRecords('DashboardLayout')
  const [chosenId, choose] = useState<string>()
  const current = currentLayout(layouts, chosenId)

  /** Stores a change and returns whether that worked. All pages then reload the layouts, also after a failure. */
  const storeAndReload = async (failure: string, store: () => Promise<StoredLayout | undefined>): Promise<boolean> => {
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
      storeAndReload('The layout was not created.', () =>
        storageManager.create('DashboardLayout', newDashboardLayout(layouts, name)),
      ),
    /** Changes the current layout, or creates the first one. */
    saveDashboardLayout: (patch: Partial<DashboardLayout>) =>
      storeAndReload('The layout was not saved.', async () => {
        if (!current) return storageManager.create('DashboardLayout', { ...newDashboardLayout(layouts), ...patch })
        showBeforeStored(current, patch)
        const stored = await storageManager.update('DashboardLayout', current.id, patch)
        if (patch.isDefault) await clearOtherDefaults(layouts, current)
        return stored
      }),
    remove: (id: string) =>
      storeAndReload('The layout was not deleted.', async () => {
        await storageManager.remove('DashboardLayout', id)
        return undefined
      }),
  }
}

/** Shows a change before it is stored. Otherwise a dropped widget would jump back for a moment. */
const showBeforeStored = (current: StoredLayout, patch: Partial<DashboardLayout>) =>
  queryCache.setQueryData<StoredLayout[]>(['dashboardLayouts'], layouts =>
    layouts?.map(layout => (layout.id === current.id ? { ...layout, ...patch } : layout)),
  )

const clearOtherDefaults = (layouts: readonly StoredLayout[], current: StoredLayout) =>
  Promise.all(
    layouts
      .filter(({ id, isDefault }) => isDefault && id !== current.id)
      .map(({ id }) => storageManager.update('DashboardLayout', id, { isDefault: false })),
  )
