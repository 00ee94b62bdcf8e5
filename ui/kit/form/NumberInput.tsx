import { type ComponentProps, useState } from 'react'
import { classes } from '../classes.ts'
import { useFieldControl } from './fieldControl.ts'
import { readNumber } from './readNumber.ts'

type NumberInputProps<Empty extends number | null> = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  value: number | null | undefined
  onChange: (value: number | Empty) => void
  whole?: boolean
  /** What an emptied box, and a typed 0, stand for. Null clears the value and lets 0 be 0. */
  emptyAs?: Empty
}

/** A number. What is typed stays as it is until the box is left; the record gets a proper number all the while. */
export function NumberInput<Empty extends number | null = number>({
  value,
  onChange,
  whole,
  emptyAs,
  className,
  onBlur,
  ...rest
}: NumberInputProps<Empty>) {
  const [typed, setTyped] = useState<string>()

  return (
    <input
      type="number"
      step={whole ? 1 : 'any'}
      autoComplete="off"
      className={classes('tm-input', className)}
      value={typed ?? value ?? ''}
      onChange={event => {
        setTyped(event.target.value)
        // A "-" that waits for its digits is no emptied box.
        if (event.target.validity.badInput) return
        onChange(readNumber<number | Empty>(event.target.value, emptyAs === undefined ? 0 : emptyAs, whole))
      }}
      onBlur={event => {
        if (event.target.validity.badInput) event.target.value = ''
        setTyped(undefined)
        onBlur?.(event)
      }}
      // Scrolling the page over a focused box would change its number.
      onWheel={event => event.currentTarget.blur()}
      {...useFieldControl()}
      {...rest}
    />
  )
}
