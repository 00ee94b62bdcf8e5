import { type ComponentProps, useState } from 'react'
import { Input } from '#ui/kit/form/Input.tsx'

/**
 * A text box for a record that trims its text at every change. The box keeps the text as typed until the user leaves
 * it.
 */
export function TypedInput({ value, onChange, ...rest }: ComponentProps<typeof Input>) {
  const [typed, setTyped] = useState<string>()
  return (
    <Input
      value={typed ?? value}
      onChange={text => {
        setTyped(text)
        onChange(text)
      }}
      onBlur={() => setTyped(undefined)}
      {...rest}
    />
  )
}

/**
 * A box for a name from which other names are derived. The change is applied when the user leaves the box or presses
 * Enter.
 */
export function NameInput({ value, onChange, ...rest }: ComponentProps<typeof Input>) {
  const [typed, setTyped] = useState<string>()
  const settle = () => {
    if (typed !== undefined && typed.trim() !== value) onChange(typed.trim())
    setTyped(undefined)
  }
  return (
    <Input
      value={typed ?? value}
      onChange={setTyped}
      onBlur={settle}
      onKeyDown={event => event.key === 'Enter' && settle()}
      {...rest}
    />
  )
}
