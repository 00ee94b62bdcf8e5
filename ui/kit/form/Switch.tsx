import type { ComponentProps } from 'react'
import { classes } from '../classes.ts'
import { useFieldControl } from './fieldControl.ts'

type SwitchProps = Omit<ComponentProps<'input'>, 'type' | 'checked' | 'onChange'> & {
  checked: boolean
  onChange: (checked: boolean) => void
}

/** Something that is on or off and takes effect at once. Name it by `aria-label` or a `Field`. */
export function Switch({ onChange, className, ...rest }: SwitchProps) {
  return (
    <input
      type="checkbox"
      role="switch"
      className={classes('tm-switch', className)}
      onChange={event => onChange(event.target.checked)}
      {...useFieldControl()}
      {...rest}
    />
  )
}
