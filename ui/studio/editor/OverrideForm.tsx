import { FIELD_MODE, FieldInput } from '#ui/kit/form/FieldInput.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { textOf } from '#ui/records/looseValue.ts'
import type { OverridableEntityType } from '../changes/changeRecord.ts'
import type { DiffEntry } from '../changes/diffEntry.ts'
import { type Model, withField } from '../changes/fieldPaths.ts'
import { OVERRIDE_FIELDS, type OverrideFieldSpec } from '../stock/overrideFields.ts'
import { EffectsNote, MemberPowers } from './fixedParts.tsx'
import { OverrideField } from './OverrideField.tsx'

interface OverrideFormProps {
  entityType: OverridableEntityType
  model: Model
  canonical: Model
  /** Values from other files of the game. They are shown, but can't be changed here. */
  listing: Model
  diff: readonly DiffEntry[]
  readOnly: boolean
  onChange: (change: (model: Model) => Model) => void
}

/** The form for a power or powerset: the fields that can be changed, and some that are only shown. */
export function OverrideForm({ entityType, listing, ...form }: OverrideFormProps) {
  const { model } = form
  const shown = { ...model, ...listing }
  return (
    <Panel className="grid gap-6">
      {OVERRIDE_FIELDS[entityType].map(({ title, fields }) => (
        <fieldset key={title} className="grid min-w-0 gap-3">
          <legend className="float-left text-xs font-semibold tracking-wider text-muted uppercase">{title}</legend>
          <div className="grid items-start gap-x-4 gap-y-2 min-[640px]:grid-cols-2">
            {fields.map(field =>
              field.locked ? (
                <FieldInput
                  key={field.key}
                  fieldKey={field.key}
                  label={field.label}
                  value={shown[field.key]}
                  mode={FIELD_MODE.READONLY}
                  onChange={() => {}}
                />
              ) : (
                <EditedField key={field.key} field={field} {...form} />
              ),
            )}
          </div>
        </fieldset>
      ))}
      {entityType === 'power' ? <EffectsNote model={model} /> : <MemberPowers model={model} />}
    </Panel>
  )
}

type EditedFieldProps = Omit<OverrideFormProps, 'entityType' | 'listing'> & { field: OverrideFieldSpec }

/**
 * A text for players has two fields: the one that is shown, and the raw one, which is compared and exported. Typing
 * sets both. When the text is emptied, the raw field gets the game's own text back.
 */
function EditedField({ field, model, canonical, diff, readOnly, onChange }: EditedFieldProps) {
  const { key, label, advanced, raw, picker } = field
  const set = (value: unknown, rawValue: unknown) =>
    onChange(now => (raw ? withField(withField(now, key, value), raw, rawValue) : withField(now, key, value)))
  const stockText = raw && (textOf(canonical[key]) || textOf(canonical[raw]))
  return (
    <OverrideField
      fieldKey={key}
      label={label}
      value={(readOnly && raw && stockText) || model[key]}
      canonicalValue={raw ? stockText || undefined : canonical[key]}
      placeholder={stockText && "The game's own text"}
      onChange={value => set(value, value === '' && raw ? canonical[raw] : value)}
      onReset={() => set(canonical[key], raw && canonical[raw])}
      readOnly={readOnly}
      advanced={advanced}
      picker={picker}
      differs={diff.some(({ path }) => path === key || path === raw)}
    />
  )
}
