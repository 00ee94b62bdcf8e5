/** Older or shorter names of a line. If an imported text has one of these instead, the change is made there. */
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

/** Quotes a new value if the old one had quotes: some writers quote every word, and some readers need it. */
export const quotedLike = (old: string, value: string): string =>
  /^"(?:\\.|[^"\\])*"$/.test(old) && value !== '' && !value.includes('"') ? `"${value}"` : value

/** Brings a value into one form, so that two spellings of the same value are equal. */
export function plainValue(value: string): string {
  const text = value
    .replace(/["\s]+/g, ' ')
    .trim()
    .toLowerCase()
  const number = Number(text)
  return text !== '' && Number.isFinite(number) ? String(number) : text.replace(/^(?=(?:true|false)$)/, 'k')
}
