import { sanitizeIdentifier } from '../identifier.ts'
import { nameOf } from '../recordNames.ts'
import type { AnimationLinks, AnimationRecord } from './animation.ts'

/** The option in a picker of powers for a power that the user is about to name. */
export const NEW_POWER_OPTION = '__new_power__'

/** The option in a picker of powers while none is chosen. */
export const NO_LINK_OPTION = '__none__'

interface AnimationLink {
  linkType: string
  powerset?: string
  archetype?: string
  powerName?: string
}

/** Returns the name for the animation of a power: `Fire_Blast_Flares`. Empty while a part of it is missing. */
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

/** The fields that remove a link. They are empty, not missing, because an update keeps fields that it isn't given. */
export const UNLINKED: Required<AnimationLinks> = {
  linkedPowersetId: '',
  linkedArchetypeId: '',
  linkedPowerName: '',
  powerset: '',
  power: '',
}

/** Returns the fields that link an animation to a power; undefined while the power or its owner is missing. */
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
