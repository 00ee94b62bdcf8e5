/*
 * Draws the source dropdown and the three loading buttons over the index object that its parent
 * passes in. It keeps no state of its own: a choice or click calls a method of that object, and
 * the changed fields come back with the next render. The loads are promises dropped with `void`,
 * since the index catches their failures and reports them itself.
 */
import { FileArchive, FolderOpen, ScanSearch } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import type { useAssetIndex } from './useAssetIndex.ts'

type AssetIndex = ReturnType<typeof useAssetIndex>

const NO_SOURCE = { value: '', label: 'Select configured source' }

/** Chooses what to browse: a source from the settings, or an archive or folder that the user opens. */
export function SourceBar({ index }: { index: AssetIndex }) {
  // Compared with undefined because a load starts with a progress of 0 of 0. Only the buttons are
  // locked meanwhile; the dropdown stays usable.
  const isBusy = index.progress !== undefined
  return (
    <div className="tm-row">
      <Select
        aria-label="Source"
        className="tm-source-choice"
        value={index.source?.id ?? ''}
        options={[
          NO_SOURCE,
          ...index.enabled.map(({ id, label, status }) => ({ value: id, label: `${label} (${status})` })),
        ]}
        onChange={index.chooseSource}
      />
      <Button variant="primary" disabled={isBusy || !index.source} onClick={() => void index.indexSource()}>
        <ScanSearch />
        Index Source
      </Button>
      <Button disabled={isBusy} onClick={() => void index.openPigg()}>
        <FileArchive />
        Open PIGG
      </Button>
      <Button disabled={isBusy} onClick={() => void index.openAssetRoot()}>
        <FolderOpen />
        Open Asset Root
      </Button>
    </div>
  )
}
