import { sanitizeIdentifier } from '../identifier.ts'
import { nameOf } from '../recordNames.ts'
import type { AnimationLinks, AnimationRecord } from './animation.ts'

/** In a picker of powers: one that the user is about to name. */
export const NEW_POWER_OPTION = '__new_power__'

/** In a picker of powers: none chosen yet. */
export const NO_LINK_OPTION = '__none__'

interface AnimationLink {
  linkType: string
  powerset?: string
  archetype?: string
  powerName?: string
}

/** The name of an animation that belongs to a power: `Fire_Blast_Flares`. Empty while a part of it is missing. */
export function buildAnimationLinkName({ linkType, powerset, archetype, powerName }: AnimationLink): string {
  const owners: ReadonlyMap<string, string | undefined> = new Map([
    ['powerset', powerset],
    ['archetype', archetype],
  ])
  const parts = [owners.get(linkType), powerName].map(sanitizeIdentifier)
  return parts.every(Boolean) ? parts.join('_') : ''
}

export type AnimationLinkType = 'none' | 'powerset' | 'archetype'

export interface AnimationTarget {
  linkType: AnimationLinkType
  /** The powerset or the archetype that the power belongs to. */
  owner: { id: string; name: string; displayName: string } | undefined
  powerName: string
}

/** An update keeps what it isn't given, so a link is taken away by empty fields. */
const UNLINKED: Required<AnimationLinks> = {
  linkedPowersetId: '',
  linkedArchetypeId: '',
  linkedPowerName: '',
  powerset: '',
  power: '',
}

/** What a link changes of an animation; nothing while it lacks its power or whose that is. */
export function buildAnimationLinkPatch(
  { name, displayName }: Pick<AnimationRecord, 'name' | 'displayName'>,
  { linkType, owner, powerName }: AnimationTarget,
): Partial<AnimationRecord> | undefined {
  if (linkType === 'none') return UNLINKED
  if (!owner || !powerName) return undefined
  const isPowerset = linkType === 'powerset'
  return {
    ...UNLINKED,
    ...(isPowerset
      ? { linkedPowersetId: owner.id, powerset: nameOf(owner), power: powerName }
      : { linkedArchetypeId: owner.id, power: `${nameOf(owner)}: ${powerName}` }),
    linkedPowerName: powerName,
    name: name || buildAnimationLinkName({ linkType, [linkType]: owner.name, powerName }),
    displayName: displayName || powerName,
  }
}
