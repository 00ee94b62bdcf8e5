/*
 * Wraps a multi-line text box so that the parent gets the new text itself, not an event. The
 * caller's props are spread last and so win over the attributes of a surrounding `Field`.
 */
import type { ComponentProps } from 'react'
import { classes } from '../classes.ts'
import { useFieldControl } from './fieldControl.ts'

type TextareaProps = Omit<ComponentProps<'textarea'>, 'value' | 'onChange'> & {
  value: string
  onChange: (value: string) => void
}

/** Text of several lines; the box grows with it. */
export function Textarea({ onChange, className, ...rest }: TextareaProps) {
  return (
    <textarea
      className={classes('tm-input', className)}
      onChange={event => onChange(event.target.value)}
      {...useFieldControl()}
      {...rest}
    />
  )
}
