/*
 * Builds the form for a template's parameters, with one fieldset for each group. The template says
 * which parameters exist, of what type and with which default, while the mechanic holds their
 * values under the same keys. The type of a parameter picks its control, and each edit travels
 * back through `onChange` to `setParameter`. Lists of AttribMods are only described here and are
 * edited in another step.
 */
import { OwnEffectPicker } from '#ui/assets/picker/OwnEffectPicker.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { NumberInput } from '#ui/kit/form/NumberInput.tsx'
import { RowControl } from '#ui/kit/form/RowControl.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { setParameter } from '#ui/records/inherent-powers/editMechanic.ts'
import type { MechanicParameter } from '#ui/records/inherent-powers/inherentMechanic.ts'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import type { TemplateParameter } from '#ui/records/inherent-powers/mechanics/mechanicParameters.ts'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { getTemplateParameterGroups } from './parameterGroups.ts'
import { useMechanicStudio } from './useMechanicStudio.ts'

/** The step for the parameters of the template. */
export function ParametersStep(form: OwnRowProps<InherentMechanicRecord>) {
  // `change` gets a function of the current mechanic, so an edit to one parameter builds on the
  // latest values of the others.
  const { mechanic, change } = useMechanicStudio(form)
  const groups = getTemplateParameterGroups(mechanic.templateId)
  // No groups is taken to mean that no template is chosen, so the hint replaces the whole form.
  if (groups.length === 0) return <p className="col-span-full text-muted">Choose a template first.</p>
  return groups.map(({ title, parameters }) => (
    <fieldset key={title} className="tm-group">
      <legend>{title}</legend>
      <div className="form-grid">
        {parameters.map(parameter => (
          <TemplateParameterField
            key={parameter.key}
            parameter={parameter}
            value={mechanic.parameters[parameter.key]}
            onChange={value => change(now => setParameter(now, parameter.key, value))}
          />
        ))}
      </div>
    </fieldset>
  ))
}

/**
 * An empty list reads as the built-in set and not as "0 mods". A list of three gives its count,
 * and a default without text gives "(empty)", so that the note never ends in nothing.
 */
const describeParamDefault = (value: MechanicParameter): string => {
  if (Array.isArray(value)) return value.length === 0 ? 'canonical built-in set' : counted(value.length, 'mod')
  return textOf(value) || '(empty)'
}

/** The recommended range of a parameter. Numbers outside it are accepted too. */
const rangeOf = ({ min, max }: TemplateParameter) =>
  min === undefined && max === undefined ? '' : ` (range ${min ?? '-∞'} to ${max ?? '+∞'})`

/**
 * `value` is undefined while the mechanic has no entry for the parameter. `onChange` takes the
 * bare value, and the caller adds the key.
 */
interface ParameterFieldProps {
  parameter: TemplateParameter
  value: MechanicParameter | undefined
  onChange: (value: MechanicParameter) => void
}

/**
 * Switches and AttribMod lists return early, so the range, the reset button and the shown default
 * text further down concern the remaining types.
 */
function TemplateParameterField({ parameter, value, onChange }: ParameterFieldProps) {
  // `default` is a reserved word and cannot name a variable, hence `usual`. A missing `help`
  // becomes '' so that it can be joined to the range below.
  const { key, label, type, help = '', default: usual, isEffectFile } = parameter
  if (type === 'boolean')
    return (
      <Field label={label} note={help}>
        <Switch checked={value === true} onChange={onChange} />
      </Field>
    )
  // Shows the template's default and not the mechanic's own list, and offers no control that could
  // call `onChange`.
  if (type === 'mods')
    return (
      <Field
        label={label}
        note={
          <>
            {help || 'AttribMod list.'} Edit these in the <b>Chain Review</b> step, which has the full AttribMod editor.
          </>
        }
      >
        <output className="tm-shown">default: {describeParamDefault(usual)}</output>
      </Field>
    )

  // With a minimum of 0 and no maximum this is " (range 0 to +∞)". It is '' when both limits are
  // missing, which also drops the line break if there is no help.
  const range = rangeOf(parameter)
  // A parameter without a value counts as usual, so no reset is offered. The comparison is strict:
  // the text '5' differs from the number 5.
  const isUsual = value === undefined || value === usual
  // When the number box is emptied it yields null, and `typed ?? usual` turns that into the
  // default. With a default of 5, clearing the box stores 5, while typing 0 stores 0, which `||`
  // would have replaced. A text field has no such rule: an emptied one stays empty, as only a
  // missing value falls back to the default.
  return (
    <Field
      label={label}
      help={
        !isUsual && (
          <Button size="small" variant="quiet" className="ml-auto h-6 px-2" onClick={() => onChange(usual)}>
            reset
          </Button>
        )
      }
      note={
        <>
          canonical default: {describeParamDefault(usual)}
          {(help || range) && <br />}
          {help + range}
        </>
      }
    >
      {type === 'number' ? (
        <NumberInput
          value={toNumberOr(value, toNumberOr(usual, null))}
          emptyAs={null}
          min={parameter.min}
          max={parameter.max}
          onChange={typed => onChange(typed ?? usual)}
        />
      ) : (
        <RowControl
          row={{ control: 'text', field: key, label, ...(isEffectFile && { picker: OwnEffectPicker }) }}
          label={label}
          value={value ?? usual}
          options={[]}
          placeholder={undefined}
          onChange={typed => onChange(textOf(typed))}
        />
      )}
    </Field>
  )
}
