/*
 * Reads the stored powers and shows those that pass the filter as cards. The states are settled in
 * a fixed order: failure, loading, nothing stored, nothing matched, then the list. Filtering and
 * sorting are left to `listPowers`, which also gets the slots. Copying is held here, once for all
 * cards.
 */
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { useDuplicateEntity } from '#ui/tools/duplicate/useDuplicateEntity.ts'
import { listPowers, type PowerFilter } from './listPowers.ts'
import { PowerCard } from './PowerCard.tsx'
import { slotNameOf, useIncarnateSlots } from './useIncarnateSlots.ts'
import { WaysToPowers } from './WaysToPowers.tsx'

/** Lists the stored powers that match the filter. */
export function PowerList({ filter }: { filter: PowerFilter }) {
  const { slots } = useIncarnateSlots()
  const { data, error, refetch } = useStoredRecords('IncarnatePower')
  // Called before the early returns below, as hooks must run in the same order on each render.
  const { duplicate, isDuplicating } = useDuplicateEntity('IncarnatePower')
  // Tested before the data, so a failed read offers a retry instead of a loading sign that never
  // ends.
  if (error)
    return (
      <FailedState
        title="The incarnate powers could not be read."
        description={error.message}
        onRetry={() => void refetch()}
      />
    )
  if (!data) return <LoadingState label="Loading powers..." />
  // Looks at the unfiltered powers. With none stored the user is shown ways to make one; with five
  // stored and none matching, the "No matches" text further down applies instead.
  if (data.length === 0)
    return (
      <EmptyState
        title="Create your first Incarnate power"
        description="No powers found yet. Pick a slot first, then start from a template to build quickly."
      >
        <WaysToPowers />
      </EmptyState>
    )

  // Runs on each render with the deferred filter from the page, and not before the data is there.
  const listed = listPowers(data, slots, filter)
  if (listed.length === 0) return <EmptyState title="No matches" description="Try a different search term or slot." />
  return (
    <section aria-label="Incarnate Powers" className="grid gap-3">
      <p className="text-sm text-muted">
        {listed.length} item(s) visible. This list is local-project scoped and preserves unknown fields + all AttribMod
        blocks for safe round-trip editing.
      </p>
      <ul className="tm-cards">
        {listed.map(power => (
          <PowerCard
            key={power.id}
            power={power}
            slotName={slotNameOf(slots, power.slotKey) || 'Unassigned Slot'}
            isDuplicating={isDuplicating}
            onDuplicate={() => duplicate(power)}
          />
        ))}
      </ul>
    </section>
  )
}
