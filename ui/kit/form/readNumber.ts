/** Converts a typed text into a number. Returns `emptyAs` for no number and, unless `emptyAs` is null, for 0. */
export function readNumber<Empty extends number | null>(text: string, emptyAs: Empty, whole = false): number | Empty {
  const typed = text.trim() === '' ? Number.NaN : Number(text)
  if (!Number.isFinite(typed)) return emptyAs
  const number = whole ? Math.trunc(typed) : typed
  return number === 0 ? (emptyAs ?? 0) : number
}
