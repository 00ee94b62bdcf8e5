/*
 * Ties a checkbox to its text by wrapping both in one label, so a click on the text toggles it
 * too.
 */
import type { ComponentProps, ReactNode } from 'react'
import { classes } from '../classes.ts'

type CheckboxProps = Omit<ComponentProps<'input'>, 'type' | 'checked' | 'onChange'> & {
  label: ReactNode
  /** A line under the label. */
  note?: ReactNode
  checked: boolean
  /**
   * Gets the new state, not the event; the box shows it once `checked` follows.
   */
  onChange: (checked: boolean) => void
}

/** A checkbox with its own label. */
export const Checkbox = ({ label, note, onChange, className, ...rest }: CheckboxProps) => (
  <label className={classes('tm-checkbox', className)}>
    <input type="checkbox" onChange={event => onChange(event.target.checked)} {...rest} />
    <span>
      {label}
      {note && <small>{note}</small>}
    </span>
  </label>
)
