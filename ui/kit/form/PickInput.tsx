import { Popover as Radix } from 'radix-ui'
import { type KeyboardEvent, useId, useState } from 'react'
import { classes } from '../classes.ts'
import { findOptions, optionNamed } from './findOptions.ts'
import { Input } from './Input.tsx'
import type { SelectOption } from './Select.tsx'

interface PickInputProps {
  value: string
  options: readonly SelectOption<string>[]
  /** Called with the whole text after each letter typed. */
  onChange: (value: string) => void
  /** Called with a chosen option. Without it, `onChange` is called. */
  onPick?: (value: string) => void
  /** Any other word may be meant, so Enter doesn't complete what was typed. */
  takesAny?: boolean | undefined
  placeholder?: string | undefined
  className?: string
  'aria-label'?: string
}

/** The most options shown at once. Nobody scrolls through more: typing another letter narrows the list. */
const MOST_SHOWN = 60

/** A text box with a list of options, narrowed by what is typed. */
export function PickInput({
  value,
  options,
  onChange,
  onPick = onChange,
  takesAny = false,
  placeholder,
  ...rest
}: PickInputProps) {
  const listId = useId()
  const [isOpen, setOpen] = useState(false)
  const [isTyping, setTyping] = useState(false)
  const [active, setActive] = useState(-1)
  const found = isOpen ? findOptions(options, isTyping ? value : '') : []
  const shown = found.slice(0, MOST_SHOWN)

  const open = (typing: boolean) => {
    setOpen(true)
    setTyping(typing)
    setActive(-1)
  }
  const pick = (chosen: string) => {
    onPick(chosen)
    setOpen(false)
  }
  const move = (event: KeyboardEvent, step: number) => {
    event.preventDefault()
    if (!isOpen) return open(false)
    const next = (active + step + shown.length) % Math.max(shown.length, 1)
    setActive(next)
    document.getElementById(`${listId}${next}`)?.scrollIntoView({ block: 'nearest' })
  }
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'ArrowDown') move(event, 1)
    else if (event.key === 'ArrowUp') move(event, active < 0 ? 0 : -1)
    else if (event.key === 'Escape' && isOpen) {
      event.stopPropagation()
      setOpen(false)
    } else if (event.key === 'Enter' && shown.length > 0) {
      const meant = shown[active] ?? optionNamed(found, value, { inFull: takesAny || !isTyping })
      const isOwnWord = takesAny && !meant && value.trim() !== ''
      // While the list is open, Enter picks an option and doesn't submit the form. A word of the user's own is left to
      // whoever takes it.
      if (!isOwnWord) event.preventDefault()
      if (meant) pick(meant.value)
      else setOpen(false)
    }
  }

  const leave = () => {
    setOpen(false)
    // Whoever picks several words has them added by Enter alone.
    const meant = isTyping && onPick === onChange ? optionNamed(found, value, { inFull: true }) : undefined
    if (meant && meant.value !== value) onChange(meant.value)
  }

  return (
    <Radix.Root open={isOpen && shown.length > 0} onOpenChange={setOpen}>
      <Radix.Anchor asChild>
        <Input
          role="combobox"
          aria-expanded={isOpen && shown.length > 0}
          aria-controls={listId}
          aria-autocomplete="list"
          aria-activedescendant={active >= 0 ? `${listId}${active}` : undefined}
          value={value}
          placeholder={placeholder}
          onChange={text => {
            onChange(text)
            open(true)
          }}
          onClick={() => open(false)}
          onBlur={leave}
          onKeyDown={onKeyDown}
          {...rest}
        />
      </Radix.Anchor>
      <Radix.Portal>
        <Radix.Content
          align="start"
          sideOffset={4}
          collisionPadding={8}
          className="tm-popover tm-picks"
          aria-label="Proposals"
          onOpenAutoFocus={event => event.preventDefault()}
          onCloseAutoFocus={event => event.preventDefault()}
          // A press on the list must not take the focus from the box, or it would close before the click.
          onPointerDown={event => event.preventDefault()}
        >
          <ul id={listId} role="listbox" aria-label="Proposals">
            {shown.map((option, index) => (
              <li
                key={option.value}
                id={`${listId}${index}`}
                role="option"
                aria-selected={index === active}
                className={classes(option.value === value && 'font-semibold')}
                onClick={() => pick(option.value)}
              >
                {option.label}
                {option.label !== option.value && <small>{option.value}</small>}
              </li>
            ))}
          </ul>
          {found.length > MOST_SHOWN && <p>{found.length - MOST_SHOWN} more: type to narrow the list.</p>}
        </Radix.Content>
      </Radix.Portal>
    </Radix.Root>
  )
}
