import { useQuery } from '@tanstack/react-query'
import { CopyPlus, Eye, Layers, Pencil, Plus } from 'lucide-react'
import { useDeferredValue, useState } from 'react'
import { ENTITY_TABLES } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { ImportDefDialog } from '#ui/reference/start/ImportDefDialog.tsx'
import { DeleteRecordButton } from '#ui/tools/delete/DeleteRecordButton.tsx'
import { useDuplicateEntity } from '#ui/tools/duplicate/useDuplicateEntity.ts'
import { listPowers, type PowerFilter, type PowerOrder, type StoredPower } from './listPowers.ts'
import { slotNameOf, useIncarnateSlots } from './useIncarnateSlots.ts'

const ALL_SLOTS = 'all'

const ORDERS: readonly { value: PowerOrder; label: string }[] = [
  { value: 'slot-tier', label: 'Slot + Tier' },
  { value: 'tier', label: 'Tier' },
  { value: 'name', label: 'Display Name' },
  { value: 'path', label: 'Power Path' },
]

const Ways = () => (
  <>
    <ButtonLink to={pagePath('CreateIncarnatePower')} variant="primary">
      <Plus aria-hidden />
      Create Incarnate Power
    </ButtonLink>
    <ButtonLink to={pagePath('ManageIncarnateSlots')}>
      <Layers aria-hidden />
      Manage Slots
    </ButtonLink>
  </>
)

/** Every stored incarnate power: found, opened, edited, copied and deleted from here. */
export function ManageIncarnatePowers() {
  const [filter, setFilter] = useState<PowerFilter>({ search: '', slotKey: '', order: 'slot-tier' })
  const { slots, isLoaded } = useIncarnateSlots()
  const change = (part: Partial<PowerFilter>) => setFilter(now => ({ ...now, ...part }))
  return (
    <PageContainer className="grid gap-4">
      <PageHeader
        title="Manage Incarnate Powers"
        subtitle="Create and maintain Incarnate powers with guided or expert editing flows."
      >
        <Ways />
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
      <StoredPowers filter={useDeferredValue(filter)} />
    </PageContainer>
  )
}

function StoredPowers({ filter }: { filter: PowerFilter }) {
  const { slots } = useIncarnateSlots()
  const { data, error, refetch } = useQuery({
    queryKey: [ENTITY_TABLES.IncarnatePower.list],
    queryFn: () => storageManager.list('IncarnatePower'),
  })
  const { duplicate, isDuplicating } = useDuplicateEntity('IncarnatePower')
  if (error)
    return (
      <FailedState
        title="The incarnate powers could not be read."
        description={error.message}
        onRetry={() => void refetch()}
      />
    )
  if (!data) return <LoadingState label="Loading powers..." />
  if (data.length === 0)
    return (
      <EmptyState
        title="Create your first Incarnate power"
        description="No powers found yet. Pick a slot first, then start from a template to build quickly."
      >
        <Ways />
      </EmptyState>
    )

  const listed = listPowers(data, slots, filter)
  if (listed.length === 0) return <EmptyState title="No matches" description="Try a different search term or slot." />
  return (
    <section aria-label="Incarnate Powers" className="grid gap-3">
      <p className="text-sm text-muted">{listed.length} item(s) visible</p>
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

interface PowerCardProps {
  power: StoredPower
  slotName: string
  isDuplicating: boolean
  onDuplicate: () => void
}

function PowerCard({ power, slotName, isDuplicating, onDuplicate }: PowerCardProps) {
  const { id, powerPath, displayName, tier, attribMods, fields } = power
  const name = displayName || powerPath
  return (
    <li>
      <h2>
        {name}
        <StatusPill>{slotName}</StatusPill>
        <StatusPill>Tier {tier}</StatusPill>
      </h2>
      <p>
        <code>{powerPath}</code>
        <br />
        AttribMods: {attribMods.length} · Fields: {Object.keys(fields).length}
      </p>
      <div className="tm-row">
        <ButtonLink to={pagePath(`ViewIncarnatePower?id=${id}`)} aria-label={`View ${name}`}>
          <Eye aria-hidden />
          View
        </ButtonLink>
        <ButtonLink to={pagePath(`CreateIncarnatePower?id=${id}`)} aria-label={`Edit ${name}`}>
          <Pencil aria-hidden />
          Edit
        </ButtonLink>
        <IconButton label={`Duplicate ${name}`} disabled={isDuplicating} onClick={onDuplicate}>
          <CopyPlus aria-hidden />
        </IconButton>
        <DeleteRecordButton entityType="IncarnatePower" entity={power} isSmall />
      </div>
    </li>
  )
}
