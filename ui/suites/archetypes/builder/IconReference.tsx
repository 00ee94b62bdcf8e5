/*
 * Shows the asset noted for an archetype's icon and lets the user replace or clear it. The field
 * opens the dialog through local state, and both the dialog's confirmation and the clear button go
 * through one function that writes the reference into the record. Nothing is written while the
 * user is still choosing.
 */
import { useState } from 'react'
import { AssetReferenceField } from '#ui/assets/picker/AssetReferenceField.tsx'
import { SelectAssetDialog } from '#ui/assets/picker/SelectAssetDialog.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { AssetReference } from '#ui/records/assetReference.ts'

/** The asset that the icon is made from. It is only a note for whoever edits the class, and is never exported. */
export function IconReference({ record, onChange }: OwnRowProps<ArchetypeRecord>) {
  const [isChoosing, setChoosing] = useState(false)
  const { iconReference } = record.assetRefs
  // Copies both levels, the record and its assetRefs, so that the other asset references survive.
  // Null stands for no reference. The update works on the record as it is at that moment, not on
  // the one that was rendered.
  const keep = (reference: AssetReference | null) =>
    onChange(now => ({ ...now, assetRefs: { ...now.assetRefs, iconReference: reference } }))
  return (
    <section
      aria-label="Asset Viewer Icon Reference"
      className="col-span-full grid gap-3 rounded-lg border border-line p-4"
    >
      <header>
        <h2 className="font-semibold">Asset Viewer Icon Reference</h2>
        <p className="text-sm text-muted">
          Store a source-aware icon asset reference in editor metadata without changing export output.
        </p>
      </header>
      <AssetReferenceField
        label="Archetype Icon Reference"
        description="Select an icon-related asset from Asset Viewer for quick reopen and tracking."
        chooseLabel="Select from Asset Viewer"
        value={iconReference}
        onOpen={() => setChoosing(true)}
        onClear={() => keep(null)}
      />
      <SelectAssetDialog
        open={isChoosing}
        onOpenChange={setChoosing}
        title="Select Archetype Icon Asset"
        description="Choose an icon-capable asset reference for this archetype."
        selectedReference={iconReference}
        onConfirmSelection={reference => {
          // Confirming closes the dialog here, after the choice has been stored; closing it in
          // another way leaves the reference unchanged.
          keep(reference)
          setChoosing(false)
        }}
      />
    </section>
  )
}
