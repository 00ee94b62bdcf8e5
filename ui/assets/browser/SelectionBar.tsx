/*
 * Shows whether the selected asset suits the field that an editor wants to fill, and confirms or
 * cancels the choice. The entry and the allowed types come from the browser; the verdict is worked
 * out anew at each render and decides on the texts and on the confirm button. On confirming, the
 * entry is turned into a reference, which is all that the editor receives.
 */
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { assetReferenceFromEntry } from '../references/assetReferenceFromEntry.ts'
import { isAllowedAssetSelection } from './allowedAssetTypes.ts'

interface SelectionBarProps {
  entry: AssetEntry | undefined
  notice: string
  /** In lower case. An empty list allows all types. */
  allowedTypes: readonly string[]
  onConfirm: (reference: AssetReference) => void
  onCancel: () => void
}

/** Shown above the browser while an editor waits for an asset. */
export function SelectionBar({ entry, notice, allowedTypes, onConfirm, onCancel }: SelectionBarProps) {
  // One verdict for the status, the warning and the button, so that they can't contradict each
  // other.
  const isAllowed = isAllowedAssetSelection(entry, allowedTypes)
  // Empty if all types are allowed, which also hides the line that lists them.
  const types = allowedTypes.map(type => type.toUpperCase()).join(', ')

  const confirm = () => {
    // There may be no reference even with the button enabled, so the result is checked and not
    // just the entry.
    const reference = entry && assetReferenceFromEntry(entry)
    if (reference) onConfirm(reference)
    else toast.error('Select an asset before confirming.')
  }

  // The status asks for a missing entry first, so an empty selection isn't called an invalid type.
  return (
    <div className="tm-selection-bar">
      <div>
        <p>Selection mode is active. Browse and preview assets, then use Confirm Selection to return to the editor.</p>
        <p className="text-muted">
          {types && <span>Allowed types: {types}</span>}
          <span>Status: {!entry ? 'No asset selected' : isAllowed ? 'Selection valid' : 'Invalid selection type'}</span>
          {entry && (
            <span>
              Current: {entry.name || entry.relativePath || 'Unnamed asset'} ({entry.assetType.toUpperCase()})
            </span>
          )}
        </p>
        {entry && !isAllowed && (
          <p className="text-warning">
            Selected asset type {entry.assetType.toUpperCase()} is not valid for this field. Choose one of: {types}.
          </p>
        )}
        {notice && <p className="text-warning">{notice}</p>}
      </div>
      <div className="tm-row">
        <Button onClick={onCancel}>Cancel</Button>
        <Button variant="primary" disabled={!isAllowed} onClick={confirm}>
          Confirm Selection
        </Button>
      </div>
    </div>
  )
}
