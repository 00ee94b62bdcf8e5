import { useState } from 'react'

/** What is typed stays in the box as it is until the box is left; the record gets its meaning all the while. */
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
