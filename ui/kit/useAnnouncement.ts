import { useEffect, useEffectEvent } from 'react'

/** Hears a preference's window event while the component is shown; the listener is given the event's detail. */
export function useAnnouncement(event: string, listener: (detail: Readonly<Record<string, unknown>>) => void) {
  const hear = useEffectEvent((happened: Event) => listener(detailOf(happened)))
  useEffect(() => {
    const onEvent = (happened: Event) => hear(happened)
    globalThis.addEventListener(event, onEvent)
    return () => globalThis.removeEventListener(event, onEvent)
  }, [event])
}

function detailOf(event: Event): Readonly<Record<string, unknown>> {
  const detail: unknown = event instanceof CustomEvent ? event.detail : undefined
  return typeof detail === 'object' && detail !== null ? { ...detail } : {}
}
