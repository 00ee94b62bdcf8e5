import type { ComponentProps } from 'react'
import { classes } from '../classes.ts'
import { Input } from './Input.tsx'

type PathInputProps = Omit<ComponentProps<typeof Input>, 'onBlur' | 'onKeyDown'>

/** A box for a path. It removes the quotes around a pasted path, which Windows adds when copying one. */
export function PathInput({ className, ...rest }: PathInputProps) {
  const takeOffQuotes = () => {
    const path = /^\s*"([^"]+)"\s*$/.exec(rest.value)?.[1]
    if (path) rest.onChange(path)
  }
  return (
    <Input
      className={classes('font-mono text-sm', className)}
      onBlur={takeOffQuotes}
      // Enter submits the form before the field loses the focus.
      onKeyDown={event => event.key === 'Enter' && takeOffQuotes()}
      {...rest}
    />
  )
}
