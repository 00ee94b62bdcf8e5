import { useState } from 'react'

/**
 * State for a text box that keeps the text as typed until the user leaves it, while the record already gets its
 * meaning.
 */
export function useTypedText(shown: string, onChange: (typed: string) => void) {
  const [typed, setTyped] = useState<string>()
  return {
    value: typed ?? shown,
    onChange: (text: string) => {
      setTyped(text)
      onChange(text)
    },
    onBlur: () => setTyped(undefined),
  }
}
