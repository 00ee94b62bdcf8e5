/**
 * Shows a labelled browser colour input and reports the picked colour as text; `value` and
 * `disabled` pass straight through.
 */
interface ColorSwatchInputProps {
  label: string
  /** Such as "#66aaff". */
  value: string
  disabled?: boolean
  onChange: (color: string) => void
}

export const ColorSwatchInput = ({ label, onChange, ...rest }: ColorSwatchInputProps) => (
  <label>
    <span>{label}</span>
    <input type="color" aria-label={label} onChange={event => onChange(event.target.value)} {...rest} />
  </label>
)
