/*
 * Offers the stored animation presets in a searchable panel, where one can be loaded into the
 * animation or deleted. The list comes from the record store through a hook. Deleting and undoing
 * go to the same store and then refresh the records, so that the list can follow. Loading hands
 * over only the preset's animation data and then closes the panel.
 */
import { Trash2 } from 'lucide-react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { undoToast } from '#ui/kit/undoToast.ts'
import { type AnimationPreset, PRESET_CATEGORIES } from '#ui/records/animations/animationPreset.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { LoadableItem, LoaderPanel } from '#ui/reference/templates/LoaderPanel.tsx'
import type { TemplateLoader } from '#ui/reference/templates/TemplateLoader.tsx'

/** Loads one of the user's presets into the animation. */
export const AnimationPresetPicker: typeof TemplateLoader = ({ onApplyTemplate }) => (
  <LoaderPanel button="Load from Preset" title="Animation Presets" items="presets">
    {(search, close) => (
      <PresetList
        search={search}
        onLoad={({ animationData }) => {
          onApplyTemplate(animationData)
          close()
        }}
      />
    )}
  </LoaderPanel>
)

/**
 * A failure of the work itself ends in a toast, without a refresh. In remove, the undo offer is
 * part of the work, so it appears only after the deletion has succeeded.
 */
const changePresets = (work: Promise<unknown>) =>
  work.then(
    () => refreshRecords('AnimationPreset'),
    (error: Error) => toast.error(`Not changed: ${error.message}`),
  )

/** Deletes a preset at once, without a question: nothing refers to presets, and the user can undo it. */
const remove = (preset: EntityRecord<'AnimationPreset'>) =>
  changePresets(
    storageManager
      .remove('AnimationPreset', preset.id)
      .then(() =>
        undoToast(`${preset.displayName} is deleted.`, () =>
          changePresets(storageManager.create('AnimationPreset', preset)),
        ),
      ),
  )

/**
 * The preset's own category value wins. If it is empty, the label of the category is used, and a
 * category that isn't in the list gives an empty text.
 */
const filedUnder = ({ category, categoryValue }: AnimationPreset) =>
  categoryValue || PRESET_CATEGORIES.find(({ value }) => value === category)?.label || ''

const wordsOf = (preset: AnimationPreset) =>
  [preset.displayName, preset.name, preset.description, filedUnder(preset)].join(' ').toLowerCase()

function PresetList({ search, onLoad }: { search: string; onLoad: (preset: AnimationPreset) => void }) {
  const { data, error } = useStoredRecords('AnimationPreset')
  if (error) return <p className="text-danger">The presets could not be read: {error.message}</p>
  // An empty array passes this check: it means that there are no presets, not that they are still
  // loading.
  if (!data) return <p className="text-muted">Loading presets...</p>

  // A blank search becomes an empty text, which every string includes, so all presets are listed.
  // Both sides are in lower case, so case doesn't matter.
  const found = data.filter(preset => wordsOf(preset).includes(search.trim().toLowerCase()))
  if (found.length === 0)
    return (
      <p className="text-muted">
        {data.length === 0 ? 'No presets yet. “Save as Preset” keeps an animation here.' : 'No matching presets'}
      </p>
    )
  return (
    <ul className="grid max-h-96 gap-2 overflow-auto">
      {found.map(preset => (
        <LoadableItem
          key={preset.id}
          name={preset.displayName}
          onLoad={() => onLoad(preset)}
          actions={
            <IconButton label={`Delete ${preset.displayName}`} size="small" onClick={() => void remove(preset)}>
              <Trash2 aria-hidden />
            </IconButton>
          }
        >
          <p className="text-sm text-muted">{[filedUnder(preset), preset.description].filter(Boolean).join(' · ')}</p>
        </LoadableItem>
      ))}
    </ul>
  )
}
