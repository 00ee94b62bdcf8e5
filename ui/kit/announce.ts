/** Tells every open screen that a preference has changed. Store the preference first. */
export function announce(event: string, detail: Readonly<Record<string, unknown>>) {
  globalThis.dispatchEvent(new CustomEvent(event, { detail }))
}
