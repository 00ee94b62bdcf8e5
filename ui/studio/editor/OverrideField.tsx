/*
 * Puts a field input above a line with the canonical value and, where it applies, a reset button.
 * It holds no state: edits and resets go straight to the parent, which decides what they write and
 * whether the field counts as different.
 */
import { FIELD_MODE, FieldInput } from '#ui/kit/form/FieldInput.tsx'
import { fieldOfKey } from '#ui/kit/form/fieldOfKey.ts'
import { formatDiffValue } from '../changes/diffWords.ts'
import type { OverrideFieldSpec } from '../stock/overrideFields.ts'

interface OverrideFieldProps {
  fieldKey: string
  label: string
  value: unknown
  canonicalValue: unknown
  /**
   * Undefined and the empty text both end up as a dash.
   */
  placeholder: string | undefined
  onChange: (value: unknown) => void
  onReset: () => void
  readOnly: boolean
  advanced?: boolean | undefined
  picker?: OverrideFieldSpec['picker'] | undefined
  /**
   * Decided by the caller from the diff, not by comparing `value` with `canonicalValue` here. A
   * player text also counts as different when only its raw field differs.
   */
  differs: boolean
}

/** An editable field, with the game's own value below it. */
export function OverrideField(props: OverrideFieldProps) {
  // `readOnly` outranks `advanced`: a field with both is shown in read-only mode, and without a
  // reset button.
  const { fieldKey, label, value, onChange, onReset, readOnly, advanced, differs } = props
  const canonical = formatDiffValue(props.canonicalValue)
  // Lists of words have a placeholder of their own.
  const placeholder = fieldOfKey(fieldKey).control === 'tokens' ? undefined : props.placeholder || '—'
  return (
    <div className="min-w-0">
      <FieldInput
        fieldKey={fieldKey}
        label={label}
        value={value}
        onChange={onChange}
        mode={readOnly ? FIELD_MODE.READONLY : advanced ? FIELD_MODE.ADVANCED : FIELD_MODE.EDITABLE}
        placeholder={placeholder}
        picker={props.picker}
      />
      <p className="mt-1 flex h-5 items-center gap-2 text-xs text-muted">
        <span className="truncate font-mono" title={`Canonical: ${canonical}`}>
          canonical: {canonical}
        </span>
        {!readOnly && differs && (
          <button
            type="button"
            className="ml-auto rounded-sm text-accent hover:underline"
            title="Restore the canonical value for this field"
            onClick={onReset}
          >
            reset
          </button>
        )}
      </p>
    </div>
  )
}
