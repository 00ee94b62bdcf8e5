/*
 * Declares the form rows of the animation editor in three lists: details, animation bits, and
 * timing with FX paths. The detail rows work on the record itself, while the rows for bits,
 * numbers and paths are generated from the field lists and work on the nested fields object. A
 * field added to one of those lists therefore gets its row here without further work, but needs a
 * help text in fieldHelp.ts.
 */
import type { FormRow, FormRows } from '#ui/kit/form/fieldRows.ts'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import {
  type AnimationFields,
  PFX_BIT_FIELDS,
  PFX_FX_FIELDS,
  PFX_NUMBER_FIELDS,
} from '#ui/records/animations/animationFields.ts'
import { getAnimationBitOptions, listPfxTemplates } from '#ui/reference/animations/animationCatalog.ts'
import { AnimationFxPathPicker } from './AnimationFxPathPicker.tsx'
import { AnimationTargetLinkCard } from './AnimationTargetLinkCard.tsx'
import { PFX_BIT_FIELD_HELP, PFX_FX_FIELD_HELP, PFX_NUMBER_FIELD_HELP } from './fieldHelp.ts'
import { PfxTemplatePicker } from './PfxTemplatePicker.tsx'

type Rows = FormRows<AnimationRecord>
/**
 * A row inside an "inner: 'fields'" group. Its field names are keys of the animation's fields, not
 * of the record.
 */
type Row = FormRow<AnimationFields>

export const DETAIL_FIELDS: Rows = [
  {
    group: 'Load from PFX Template',
    // A function, so that the templates are counted when the note is needed and not when the
    // module loads.
    note: () => `Start from an effect file that works: ${listPfxTemplates().length} are available.`,
    rows: [{ component: PfxTemplatePicker }],
  },
  {
    group: 'Animation Details',
    note: 'These identify your animation inside Tessmark.',
    rows: [
      {
        label: 'Internal Name *',
        field: 'name',
        control: 'text',
        placeholder: 'e.g. MyFire_Blast',
        note: 'Used as the .pfx filename.',
      },
      { label: 'Display Name *', field: 'displayName', control: 'text', placeholder: 'e.g. Fire Blast' },
      { label: 'Description', field: 'description', control: 'lines', placeholder: 'What this animation is for' },
    ],
  },
  {
    group: 'Target creation',
    note: "Point this animation at one of your custom powersets (to make a new power for it) or at a custom archetype. Linking auto-fills the filename to match the game's menu/Powers/AnimFX/ naming convention, and makes exports land inside that creation's folder.",
    rows: [{ component: AnimationTargetLinkCard }],
  },
]

export const BIT_FIELDS: Rows = [
  {
    inner: 'fields',
    rows: PFX_BIT_FIELDS.map((field): Row => ({
      label: field,
      field,
      control: 'tokens',
      // Read through a function for the same reason as the template count: the vocabulary of a
      // field may still be empty when the module loads.
      options: () => getAnimationBitOptions(field),
      takesAny: true,
      // Without a vocabulary there is nothing to pick from, so the hint asks for typing instead.
      // That works because takesAny lets in flags that aren't among the options.
      placeholder: () =>
        getAnimationBitOptions(field).length > 0 ? `Add a ${field} flag...` : 'No vocabulary loaded: type a flag...',
      note: PFX_BIT_FIELD_HELP[field],
      wide: false,
    })),
  },
]

/**
 * A number that the user clears becomes null and not 0. The difference matters, because the
 * summary leaves out null but lists 0 as a real value.
 */
export const TIMING_FIELDS: Rows = [
  {
    group: 'Frame Timing',
    note: 'Frame counts run at 30 fps. Leave blank to omit a field.',
    rows: [
      {
        inner: 'fields',
        rows: PFX_NUMBER_FIELDS.map((field): Row => ({
          label: field,
          field,
          control: 'number',
          emptyAs: null,
          note: PFX_NUMBER_FIELD_HELP[field],
        })),
      },
    ],
  },
  {
    group: 'FX References',
    note: 'Paths to the .fx files that render the visual effect. Pick from existing ones or type a custom path.',
    rows: [
      {
        inner: 'fields',
        rows: PFX_FX_FIELDS.map((field): Row => ({
          label: field,
          field,
          control: 'text',
          placeholder: 'e.g. POWERS\\FireControl\\FireBolt.fx',
          note: PFX_FX_FIELD_HELP[field],
          picker: AnimationFxPathPicker,
          wide: true,
        })),
      },
    ],
  },
]
