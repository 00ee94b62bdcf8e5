import { useRef } from 'react'

/** A dialog without a trigger of its own gives the focus back to whatever had it when the dialog opened. */
export function useReturningFocus() {
  const opener = useRef<Element>(null)
  return {
    onOpenAutoFocus: () => {
      opener.current = document.activeElement
    },
    onCloseAutoFocus: (event: Event) => {
      event.preventDefault()
      if (opener.current instanceof HTMLElement) opener.current.focus()
    },
  }
}
