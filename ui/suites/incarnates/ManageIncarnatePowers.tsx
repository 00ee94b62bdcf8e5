/*
 * Draws the page for browsing stored incarnate powers. A single filter object in state holds the
 * search text, slot and order; the three controls write their part of it through `change`. The
 * list below gets a deferred copy of that object, so typing stays quick while a long list catches
 * up. The stored slots fill the slot choice and decide whether the hint about missing slots
 * appears.
 */
import { useDeferredValue, useState } from 'react'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { ImportDefDialog } from '#ui/reference/start/ImportDefDialog.tsx'
import type { PowerFilter, PowerOrder } from './listPowers.ts'
import { PowerList } from './PowerList.tsx'
import { useIncarnateSlots } from './useIncarnateSlots.ts'
import { WaysToPowers } from './WaysToPowers.tsx'

/**
 * Stands for "no slot chosen" in the slot control. The filter never holds this word: it is put in
 * when the value is shown and taken out again in `onChange`.
 */
const ALL_SLOTS = 'all'

const ORDERS: readonly { value: PowerOrder; label: string }[] = [
  { value: 'slot-tier', label: 'Slot + Tier' },
  { value: 'tier', label: 'Tier' },
  { value: 'name', label: 'Display Name' },
  { value: 'path', label: 'Power Path' },
]

/** The page that lists all stored incarnate powers, to open, edit, copy or delete them. */
export function ManageIncarnatePowers() {
  const [filter, setFilter] = useState<PowerFilter>({ search: '', slotKey: '', order: 'slot-tier' })
  // `isLoaded` holds back the notice about missing slots, which would otherwise flash while the
  // slots are still being read.
  const { slots, isLoaded } = useIncarnateSlots()
  // Merges one part into the newest state, so `change({ search: 'ion' })` keeps the chosen slot
  // and order.
  const change = (part: Partial<PowerFilter>) => setFilter(now => ({ ...now, ...part }))
  return (
    <PageContainer className="grid gap-4">
      <BackButton />
      <PageHeader
        title="Manage Incarnate Powers"
        subtitle="Create and maintain Incarnate powers with guided or expert editing flows."
      >
        <WaysToPowers />
        <ImportDefDialog type="incarnate" />
      </PageHeader>
      {isLoaded && slots.length === 0 && (
        <Notice tone="info">
          No Incarnate slots yet. Create or seed slots first, then build powers with slot-first templates.
        </Notice>
      )}
      <div className="flex flex-wrap gap-2">
        <Input
          type="search"
          aria-label="Search"
          placeholder="Power path, display name, slot..."
          className="flex-1 basis-64"
          value={filter.search}
          onChange={search => change({ search })}
        />
        <Select
          aria-label="Slot"
          className="w-44"
          value={filter.slotKey || ALL_SLOTS}
          options={[
            { value: ALL_SLOTS, label: 'All Slots' },
            ...slots.map(({ slotKey, displayName }) => ({ value: slotKey, label: displayName })),
          ]}
          onChange={chosen => change({ slotKey: chosen === ALL_SLOTS ? '' : chosen })}
        />
        <Select
          aria-label="Sort"
          className="w-40"
          value={filter.order}
          options={ORDERS}
          onChange={order => change({ order })}
        />
      </div>
      <PowerList filter={useDeferredValue(filter)} />
    </PageContainer>
  )
}
