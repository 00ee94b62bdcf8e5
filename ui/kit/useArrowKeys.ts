import { type FocusEvent, type KeyboardEvent, useEffect, useRef } from 'react'

const topOf = (button: HTMLElement) => Math.round(button.getBoundingClientRect().top)
const leftOf = (button: HTMLElement) => button.getBoundingClientRect().left

/** Finds the nearest button in the next row. `onTheWay` has the buttons from there on, nearest first. */
function inNextRow(from: HTMLElement, onTheWay: readonly HTMLElement[]): HTMLElement | undefined {
  const first = onTheWay.find(button => topOf(button) !== topOf(from))
  const row = first ? onTheWay.filter(button => topOf(button) === topOf(first)) : []
  const distance = (button: HTMLElement) => Math.abs(leftOf(button) - leftOf(from))
  return row.toSorted((one, other) => distance(one) - distance(other))[0]
}

function buttonAt(key: string, from: HTMLElement, buttons: readonly HTMLElement[]): HTMLElement | undefined {
  const place = buttons.indexOf(from)
  if (key === 'ArrowRight') return buttons[place + 1]
  if (key === 'ArrowLeft') return buttons[place - 1]
  if (key === 'ArrowDown') return inNextRow(from, buttons.slice(place + 1))
  if (key === 'ArrowUp') return inNextRow(from, buttons.slice(0, place).toReversed())
  if (key === 'Home') return buttons[0]
  return key === 'End' ? buttons.at(-1) : undefined
}

/** Makes the buttons of a list a single stop for the Tab key. The arrow keys move between them. */
export function useArrowKeys<List extends HTMLElement>() {
  const list = useRef<List>(null)
  const buttons = () => Array.from(list.current?.querySelectorAll('button') ?? [])
  const stopAt = (stop: HTMLElement | undefined) => {
    for (const button of buttons()) button.tabIndex = button === stop ? 0 : -1
  }

  // Runs after each render, since the buttons may have changed.
  useEffect(() => {
    const all = buttons()
    const chosen = all.find(button => button.ariaPressed === 'true')
    stopAt(all.find(button => button === document.activeElement) ?? chosen ?? all[0])
  })

  return {
    ref: list,
    onFocus: ({ target }: FocusEvent<HTMLElement>) => stopAt(target),
    onKeyDown(event: KeyboardEvent<HTMLElement>) {
      const next = event.target instanceof HTMLElement && buttonAt(event.key, event.target, buttons())
      if (!next) return
      event.preventDefault()
      next.focus()
    },
  }
}
