/*
 * Edits the name, description and icon of a mechanic. The fields are declared as rows for
 * `RecordForm`, except for the internal name, which brings its own component because its note
 * depends on the name and on whether the chain was edited by hand. Names and icons are not simply
 * written into the record: they pass through `setDisplayName`, `setName` and `setIcon`. The form
 * works on the mechanic inside the stored record, and `useMechanicStudio` supplies both that
 * mechanic and the way to change it.
 */
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import { useFieldFault } from '#ui/kit/form/emptyFields.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { FieldHelp } from '#ui/kit/form/FieldHelp.tsx'
import type { FormRows, OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { isChainCustomized, setDisplayName, setIcon, setName } from '#ui/records/inherent-powers/editMechanic.ts'
import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { useMechanicStudio } from './useMechanicStudio.ts'
import { useTypedText } from './useTypedText.ts'

/**
 * The text box is driven by `useTypedText`, which gets the current name and a callback for new
 * text. The callback passes an updater, so `setName` works on the mechanic as it is at that moment
 * and not on the one from this render.
 */
function InternalNameField({ record: mechanic, onChange, issues }: OwnRowProps<InherentMechanic>) {
  const { name } = mechanic
  const typed = useTypedText(name, text => onChange(now => setName(now, text)))
  // Only the first error on `name` is shown here. Warnings on the same field are passed over.
  const fault = issues.find(({ severity, field }) => severity === 'error' && field === 'name')
  const error = useFieldFault(name, fault?.message)
  return (
    <Field
      label="Internal Name *"
      help={
        <FieldHelp
          content="Def-safe identifier used in power paths: Inherent.Inherent.<Name>. Auto-derived from the display name; letters, digits, underscores only."
          examples={['Battle_Frenzy', 'Fury', 'Domination']}
        />
      }
      error={error}
      note={
        <>
          Chain powers are named <code>Inherent.Inherent.{name || '<Name>'}</code>
          {name ? ' (plus suffixes like _Buff, _Mode).' : '.'}
          {isChainCustomized(mechanic) && ' Renaming regenerates the chain and replaces manual chain edits.'}
        </>
      }
    >
      <Input className="font-mono" placeholder="Battle_Frenzy" {...typed} />
    </Field>
  )
}

/**
 * The rows see the inner mechanic and not the record around it, so `field` names here are those of
 * `InherentMechanic`.
 */
const IDENTITY_FIELDS: FormRows<InherentMechanic> = [
  {
    label: 'Display Name *',
    field: 'displayName',
    control: 'text',
    placeholder: 'e.g., Battle Frenzy',
    help: 'The name players see in-game, e.g. Fury, Domination, Critical Hits.',
    examples: ['Fury', 'Domination', 'Impulse'],
    // Takes only the typed text from `now` and applies it to `before`. The setter thus still sees
    // the old display name, which would already be overwritten in `now`.
    sets: (now, before) => setDisplayName(before, now.displayName),
  },
  { component: InternalNameField },
  {
    label: 'Description (help text)',
    field: 'description',
    control: 'lines',
    placeholder: 'Builds meter as you attack…',
    help: 'Shown in the power info window. Explain what the inherent power does in game terms — what builds it, what it pays off.',
    examples: [
      'Builds meter as you attack; spend it on a burst of damage.',
      'Your attacks build Impulse, reducing recharge times.',
    ],
  },
  {
    label: 'Icon Filename',
    field: 'icon',
    control: 'text',
    placeholder: 'e.g., Inherent_set.ico',
    help: 'Icon shown on the power. Canonical inherents use .ico files shipped with the game (e.g. Inherent_set.ico); custom icons export as PNG from the Icon Studio.',
    examples: ['Inherent_set.ico', 'Rage.ico', 'my_icon.png'],
    picker: IconLibraryPicker,
    wide: true,
    // As with the display name, the setter gets the mechanic from before the edit together with
    // the new icon.
    sets: (now, before) => setIcon(before, now.icon),
  },
]

/** The step for the name and look of the mechanic. */
export function IdentityStep(form: OwnRowProps<InherentMechanicRecord>) {
  // In the form below, `record` and `onChange` must come after `{...form}`. Placed before it, they
  // would be replaced by the outer record and its own change handler, while the rows expect the
  // mechanic.
  const { mechanic, change } = useMechanicStudio(form)
  return (
    <div className="tm-inner">
      <RecordForm rows={IDENTITY_FIELDS} {...form} record={mechanic} onChange={change} entityType="InherentMechanic" />
    </div>
  )
}
