import { type ComponentProps, useState } from 'react'
import { classes } from '../classes.ts'
import { useFieldControl } from './fieldControl.ts'
import { readNumber } from './readNumber.ts'
import { insertText } from './typeInto.ts'
import { withDecimalPoint } from './withDecimalPoint.ts'

/** Whether the browser drops each comma, as it does where decimals have a point: "1,5" would become 15. */
const dropsCommas = () => !(1.5).toLocaleString().includes(',')

type NumberInputProps<Empty extends number | null> = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  value: number | null | undefined
  onChange: (value: number | Empty) => void
  whole?: boolean
  /** The value for an empty box and for a typed 0. With null, an empty box clears the value and 0 stays 0. */
  emptyAs?: Empty
}

/** A box for a number. It keeps the text as typed until it loses the focus, while `onChange` gets proper numbers. */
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
      onBeforeInput={event => {
        // In a whole number, a comma can only part thousands.
        const text = whole || !dropsCommas() ? event.data : withDecimalPoint(event.data)
        if (text === event.data) return
        event.preventDefault()
        insertText(text)
      }}
      onChange={event => {
        setTyped(event.target.value)
        // A "-" without digits yet doesn't mean that the box was emptied.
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
