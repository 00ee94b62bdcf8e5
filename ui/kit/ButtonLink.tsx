import { Link, type LinkProps } from 'react-router'
import type { ButtonLook } from './Button.tsx'
import { classes } from './classes.ts'

/** A link to another page that looks like a button. */
export function ButtonLink({ variant = 'default', size = 'default', className, ...rest }: LinkProps & ButtonLook) {
  return <Link data-variant={variant} data-size={size} className={classes('tm-button', className)} {...rest} />
}
