import type { ComponentProps } from 'react'
import { classes } from '../classes.ts'
import { Input } from './Input.tsx'

type PathInputProps = Omit<ComponentProps<typeof Input>, 'onBlur' | 'onKeyDown'>

/** A path to type or paste. Windows copies paths in quotes, which are no part of them. */
export function PathInput({ className, ...rest }: PathInputProps) {
  const takeOffQuotes = () => {
    const path = /^\s*"([^"]+)"\s*$/.exec(rest.value)?.[1]
    if (path) rest.onChange(path)
  }
  return (
    <Input
      className={classes('font-mono text-sm', className)}
      onBlur={takeOffQuotes}
      // Enter sends a form while the field still has the focus.
      onKeyDown={event => event.key === 'Enter' && takeOffQuotes()}
      {...rest}
    />
  )
}
