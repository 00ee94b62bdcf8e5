/*
 * Draws the text inputs for the details of a profile and holds no state of its own. An edit calls
 * onChange with a copy of the details in which one field is replaced, so the owner must store that
 * object and pass it back for the new text to appear. Nothing is trimmed or checked here.
 */
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import type { ProfileDetails } from './profileDocument.ts'

interface ProfileFieldsProps {
  details: ProfileDetails
  /**
   * Gets the complete details, not a patch: changing the name from A to AB also passes on the
   * description and dataVersion as they were.
   */
  onChange: (details: ProfileDetails) => void
  /** Shows more hints, for a profile that is being created. */
  isNew?: boolean
  disabled?: boolean
}

const hint = (text: string) => <small className="font-normal text-muted">{text}</small>

/** The inputs for the details of a profile. */
export const ProfileFields = ({ details, onChange, isNew = false, disabled = false }: ProfileFieldsProps) => (
  <>
    <Field label={isNew ? 'Profile name' : 'Name'}>
      <Input
        value={details.name}
        placeholder={isNew ? 'e.g. My Server — Tanker Buffs' : undefined}
        disabled={disabled}
        onChange={name => onChange({ ...details, name })}
      />
    </Field>
    <Field label="Description" help={isNew && hint('(optional)')}>
      <Textarea
        value={details.description}
        rows={2}
        placeholder={isNew ? 'What this server tweaks and why' : undefined}
        disabled={disabled}
        onChange={description => onChange({ ...details, description })}
      />
    </Field>
    <Field label="Game data version" help={isNew && hint('(optional, e.g. i27p5)')}>
      <Input
        value={details.dataVersion}
        placeholder="i27p5"
        disabled={disabled}
        onChange={dataVersion => onChange({ ...details, dataVersion })}
      />
    </Field>
  </>
)
