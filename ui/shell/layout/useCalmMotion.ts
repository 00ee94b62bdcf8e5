import { useSyncExternalStore } from 'react'

const asksForLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)')

function subscribe(onChange: () => void) {
  const query = asksForLessMotion()
  query.addEventListener('change', onChange)
  return () => query.removeEventListener('change', onChange)
}

/** Whether the system asks for less motion. Follows changes of that setting. */
export const useCalmMotion = () => useSyncExternalStore(subscribe, () => asksForLessMotion().matches)
