/*
 * Wraps a native check box so that callers receive the new boolean instead of the event, with a
 * clickable label if there are children.
 */
import type { ComponentProps } from 'react'
import { classes } from './classes.ts'
import { useFieldControl } from './fieldControl.ts'

type CheckboxProps = Omit<ComponentProps<'input'>, 'type' | 'checked' | 'onChange'> & {
  checked: boolean
  onChange: (checked: boolean) => void
}

/** A check box; the children are its label. */
export function Checkbox({ onChange, className, children, ...rest }: CheckboxProps) {
  const box = (
    <input
      type="checkbox"
      className={classes('tm-checkbox', !children && className)}
      onChange={event => onChange(event.target.checked)}
      {...useFieldControl()}
      {...rest}
    />
  )
  // Without children the className sits on the input itself; with them it moves to the label
  // around it.
  if (!children) return box
  return (
    <label className={classes('inline-flex items-start gap-2 [&>input]:mt-0.5', className)}>
      {box}
      <span>{children}</span>
    </label>
  )
}
