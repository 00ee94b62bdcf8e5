import type { ComponentProps } from 'react'
import { classes } from '../classes.ts'
import { Input } from './Input.tsx'

type PathInputProps = Omit<ComponentProps<typeof Input>, 'onBlur'>

/** A path to type or paste. Windows copies paths in quotes, which are no part of them. */
export const PathInput = ({ className, ...rest }: PathInputProps) => (
  <Input
    className={classes('font-mono text-sm', className)}
    onBlur={() => {
      const path = /^\s*"([^"]+)"\s*$/.exec(rest.value)?.[1]
      if (path) rest.onChange(path)
    }}
    {...rest}
  />
)
