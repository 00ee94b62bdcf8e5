/*
 * Listens on the document while `isOpen` is true, and stops when it turns false or the component
 * unmounts.
 */
import { type RefObject, useEffect, useEffectEvent } from 'react'

/** Calls `onDismiss` when the user presses Escape or clicks outside the area. */
export function useDismissal(isOpen: boolean, onDismiss: () => void, area?: RefObject<HTMLElement | null>) {
  // Sees the callback and area of the latest render, so a new callback does not restart the
  // listeners.
  const hear = useEffectEvent((event: Event) => {
    // Without a mounted area, pointer events dismiss nothing, but Escape still does.
    const dismisses =
      event instanceof KeyboardEvent
        ? event.key === 'Escape'
        : area?.current && event.target instanceof Node && !area.current.contains(event.target)
    if (dismisses) onDismiss()
  })
  useEffect(() => {
    if (!isOpen) return
    const onEvent = (event: Event) => hear(event)
    document.addEventListener('keydown', onEvent)
    document.addEventListener('pointerdown', onEvent)
    return () => {
      document.removeEventListener('keydown', onEvent)
      document.removeEventListener('pointerdown', onEvent)
    }
  }, [isOpen])
}
