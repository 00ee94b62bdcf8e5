/*
 * Renders a text box whose onChange passes on the typed text instead of the event.
 */
import type { ComponentProps } from 'react'
import { classes } from '../classes.ts'
import { useFieldControl } from './fieldControl.ts'

type InputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange'> & {
  value: string
  onChange: (value: string) => void
}

/** A line of text. */
export function Input({ onChange, className, type = 'text', ...rest }: InputProps) {
  // Later spreads win: the caller's props override those of useFieldControl, which override the
  // defaults before them.
  return (
    <input
      type={type}
      autoComplete="off"
      spellCheck={false}
      className={classes('tm-input', className)}
      onChange={event => onChange(event.target.value)}
      {...useFieldControl()}
      {...rest}
    />
  )
}
