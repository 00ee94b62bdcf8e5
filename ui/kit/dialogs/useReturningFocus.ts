import { useRef } from 'react'

/** What had the focus before a dialog that has closed since the last one opened. */
let formerOpener: Element | null = null

/**
 * For dialogs without a trigger: when the dialog closes, the focus returns to the element that had it before. If that no
 * longer exists, because the dialog took the place of another one, it returns to where that one would have returned it,
 * or else to the page.
 */
export function useReturningFocus() {
  const opener = useRef<Element>(null)
  return {
    onOpenAutoFocus: () => {
      opener.current = document.activeElement
      formerOpener = null
    },
    onCloseAutoFocus: (event: Event) => {
      event.preventDefault()
      for (const element of [opener.current, formerOpener, document.querySelector('main')]) {
        if (element instanceof HTMLElement) element.focus({ preventScroll: true })
        if (document.activeElement !== document.body) break
      }
      formerOpener = opener.current
    },
  }
}
