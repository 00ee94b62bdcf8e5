import { useMemo } from 'react'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import type { AssetReference } from '#ui/records/assetReference.ts'
import { normalizeAssetReference } from '#ui/records/normalizeAssetReference.ts'
import type { AssetSelectionConfig } from '../browser/allowedAssetTypes.ts'
import { AssetBrowser } from '../browser/AssetBrowser.tsx'
import { sourceTextOf } from './sourceTextOf.ts'

interface SelectAssetDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  title?: string
  description?: string
  /** Which types of assets are accepted; all without it. */
  selectionConfig?: AssetSelectionConfig | null
  selectedReference: AssetReference | null
  /** Called with the chosen asset. The caller closes the dialog. */
  onConfirmSelection: (reference: AssetReference) => void
}

/** The asset browser in a dialog, for an editor that asks the user to pick an asset. */
export function SelectAssetDialog({
  open,
  onOpenChange,
  title = 'Select Asset',
  description = 'Browse configured asset sources and confirm the asset to attach.',
  selectionConfig,
  selectedReference,
  onConfirmSelection,
}: SelectAssetDialogProps) {
  const reference = useMemo(() => normalizeAssetReference(selectedReference), [selectedReference])
  const close = () => onOpenChange(false)
  const reopening = reference?.relativePath && `Reopening: ${reference.relativePath} from ${sourceTextOf(reference)}`
  return (
    <Dialog
      open={open}
      onClose={close}
      title={title}
      description={
        <>
          {description} {reopening}
        </>
      }
      className="tm-asset-dialog"
    >
      <AssetBrowser
        selection={{ config: selectionConfig, reference, onConfirm: onConfirmSelection, onCancel: close }}
      />
    </Dialog>
  )
}
