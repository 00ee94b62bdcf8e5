import { useState } from 'react'

/**
 * A list of words, and the box that adds to it. If any word is allowed, the typed one counts as the last of the list from
 * its first letter on, so that a save never drops it. It still stays in its box until the user adds it.
 */
export function useTypedWord(value: readonly string[], onChange: (value: string[]) => void, takesAny = true) {
  const [typed, setTyped] = useState('')
  /** The typed word as the list has it; empty if the list doesn't. */
  const [held, setHeld] = useState('')
  const isHeld = held !== '' && value.at(-1) === held
  const words = isHeld ? value.slice(0, -1) : value

  const newWord = (text: string) => (words.includes(text.trim()) ? '' : text.trim())
  const change = (text: string, last: string) => {
    setTyped(text)
    setHeld(text && last)
    if (last || isHeld) onChange(last ? [...words, last] : [...words])
  }
  return {
    words,
    // Something else has replaced the list, and the typed word with it.
    typed: held && !isHeld ? '' : typed,
    type: (text: string) => change(text, takesAny ? newWord(text) : ''),
    add: (word: string) => change('', newWord(word)),
  }
}
