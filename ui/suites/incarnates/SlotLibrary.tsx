/*
 * Lists the stored slots with a search, a status filter and a choice of order, all kept in local
 * state. The slots come from the page and are narrowed and sorted on each render, with no copy
 * held in state, so a stored change shows up as soon as the page passes it down. The page's form
 * object goes on to the rows, which use it for editing and toggling.
 */
import { useState } from 'react'
import { toast } from 'sonner'
import { ensureDefaultSlots } from '#ui/data/incarnateStore.ts'
import { Button } from '#ui/kit/Button.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { collator } from '#ui/records/collation.ts'
import { SlotRow } from './SlotRow.tsx'
import type { StoredSlot } from './useIncarnateSlots.ts'
import type { useSlotForm } from './useSlotForm.ts'

/**
 * The values double as property names of a slot: apart from "uiOrder", the chosen one is read from
 * both slots when sorting. A new entry must therefore name a text property, or the collator cannot
 * compare it.
 */
const ORDERS = [
  { value: 'uiOrder', label: 'Sort by UI Order' },
  { value: 'displayName', label: 'Sort by Display Name' },
  { value: 'slotKey', label: 'Sort by Slot Key' },
] as const

const STATES = [
  { value: 'all', label: 'All Status' },
  { value: 'enabled', label: 'Enabled Only' },
  { value: 'disabled', label: 'Disabled Only' },
] as const

/**
 * Derived from the lists above, so a new entry there extends the type by itself. This relies on
 * their `as const`.
 */
type Order = (typeof ORDERS)[number]['value']
type State = (typeof STATES)[number]['value']

interface SlotLibraryProps {
  /** In their own order. */
  slots: readonly StoredSlot[]
  isLoaded: boolean
  isExpert: boolean
  /**
   * The same object that drives the form panel on the page, not a form of the library's own.
   */
  form: ReturnType<typeof useSlotForm>
}

/**
 * Turns both outcomes into a toast. A failed seeding is handled here, which is why the button may
 * drop the promise with `void`.
 */
const seed = () =>
  ensureDefaultSlots().then(
    () => toast.success('Default Incarnate slots seeded.'),
    (error: Error) => toast.error(`The slots could not be made: ${error.message}`),
  )

/** Lists all stored slots, to edit, enable, disable or delete them. */
export function SlotLibrary({ slots, isLoaded, isExpert, form }: SlotLibraryProps) {
  const [search, setSearch] = useState('')
  const [order, setOrder] = useState<Order>('uiOrder')
  const [state, setState] = useState<State>('all')
  // Trimmed and lowercased to match the lowercased slot text below; a search of spaces alone lets
  // all slots through.
  const wanted = search.trim().toLowerCase()
  // For "disabled" the inner comparison gives false, so slots with `enabled` false are kept. The
  // line breaks between the joined texts stop a match from running across two of them: without
  // them "onno" would be found in "Ion" followed by "Nova".
  const found = slots
    .filter(slot => state === 'all' || slot.enabled === (state === 'enabled'))
    .filter(slot => `${slot.slotKey}\n${slot.displayName}\n${slot.description}`.toLowerCase().includes(wanted))
  // The UI order is the order in which the slots arrive, so nothing is sorted for it. `toSorted`
  // returns a copy and leaves the given array alone, and slots that compare equal keep their UI
  // order among themselves.
  const listed =
    order === 'uiOrder' ? found : found.toSorted((one, other) => collator.compare(one[order], other[order]))

  // "No matches" asks for at least one stored slot, so it cannot appear together with the offer to
  // seed.
  return (
    <Panel className="grid gap-4">
      <header>
        <h2 className="text-xl font-semibold">Slot Library</h2>
        <p className="text-sm text-muted">Filter and manage all slot definitions in your local project.</p>
      </header>
      <div className="flex flex-wrap gap-2">
        <Input
          type="search"
          aria-label="Search slots"
          placeholder="Search slot key, name, description..."
          className="flex-1 basis-full"
          value={search}
          onChange={setSearch}
        />
        <Select aria-label="Order" className="flex-1" value={order} options={ORDERS} onChange={setOrder} />
        <Select aria-label="Status" className="flex-1" value={state} options={STATES} onChange={setState} />
      </div>
      {!isLoaded && <LoadingState label="Loading your slots" />}
      {isLoaded && slots.length === 0 && (
        <EmptyState
          title="No Incarnate slots yet"
          description="Create your first slot or seed standard slots to unlock slot-first power creation."
        >
          <Button onClick={() => void seed()}>Seed Standard Slots</Button>
        </EmptyState>
      )}
      {slots.length > 0 && listed.length === 0 && (
        <EmptyState title="No matches" description="Try a different search term or status." />
      )}
      <ul className="grid gap-2">
        {listed.map(slot => (
          <SlotRow key={slot.id} slot={slot} isExpert={isExpert} form={form} />
        ))}
      </ul>
    </Panel>
  )
}
