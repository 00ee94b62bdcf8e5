import { isImported } from './importedText.ts'
import { isCopySeed, type ReferenceSeed } from './referenceSeed.ts'

interface AimedPower {
  target: string
  effectArea: string
  entsAffected: string
  entsAutoHit: string
  _isClonedOrRenamed?: boolean
  extras?: { referenceSeed?: ReferenceSeed }
}

type Reach = Pick<AimedPower, 'entsAffected' | 'entsAutoHit'>

/** A power that aims at one of these affects the same. */
const FOLLOWED: readonly string[] = ['kFoe', 'kFriend', 'kCaster']

const followedTarget = (target: string) => (FOLLOWED.includes(target) ? target : undefined)

/** Only foes can be missed. */
export const usualAutoHit = (entsAffected: string): string => (entsAffected === 'kFoe' ? 'kNone' : entsAffected)

const hasOneTarget = ({ effectArea }: AimedPower) => !effectArea || effectArea === 'kCharacter'

const isCopy = ({ _isClonedOrRenamed, extras }: AimedPower) =>
  _isClonedOrRenamed === true || isCopySeed(extras?.referenceSeed)

/** A copy may come from a file without these lines. */
const withUsualReach = (power: AimedPower): AimedPower => ({
  ...power,
  entsAffected: power.entsAffected || 'kFoe',
  entsAutoHit: power.entsAutoHit || 'kNone',
})

function affectedAfter(now: AimedPower, before: AimedPower): string | undefined {
  if (hasOneTarget(now)) return followedTarget(now.target)
  // Around its user, a power gives to friends nearby or hits foes: a burst, if it was for the user alone.
  if (now.target === 'kCaster') return hasOneTarget(before) ? 'kFoe' : undefined
  return now.target === before.target ? undefined : followedTarget(now.target)
}

/** Returns what an earlier change of the target has set, as far as the power still shows it. */
function affectedBefore(before: AimedPower): string | undefined {
  const { target, entsAffected, entsAutoHit } = before
  const byTarget = hasOneTarget(before) ? followedTarget(target) : undefined
  return byTarget ?? (entsAutoHit === usualAutoHit(entsAffected) ? followedTarget(entsAffected) : undefined)
}

/**
 * Returns whom a power affects, and whom without a roll, after its target or area has changed. What somebody has chosen
 * otherwise stays, and so do imported powers, except for copies of them.
 */
export function followedReach(now: AimedPower, previous: AimedPower): Partial<Reach> {
  const before = withUsualReach(previous)
  const [next, last] = [affectedAfter(now, before), affectedBefore(before)]
  if (!next || !last || (isImported(now) && !isCopy(now))) return {}
  return {
    ...(before.entsAffected === last && { entsAffected: next }),
    ...(before.entsAutoHit === usualAutoHit(last) && { entsAutoHit: usualAutoHit(next) }),
  }
}
