import { useRef } from 'react'

/**
 * For dialogs without a trigger: when the dialog closes, the focus returns to the element that had it before, or to the
 * page if that element no longer exists.
 */
export function useReturningFocus() {
  const opener = useRef<Element>(null)
  return {
    onOpenAutoFocus: () => {
      opener.current = document.activeElement
    },
    onCloseAutoFocus: (event: Event) => {
      event.preventDefault()
      if (opener.current instanceof HTMLElement) opener.current.focus({ preventScroll: true })
      if (document.activeElement === document.body) document.querySelector('main')?.focus({ preventScroll: true })
    },
  }
}
