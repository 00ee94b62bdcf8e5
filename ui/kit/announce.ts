/** Tells every open screen of a changed preference, which has been stored before. */
export function announce(event: string, detail: Readonly<Record<string, unknown>>) {
  globalThis.dispatchEvent(new CustomEvent(event, { detail }))
}
