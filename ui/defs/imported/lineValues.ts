/** Older or shorter names of a line. One of them takes the change of a line that the text lacks. */
const OTHER_NAMES: ReadonlyMap<string, readonly string[]> = new Map([
  ['rechargetime', ['recharge']],
  ['endurancecost', ['endcost']],
  ['numcharges', ['charges']],
  ['lifetime', ['duration']],
  ['iconname', ['icon']],
  ['icon', ['iconname']],
  ['type', ['effecttype', 'powertype']],
  ['available', ['level']],
  ['displayshorthelp', ['shorthelp']],
  ['displayhelp', ['description', 'shorthelp']],
])

export const otherNamesOf = (key: string): readonly string[] => OTHER_NAMES.get(key) ?? []

/** A new value in the quotes that the old one had: some writers quote every word, and some readers want them. */
export const quotedLike = (old: string, value: string): string =>
  /^"(?:\\.|[^"\\])*"$/.test(old) && value !== '' && !value.includes('"') ? `"${value}"` : value

/** What a value says, however somebody has written it. */
export function plainValue(value: string): string {
  const text = value
    .replace(/["\s]+/g, ' ')
    .trim()
    .toLowerCase()
  const number = Number(text)
  return text !== '' && Number.isFinite(number) ? String(number) : text.replace(/^(?=(?:true|false)$)/, 'k')
}
