const MINUTE_MS = 60_000

/** Says how long ago a save was or, after an hour, at what time. */
export function savedWhen(saved: Date, now: number): string {
  const minutes = Math.floor((now - saved.getTime()) / MINUTE_MS)
  if (minutes < 1) return 'just now'
  if (minutes < 60) return `${minutes}m ago`
  return saved.toLocaleTimeString([], { hour: '2-digit', minute: '2-digit' })
}
