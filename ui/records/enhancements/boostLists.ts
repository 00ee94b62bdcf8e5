import type { BoostSetDraft } from './boostSetDraft.ts'
import { boostPath, nameInBoostPath } from './enhancementDraft.ts'

type BoostLists = BoostSetDraft['BoostLists']

const isListed = (lists: BoostLists, name: string) =>
  lists.some(({ Boosts }) => Boosts.some(path => nameInBoostPath(path) === name))

/** Adds an enhancement to the lists, in a block of its own, unless the set lists it already. */
export const addToLists = (lists: BoostLists, name: string): BoostLists =>
  name === '' || isListed(lists, name) ? lists : [...lists, { Boosts: [boostPath(name)] }]

/**
 * Updates the lists after an enhancement was renamed, or removed (an empty new name). All other entries stay, because
 * an imported set lists the game's own enhancements. If another enhancement has the same name, one entry stays for it.
 * A name that is listed already is not added twice.
 */
export function followInLists(lists: BoostLists, from: string, to: string, hasNamesake: boolean): BoostLists {
  const isNew = to !== '' && (to === from || !isListed(lists, to))
  let isLeft = !hasNamesake
  const follow = (path: string) => {
    if (nameInBoostPath(path) !== from) return [path]
    if (isLeft) return isNew ? [boostPath(to)] : []
    isLeft = true
    return [path]
  }
  return lists.flatMap(list => {
    const Boosts = list.Boosts.flatMap(follow)
    return Boosts.length === 0 && list.Boosts.length > 0 ? [] : [{ Boosts }]
  })
}

/** Limits the bonuses, so that none requires more enhancements than the set has. */
export function capBonuses({ BoostLists, Bonuses }: BoostSetDraft): BoostSetDraft['Bonuses'] {
  const cap = (count: number | null) => count && Math.min(count, BoostLists.length)
  return Bonuses.map(bonus => ({ ...bonus, MinBoosts: cap(bonus.MinBoosts), MaxBoosts: cap(bonus.MaxBoosts) }))
}
