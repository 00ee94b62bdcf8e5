import { Field } from '#ui/kit/form/Field.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { SET_ITSELF } from '#ui/records/enhancements/editEnhancementSet.ts'
import { type StringEntity, type StringFieldName, viewStringField } from '#ui/records/enhancements/stringField.ts'
import type { SetOperations } from '../setOperations.ts'
import { STRING_MODE_LABELS, StringModeBadge } from './stringModes.tsx'
import { TypedInput } from './TypedInput.tsx'

interface StringFieldBoxProps {
  entity: StringEntity
  /** The index of the enhancement that has the text, or SET_ITSELF for the set. */
  index: number
  field: StringFieldName
  label: string
  operations: SetOperations
  placeholder?: string
  /** Shows a choice of the text's mode as well, and where the text came from. */
  hasModes?: boolean
  autoFocus?: boolean
  error?: string | undefined
}

/** Edits a text that players read, and shows where it comes from. */
export function StringFieldBox(props: StringFieldBoxProps) {
  const { entity, index, field, label, operations, hasModes, autoFocus, error } = props
  const view = viewStringField(entity, field)
  const { generatedId, originReferenceValue: origin } = view
  const placeholder = view.mode === 'generated' ? 'Visible text' : (props.placeholder ?? 'P-string ID or literal text')
  const facts = [
    generatedId && `Generated ID: ${generatedId}`,
    hasModes && index === SET_ITSELF && origin && `Inherited from reference: ${origin}`,
  ].filter(Boolean)

  const box = (
    <Field
      label={label}
      error={error}
      note={facts.length > 0 && <span className="wrap-anywhere">{facts.join(' · ')}</span>}
      help={
        <span className="ml-auto flex gap-1">
          <StringModeBadge {...view} />
          {hasModes && view.requiresMsOutput && <StatusPill>.ms export</StatusPill>}
        </span>
      }
    >
      <TypedInput
        value={view.shown}
        placeholder={placeholder}
        autoFocus={autoFocus}
        onChange={text => operations.typeText(index, field, text)}
      />
    </Field>
  )
  if (!hasModes) return box
  return (
    <div className="col-span-full grid grid-cols-[minmax(0,1fr)_12rem] gap-2">
      {box}
      <Select
        // Beside the box, not beside its label.
        className="mt-6.5"
        aria-label={`Mode of ${label}`}
        value={view.mode}
        options={STRING_MODE_LABELS}
        onChange={mode => operations.pickMode(index, field, mode)}
      />
    </div>
  )
}
