/*
 * Turns the animation of an open form into a named preset and stores it. The dialog works on its
 * own copy, which starts from the record and is changed through a small form. Saving creates the
 * stored preset, refreshes the cached ones, tells the user and closes the dialog.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { type AnimationPreset, newAnimationPreset, PRESET_CATEGORIES } from '#ui/records/animations/animationPreset.ts'
import { readAnimationRecord } from '#ui/records/animations/readAnimationRecord.ts'
import { withoutStamps } from '#ui/records/entityRecord.ts'
import type { NewTemplate } from '#ui/reference/templates/NewTemplate.tsx'

const FIELDS: FormRows<AnimationPreset> = [
  { label: 'Name (internal) *', field: 'name', control: 'text', placeholder: 'e.g., fireblast_basic' },
  { label: 'Display Name *', field: 'displayName', control: 'text', placeholder: 'e.g., Fire Blast - Basic' },
  { label: 'Description', field: 'description', control: 'text', placeholder: 'Optional description', wide: true },
  { label: 'Category', field: 'category', control: 'choice', options: PRESET_CATEGORIES },
  {
    label: 'Archetype',
    field: 'categoryValue',
    control: 'text',
    placeholder: 'e.g., Blaster',
    // This row and the next edit the same field, and their conditions exclude each other. A text
    // typed here, such as "Blaster", is therefore still there when the category changes to the
    // power type.
    when: ({ category }) => category === 'archetype',
  },
  {
    label: 'Power Type',
    field: 'categoryValue',
    control: 'text',
    placeholder: 'e.g., Fire',
    when: ({ category }) => category === 'power_type',
  },
]

/** Saves the animation of a form as a named preset, from which others can be started. */
export const SaveAnimationPresetDialog: typeof NewTemplate = ({ record, onDone }) => {
  // The function runs once, when the dialog mounts. Later changes to the record do not reach the
  // preset, and what the user types here does not reach the record.
  const [preset, setPreset] = useState(() => {
    const animation = readAnimationRecord(withoutStamps(record))
    // The names of the animation come last, so they replace those of the new preset as a first
    // suggestion.
    return { ...newAnimationPreset(animation), name: animation.name, displayName: animation.displayName }
  })
  // Names of nothing but spaces do not count. This is checked again on submit, not just for the
  // state of the button.
  const isNamed = Boolean(preset.name.trim() && preset.displayName.trim())
  const save = useMutation({
    // The custom category shows no row for the value, so one typed earlier under another category
    // is cleared instead of being saved unseen.
    mutationFn: () =>
      storageManager.create('AnimationPreset', {
        ...preset,
        categoryValue: preset.category === 'custom' ? '' : preset.categoryValue,
      }),
    onSuccess: () => {
      // Not awaited, so the dialog closes without waiting for the refresh.
      void refreshRecords('AnimationPreset')
      toast.success(`"${preset.displayName}" is kept as a preset.`)
      onDone()
    },
    // The dialog stays open after a failure, with all that was typed, so the user can try again.
    onError: error => toast.error(`Not saved: ${error.message}`),
  })
  return (
    <FormDialog
      title="Save as Preset"
      submitLabel="Save Preset"
      canSubmit={isNamed && !save.isPending}
      onSubmit={() => isNamed && save.mutate()}
      onClose={onDone}
    >
      <p className="text-muted">Save this animation configuration as a reusable preset</p>
      <RecordForm
        rows={FIELDS}
        record={preset}
        onChange={setPreset}
        isExpert
        issues={[]}
        entityType="AnimationPreset"
      />
    </FormDialog>
  )
}
