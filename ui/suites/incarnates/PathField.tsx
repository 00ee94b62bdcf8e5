/*
 * Shows and edits the path of a power next to the path suggested from its slot and name. The
 * `pathFollows` mark in the record tells whether the path is the suggested one or the user's own:
 * typing turns it off, and taking the suggestion turns it on. Outside expert mode the input is
 * read-only and the button is absent, so this field then changes nothing.
 */
import { WandSparkles } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { useFieldFault } from '#ui/kit/form/emptyFields.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { FieldHelp } from '#ui/kit/form/FieldHelp.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { buildIncarnatePowerPath } from '#ui/records/incarnates/incarnatePath.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'

/**
 * The field for the path of a power. For a new power it follows the slot and name until the user types one; for a
 * stored power it stays.
 */
export function PathField({ record, onChange, isExpert, issues }: OwnRowProps<IncarnatePower>) {
  const { powerPath, slotKey, displayName } = record
  // Worked out anew on each render, so the note and the button keep up with changes to slot or
  // name even when the stored path does not follow them.
  const suggested = buildIncarnatePowerPath(slotKey, displayName)
  // Takes the first error on exactly this field; issues of a lower severity are not shown here.
  const fault = issues.find(({ severity, field }) => severity === 'error' && field === 'powerPath')
  const error = useFieldFault(powerPath, fault?.message)
  // Sets path and mark together. With the path alone, the record would still count as having a
  // path of the user's own.
  const suggest = () => onChange(now => ({ ...now, powerPath: suggested, pathFollows: true }))
  return (
    <Field
      className="col-span-full"
      label="Power Path *"
      help={
        <FieldHelp
          content="Unique internal ID path for the power. Exports and references use this path, so it must stay unique."
          examples={['Incarnate.Judgement.Ion', 'Incarnate.Alpha.Spiritual']}
        />
      }
      error={error}
    >
      <div className="flex gap-2">
        <Input
          className="font-mono"
          placeholder="Incarnate.Judgement.Ion"
          value={powerPath}
          readOnly={!isExpert}
          onChange={typed => onChange(now => ({ ...now, powerPath: typed, pathFollows: false }))}
        />
        {isExpert && (
          <Button disabled={powerPath === suggested} onClick={suggest}>
            <WandSparkles aria-hidden />
            Use Suggested Path
          </Button>
        )}
      </div>
      <p className="tm-field-note">
        Suggested: <code>{suggested}</code>
        {!isExpert && ' · Switch to Expert mode to manually override powerPath.'}
      </p>
    </Field>
  )
}
