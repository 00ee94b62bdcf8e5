/*
 * Draws one power of the list with links to view and edit it, a copy button and a delete button.
 * The card keeps no state: the list hands it the slot name and the copy action, while the links
 * carry the id of the power in the address.
 */
import { CopyPlus, Eye, Pencil } from 'lucide-react'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { DeleteRecordButton } from '#ui/tools/delete/DeleteRecordButton.tsx'
import type { StoredPower } from './listPowers.ts'

interface PowerCardProps {
  power: StoredPower
  /**
   * Already resolved by the list, which puts "Unassigned Slot" here when no name is found.
   */
  slotName: string
  /**
   * Comes from one hook shared by the whole list, so a running copy disables this button on all
   * cards.
   */
  isDuplicating: boolean
  onDuplicate: () => void
}

/** A stored power in the list, with its buttons. */
export function PowerCard({ power, slotName, isDuplicating, onDuplicate }: PowerCardProps) {
  const { id, powerPath, displayName, tier, attribMods, fields } = power
  // A power without a display name goes by its path, so the heading and the button labels for
  // screen readers still tell it apart.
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
