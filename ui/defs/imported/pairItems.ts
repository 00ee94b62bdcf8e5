/**
 * Finds for each item of `after` its index in `before`; undefined for a new one. Equal items are paired wherever they
 * are, and so are changed ones that have the same name. Any other is looked for between the indexes of its neighbours.
 */
export function pairItems<Item>(
  before: readonly Item[],
  after: readonly Item[],
  isSame: (before: Item, after: Item) => boolean,
  isNamesake: (before: Item, after: Item) => boolean,
): (number | undefined)[] {
  const taken = new Set<number>()
  const take = (place: number) => {
    if (place < 0) return undefined
    taken.add(place)
    return place
  }
  const pairs = after.map((item, index) => {
    const own = before[index]
    if (own !== undefined && !taken.has(index) && isSame(own, item)) return take(index)
    return take(before.findIndex((other, place) => !taken.has(place) && isSame(other, item)))
  })
  for (const [index, item] of after.entries()) {
    pairs[index] ??= take(before.findIndex((other, place) => !taken.has(place) && isNamesake(other, item)))
  }
  for (const [index, place] of pairs.entries()) {
    if (place !== undefined) continue
    const from = (pairs.slice(0, index).findLast(known => known !== undefined) ?? -1) + 1
    const to = pairs.slice(index).find(known => known !== undefined) ?? before.length
    pairs[index] = take(before.findIndex((_, free) => free >= from && free < to && !taken.has(free)))
  }
  return pairs
}
