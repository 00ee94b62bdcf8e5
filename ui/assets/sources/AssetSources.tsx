/*
 * Connects the form and the rows to the stored sources. The form works on a draft, `edited`, which
 * is either a fresh source or a copy of a row's source, and the list changes only on saving. Each
 * draft is known by its id, which also keys the editor, so another draft gives a newly mounted
 * form.
 */
import { useState } from 'react'
import { toast } from 'sonner'
import { reportFailure } from '#ui/kit/reportFailure.ts'
import { undoToast } from '#ui/kit/undoToast.ts'
import { collator } from '#ui/records/collation.ts'
import { createAssetSource } from './assetSource.ts'
import { AssetSourceEditor } from './AssetSourceEditor.tsx'
import { AssetSourceRow } from './AssetSourceRow.tsx'
import { useAssetSources } from './useAssetSources.ts'

/** The list of sources, with a form for a new one or for the one that is being edited. */
export function AssetSources() {
  const { sources, saveSource, deleteSource, setSourceEnabled, setSourceStatus } = useAssetSources()
  const [edited, setEdited] = useState(createAssetSource)
  // Derived from the list, not stored: if the source being edited is removed, its draft counts as
  // new and saving adds it again.
  const isNew = !sources.some(({ id }) => id === edited.id)
  const startAfresh = () => setEdited(createAssetSource())
  // `reportFailure` returns a function, which is called right away.
  const store = (work: () => void) => void reportFailure('Asset source not saved', work)()

  return (
    <>
      <AssetSourceEditor
        key={edited.id}
        source={edited}
        isNew={isNew}
        onChange={setEdited}
        onCancel={startAfresh}
        onSave={source => {
          // Comes first, so that if it throws, there is no success message and the draft stays in
          // the form.
          saveSource(source)
          toast.success(isNew ? 'Asset source added.' : 'Asset source updated.')
          startAfresh()
        }}
      />
      {sources.length === 0 && <p className="text-muted">No asset sources added yet.</p>}
      <ul className="grid gap-4">
        {sources
          .toSorted((one, other) => collator.compare(one.label, other.label))
          .map(source => (
            <AssetSourceRow
              key={source.id}
              source={source}
              onEdit={() => setEdited(source)}
              onRemove={() =>
                store(() => {
                  deleteSource(source.id)
                  // Undo adds the source at the end of the stored list with its old id. The rows
                  // are sorted by label, so it shows up in its old place.
                  undoToast(`${source.label} is removed.`, () => store(() => saveSource(source)))
                })
              }
              onEnable={enabled => store(() => setSourceEnabled(source.id, enabled))}
              onTested={validation => store(() => setSourceStatus(source.id, validation))}
            />
          ))}
      </ul>
    </>
  )
}
