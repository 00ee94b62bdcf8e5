import { useEffect, useEffectEvent } from 'react'

/** Listens to a preference's event while the component is shown. The listener gets the event's detail. */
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
