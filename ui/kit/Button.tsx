import type { ComponentProps } from 'react'
import { classes } from './classes.ts'
import { useKeptFocus } from './useKeptFocus.ts'

export interface ButtonLook {
  /** One "primary" for the main action of a page or form; "quiet" where many stand together. */
  variant?: 'default' | 'primary' | 'quiet' | 'danger'
  size?: 'small' | 'default' | 'large'
}

type ButtonProps = ComponentProps<'button'> & ButtonLook

export function Button({
  variant = 'default',
  size = 'default',
  className,
  type = 'button',
  ref,
  ...rest
}: ButtonProps) {
  const button = useKeptFocus(rest.disabled, ref)
  return (
    <button
      ref={button}
      type={type}
      data-variant={variant}
      data-size={size}
      className={classes('tm-button', className)}
      {...rest}
    />
  )
}
