/*
 * Describes the animation editor to the generic editor page as one object of settings, components
 * and form sections. A new form gets its first record from the page's address: without a display
 * name it is blank, with one it is seeded from the other parameters. The form rows come from
 * fields.ts, and the summary rows for the review come from summary.tsx.
 */
import { newAnimation } from '#ui/records/animations/animation.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { AnimationExportSection } from './AnimationExportSection.tsx'
import { AnimationPresetPicker } from './AnimationPresetPicker.tsx'
import { buildAnimationSeed, createAnimationRecord } from './animationSeed.ts'
import { BIT_FIELDS, DETAIL_FIELDS, TIMING_FIELDS } from './fields.ts'
import { SaveAnimationPresetDialog } from './SaveAnimationPresetDialog.tsx'
import { SeenWords } from './SeenWords.tsx'
import { ANIMATION_SUMMARY } from './summary.tsx'

/** Returns the animation that a new form starts with, from the page's address. */
function startAnimation(query: URLSearchParams) {
  const displayName = query.get('displayName')
  // A blank animation ignores the other parameters, so a reference entry or an attack style counts
  // only together with a display name.
  if (!displayName) return newAnimation()
  // A missing parameter gets its default here, but one that is present and empty stays empty,
  // because ?? replaces only null. Any mode other than 'template' counts as 'scratch'.
  return buildAnimationSeed({
    displayName,
    referenceEntryId: query.get('referenceEntryId') ?? '',
    attackStyle: query.get('attackStyle') ?? 'Ranged',
    mode: query.get('mode') === 'template' ? 'template' : 'scratch',
  })
}

const SUBTITLE =
  'Build PFX animations from real game templates or from scratch, then link them to a custom powerset or archetype.'

export const ANIMATION_EDITOR: EditorSuite<'Animation'> = {
  kind: 'Animation',
  frame: 'tabs',
  hasOneMode: true,
  creating: { title: 'Create Animation', subtitle: SUBTITLE },
  editing: { title: 'Edit Animation', subtitle: SUBTITLE },
  start: startAnimation,
  // The scratch choice is switched off in this dialog. Opening the page without a display name
  // already gives an empty animation.
  StartOptions: () => (
    <CreateFromExampleDialog type="animation" triggerLabel="Use Reference Start" showScratchOption={false} />
  ),
  templates: { Picker: AnimationPresetPicker, SaveDialog: SaveAnimationPresetDialog, label: 'Save as Preset' },
  Summary: SeenWords,
  review: ANIMATION_SUMMARY,
  ExportSection: AnimationExportSection,
  unnamed: 'Please fill in the internal name and the display name before saving.',
  // An unfinished animation can be saved, because empty fields are simply left out of the file.
  savesUnfinished: true,
  whenOpened: createAnimationRecord,
  sections: [
    { title: 'Details', rows: DETAIL_FIELDS },
    { title: 'Animation Bits', rows: BIT_FIELDS },
    { title: 'Timing & FX', rows: TIMING_FIELDS },
  ],
}
