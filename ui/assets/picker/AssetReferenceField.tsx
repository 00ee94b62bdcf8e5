/*
 * Renders a labelled group for one asset reference: a heading, a status card and a button that
 * opens the picker. The stored value is normalized first, and that normalized copy feeds the
 * validation, the card and the button text, so all three describe the same reference. Nothing is
 * stored here: choosing, clearing and viewing go out through callbacks, and the result comes back
 * as a new `value`.
 */
import { useMemo } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { AssetReference } from '#ui/records/assetReference.ts'
import { normalizeAssetReference } from '#ui/records/normalizeAssetReference.ts'
import { validateAssetReference } from '../references/validateAssetReference.ts'
import { useAssetSources } from '../sources/useAssetSources.ts'
import { AssetReferenceStatusCard } from './AssetReferenceStatusCard.tsx'

interface AssetReferenceFieldProps {
  label: string
  description?: string
  value: AssetReference | null
  /** Opens the `SelectAssetDialog`, which the editor itself renders. */
  onOpen: () => void
  onClear: () => void
  onOpenInViewer?: () => void
  chooseLabel?: string
}

/** The form field for an asset that a record refers to. */
export function AssetReferenceField({
  label,
  description,
  value,
  onOpen,
  onClear,
  ...field
}: AssetReferenceFieldProps) {
  // Without a viewer callback, the card's "Open in Viewer" button does the same as the choose
  // button.
  const { onOpenInViewer = onOpen, chooseLabel = 'Select Asset' } = field
  const { sources } = useAssetSources()
  const reference = useMemo(() => normalizeAssetReference(value), [value])
  // This runs on each render with the current sources, so the status can change while `value`
  // stays the same.
  const { status, message } = validateAssetReference(reference, sources)
  return (
    <div role="group" aria-label={label} className="grid gap-3">
      <div>
        <div className="tm-row">
          <span className="text-sm font-semibold">{label}</span>
          <StatusPill>preview ref</StatusPill>
        </div>
        {description && <p className="text-sm text-muted">{description}</p>}
      </div>
      <AssetReferenceStatusCard
        value={reference}
        onOpenInViewer={onOpenInViewer}
        onClear={onClear}
        resolutionState={status}
        resolutionMessage={message}
      />
      <Button className="justify-self-start" onClick={onOpen}>
        {reference?.relativePath ? 'Change Asset' : chooseLabel}
      </Button>
    </div>
  )
}
