import { useRef } from 'react'

/**
 * A dialog without a trigger of its own gives the focus back to whatever had it when the dialog opened, or to the page
 * when that is gone.
 */
export function useReturningFocus() {
  const opener = useRef<Element>(null)
  return {
    onOpenAutoFocus: () => {
      opener.current = document.activeElement
    },
    onCloseAutoFocus: (event: Event) => {
      event.preventDefault()
      if (opener.current instanceof HTMLElement) opener.current.focus()
      if (document.activeElement === document.body) document.querySelector('main')?.focus({ preventScroll: true })
    },
  }
}
