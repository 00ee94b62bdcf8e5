/*
 * Provides the pickers for an inspiration's family and tier. Both draw their tiles with the same
 * swatch: the family picker varies the family at the present tier, and the tier picker varies the
 * tier within the present family. Choosing a family changes the icon through a function, while
 * choosing a tier just reports its number.
 */
import { memo, useMemo } from 'react'
import { familyBacking, type InspirationIcon } from '#ui/icons/documents/iconDocument.ts'
import {
  findIconInspirationFamily,
  ICON_INSPIRATION_FAMILIES,
  ICON_INSPIRATION_TIERS,
  type InspirationFamily,
} from '#ui/icons/documents/inspirationFamilies.ts'
import { renderInspirationBacking } from '#ui/icons/drawing/renderInspirationBacking.ts'
import { tintIconLayer } from '#ui/icons/drawing/tintIconLayer.ts'
import { IconCanvas } from './controls/IconCanvas.tsx'
import { PickerTile } from './controls/PickerTile.tsx'
import { chooseFamily, hasTier } from './inspirationIconChanges.ts'
import type { ChangeIcon } from './useIconChanges.ts'

interface FamilyPickerProps {
  family: string
  tier: number
  change: ChangeIcon<InspirationIcon>
}

/**
 * The click passes a function, so `chooseFamily` works on the newest icon and not on the one that
 * was last rendered.
 */
export const FamilyPicker = memo(function FamilyPicker({ family: chosen, tier, change }: FamilyPickerProps) {
  return (
    <div className="tm-icon-tiles" data-columns="2">
      {ICON_INSPIRATION_FAMILIES.map(family => (
        <PickerTile
          key={family.id}
          selected={family.id === chosen}
          label={family.name}
          onClick={() => change(now => chooseFamily(now, family))}
        >
          <InspirationFamilySwatch family={family} tier={tier} />
        </PickerTile>
      ))}
    </div>
  )
})

interface TierPickerProps {
  familyId: string
  tier: number
  onChange: (level: number) => void
}

export const TierPicker = memo(function TierPicker({ familyId, tier, onChange }: TierPickerProps) {
  // The id may match no family. The swatches then borrow the first family's colours, and no tier
  // is disabled.
  const family = findIconInspirationFamily(familyId)
  return (
    <div className="tm-icon-tiles" data-columns="4">
      {ICON_INSPIRATION_TIERS.map(({ lvl, id, name }) => {
        // A tier that the family lacks is dimmed and has a different title, but can still be
        // chosen. Only an untiered family disables the buttons. `|| undefined` removes the
        // attribute for canonical tiers, because React would write false out as
        // `data-dimmed="false"`.
        const isCanonical = hasTier(family, lvl)
        return (
          <button
            key={lvl}
            type="button"
            aria-label={name}
            aria-pressed={lvl === tier}
            title={isCanonical ? name : 'Not a canonical tier for this family'}
            className="tm-icon-tile"
            data-dimmed={!isCanonical || undefined}
            disabled={family?.untiered}
            onClick={() => onChange(lvl)}
          >
            <InspirationFamilySwatch family={family ?? ICON_INSPIRATION_FAMILIES[0]} tier={lvl} />
            <span>{id}</span>
          </button>
        )
      })}
    </div>
  )
})

/** Shows the background in the colours of the family, not in those of the icon. */
function InspirationFamilySwatch({ family, tier }: { family: InspirationFamily; tier: number }) {
  // Renders the backing for the tier, then tints it with the family's colours, both at 40 pixels
  // to match the canvas. The memo limits this to changes of family or tier, so edits to the icon's
  // own colours don't draw the swatches again.
  const picture = useMemo(
    () => tintIconLayer(renderInspirationBacking(tier, 40), familyBacking(family), 40, { smart: false }),
    [family, tier],
  )
  return <IconCanvas picture={picture} size={40} />
}
