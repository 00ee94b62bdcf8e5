/*
 * Filters and sorts stored powers for a list. The comparators are built from small ones that
 * return 0 for a tie, so they can be chained with || until one of them decides. The arrays passed
 * in are left as they are.
 */
import { collator } from '#ui/records/collation.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { type StoredSlot, slotNameOf } from './useIncarnateSlots.ts'

export type StoredPower = EntityRecord<'IncarnatePower'>

const byText = (read: (power: StoredPower) => string) => (one: StoredPower, other: StoredPower) =>
  collator.compare(read(one), read(other))

/**
 * Compares the keys of the slots, not their display names or the order set by the user.
 */
const bySlot = byText(power => power.slotKey)
const byTier = (one: StoredPower, other: StoredPower) => one.tier - other.tier
const byName = byText(power => power.displayName)

/**
 * The keys are also the allowed values of PowerOrder, so a new order is added here alone.
 */
const ORDERS = {
  'slot-tier': (one: StoredPower, other: StoredPower) => bySlot(one, other) || byTier(one, other),
  tier: byTier,
  name: byName,
  path: byText(power => power.powerPath),
}

export type PowerOrder = keyof typeof ORDERS

export interface PowerFilter {
  search: string
  /** A slot key; an empty one means every slot. */
  slotKey: string
  order: PowerOrder
}

/** Returns the powers that match the filter, in its order. Equal ones are sorted by slot, tier and name. */
export function listPowers(
  powers: readonly StoredPower[],
  slots: readonly StoredSlot[],
  { search, slotKey, order }: PowerFilter,
): StoredPower[] {
  // An empty search matches all powers, since any text includes the empty one.
  const wanted = search.trim().toLowerCase()
  return powers
    .filter(power => !slotKey || power.slotKey === slotKey)
    .filter(power =>
      [power.displayName, power.powerPath, slotNameOf(slots, power.slotKey)].some(text =>
        text.toLowerCase().includes(wanted),
      ),
    )
    .toSorted(
      (one, other) => ORDERS[order](one, other) || bySlot(one, other) || byTier(one, other) || byName(one, other),
    )
}
