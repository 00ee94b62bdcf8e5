import type { StatusTone } from '#ui/kit/StatusPill.tsx'

/** The words of the check that mean something here; its other words are failures. */
const TONES = new Map<string, StatusTone>([
  ['READY', 'success'],
  ['PARTIAL', 'warning'],
])

export const readinessTone = (status: string): StatusTone => TONES.get(status) ?? 'error'
