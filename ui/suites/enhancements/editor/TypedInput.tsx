import { type ComponentProps, useState } from 'react'
import { Input } from '#ui/kit/form/Input.tsx'

/** A text whose record is trimmed at every letter. The box keeps what was typed until it is left. */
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

/** A name that others follow: it counts once the box is left, or at Enter. */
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
