/** What a typed text means as a number. `emptyAs` stands for an empty box, for text that is no number, and for 0. */
export function readNumber<Empty extends number | null>(text: string, emptyAs: Empty, whole = false): number | Empty {
  const typed = text.trim() === '' ? Number.NaN : Number(text)
  if (!Number.isFinite(typed)) return emptyAs
  const number = whole ? Math.trunc(typed) : typed
  return number === 0 ? (emptyAs ?? 0) : number
}
