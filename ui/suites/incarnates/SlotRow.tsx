/*
 * Draws one stored slot with its state and the buttons to edit, toggle and delete it. Editing and
 * toggling go to the shared form object, while deleting is done by its own button, which reports
 * back so that the form can be cleared. The row itself keeps no state.
 */
import { Eye, EyeOff, Pencil } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { DeleteRecordButton } from '#ui/tools/delete/DeleteRecordButton.tsx'
import type { StoredSlot } from './useIncarnateSlots.ts'
import type { useSlotForm } from './useSlotForm.ts'

interface SlotRowProps {
  slot: StoredSlot
  /**
   * Adds the `defaultExpType` of the slot to its text, if it has one.
   */
  isExpert: boolean
  form: ReturnType<typeof useSlotForm>
}

/** A stored slot in the list, with its buttons. */
export function SlotRow({ slot, isExpert, form }: SlotRowProps) {
  const { id, slotKey, displayName, description, enabled, uiOrder, defaultExpType } = slot
  // Names what a click will do, not the present state: an enabled slot shows the pill "Enabled"
  // beside the button "Disable".
  const toggleLabel = enabled ? 'Disable' : 'Enable'
  return (
    <li className="flex flex-wrap items-center gap-2 rounded-lg border border-line p-3">
      <div className="mr-auto grid min-w-0 flex-1 basis-44 gap-1">
        <h3 className="tm-row font-semibold">
          {displayName}
          <StatusPill>{slotKey}</StatusPill>
          <StatusPill variant={enabled ? 'success' : 'default'}>{enabled ? 'Enabled' : 'Disabled'}</StatusPill>
        </h3>
        <p className="text-sm text-muted">
          {description || 'No description provided.'}
          <br />
          UI order: {uiOrder}
          {isExpert && defaultExpType && ` · defaultExpType: ${defaultExpType}`}
        </p>
      </div>
      <Button size="small" aria-label={`Edit ${displayName}`} onClick={() => form.edit(slot)}>
        <Pencil aria-hidden />
        Edit
      </Button>
      <Button size="small" aria-label={`${toggleLabel} ${displayName}`} onClick={() => form.toggle(slot)}>
        {enabled ? <EyeOff aria-hidden /> : <Eye aria-hidden />}
        {toggleLabel}
      </Button>
      <DeleteRecordButton
        entityType="IncarnateSlot"
        entity={slot}
        isSmall
        onDeleted={() => {
          // Clears the form if it was editing the slot just deleted, as it would otherwise go on
          // offering to update a slot that is gone. Deleting another slot leaves the draft
          // untouched.
          if (form.id === id) form.clear()
        }}
      />
    </li>
  )
}
