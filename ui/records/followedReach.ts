import { isImported } from './importedText.ts'

interface AimedPower {
  target: string
  effectArea: string
  entsAffected: string
  entsAutoHit: string
}

type Reach = Pick<AimedPower, 'entsAffected' | 'entsAutoHit'>

/** A power that aims at one of these affects the same. */
const FOLLOWED: readonly string[] = ['kFoe', 'kFriend', 'kCaster']

const followedTarget = (target: string) => (FOLLOWED.includes(target) ? target : undefined)

/** Only foes can be missed. */
export const usualAutoHit = (entsAffected: string): string => (entsAffected === 'kFoe' ? 'kNone' : entsAffected)

const hasOneTarget = ({ effectArea }: AimedPower) => effectArea === 'kCharacter'

function affectedAfter(now: AimedPower, before: AimedPower): string | undefined {
  if (hasOneTarget(now)) return followedTarget(now.target)
  // With an area, a power that aims at its user becomes a burst against foes nearby.
  return hasOneTarget(before) && now.target === 'kCaster' ? 'kFoe' : undefined
}

/** Returns what an earlier change of the target has set, as far as the power still shows it. */
function affectedBefore(before: AimedPower): string | undefined {
  const { target, entsAffected, entsAutoHit } = before
  const byTarget = hasOneTarget(before) ? followedTarget(target) : undefined
  return byTarget ?? (entsAutoHit === usualAutoHit(entsAffected) ? followedTarget(entsAffected) : undefined)
}

/**
 * Returns whom a power affects, and whom without a roll, after its target or area has changed. What somebody has chosen
 * otherwise stays, and so do imported powers.
 */
export function followedReach(now: AimedPower, before: AimedPower): Partial<Reach> {
  const [next, last] = [affectedAfter(now, before), affectedBefore(before)]
  if (!next || !last || isImported(now)) return {}
  return {
    ...(before.entsAffected === last && { entsAffected: next }),
    ...(before.entsAutoHit === usualAutoHit(last) && { entsAutoHit: usualAutoHit(next) }),
  }
}
