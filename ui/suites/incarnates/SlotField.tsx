/*
 * Lets the user pick the slot of a power and explains the choice below the field. The control
 * offers enabled slots, while the note looks the current slot up among all of them, so a power in
 * a disabled slot still gets its description. A new choice passes through `withFollowingPath`,
 * which gives the path its chance to follow the slot.
 */
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { useFieldFault } from '#ui/kit/form/emptyFields.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { FieldHelp } from '#ui/kit/form/FieldHelp.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { withFollowingPath } from '#ui/records/incarnates/incarnateDraft.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { type StoredSlot, useSeededSlots } from './useIncarnateSlots.ts'

/**
 * Chooses the note from three cases: a stored slot, a key that matches no stored slot, and no key
 * yet. The stored slot is tested first, so the second case is left for keys such as that of a
 * deleted slot.
 */
function noteOn(slotKey: string, slot: StoredSlot | undefined): string {
  if (slot) return slot.description || 'No slot description provided.'
  return slotKey
    ? 'This slot is not among yours. The power stays in it all the same.'
    : 'Pick the slot first. Templates, naming suggestions, and organization are tuned from this choice.'
}

/** The field for the slot of a power. It also shows a disabled or deleted slot if the power is in it. */
export function SlotField({ record, onChange, issues }: OwnRowProps<IncarnatePower>) {
  // Passes no callback, unlike the slot page, which hands one over to announce the seeding.
  const { slots, isLoaded } = useSeededSlots()
  const offered = slots.filter(({ enabled }) => enabled)
  // Searches `slots`, not `offered`; with `offered`, a disabled slot would be described as not
  // being among the user's.
  const current = slots.find(({ slotKey }) => slotKey === record.slotKey)
  // Takes the first issue on this field whatever its severity, where the path field accepts errors
  // alone.
  const error = useFieldFault(record.slotKey, issues.find(({ field }) => field === 'slotKey')?.message)
  // The warning is for slots that exist but are all off: three stored and none enabled shows it,
  // while none stored does not. Waiting for `isLoaded` keeps it from judging an unfinished read.
  return (
    <>
      <Field
        label="Slot Key *"
        error={error}
        help={
          <FieldHelp
            content="The family that the power belongs to. It decides where players find it."
            examples={['Judgement', 'Destiny', 'Interface']}
          />
        }
        note={noteOn(record.slotKey, current)}
      >
        <Select
          value={record.slotKey}
          placeholder="Select a slot"
          options={offered.map(slot => ({ value: slot.slotKey, label: `${slot.displayName} (${slot.slotKey})` }))}
          onChange={slotKey => onChange(now => withFollowingPath({ ...now, slotKey }))}
        />
      </Field>
      {isLoaded && slots.length > 0 && offered.length === 0 && (
        <Notice tone="warning" className="col-span-full">
          <p>No Incarnate slots are currently enabled. You can create slots from the slot manager.</p>
          <ButtonLink to={pagePath('ManageIncarnateSlots')} size="small" className="justify-self-start">
            Open Slot Manager
          </ButtonLink>
        </Notice>
      )}
    </>
  )
}
