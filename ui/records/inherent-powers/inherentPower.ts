import type { PowerExtras } from '../powerExtras.ts'
import { type CreationStart, seedOf } from '../referenceSeed.ts'
import type { MechanicAttribMod } from './mechanics/mechanicAttribMod.ts'

/** A single inherent power, which characters have without choosing it. */
export interface InherentPower {
  name: string
  displayName: string
  description: string
  icon: string
  level: number
  effectType: string
  targetType: string
  range: number | null
  rechargeTime: number | null
  enduranceCost: number | null
  duration: number
  radius: number | null
  maxTargets: number | null
  activateRequires: string
  strengthsDisallowed: string
  associatedWith: string
  stats: string
  animation: string
  color: string
  style: string
  displayShortHelp?: string
  displayHelp?: string
  /** If these are missing, they are derived from the target type. */
  entsAffected?: string
  entsAutoHit?: string
  target?: string
  effectArea?: string
  activatePeriod?: number | null
  buyRequires?: string
  modesDisallowed?: string
  /** The game's own type of an imported power. It is used until the user chooses an effect type. */
  powerType?: string
  attribMods?: MechanicAttribMod[]
  referenceEntryId?: string
  mode?: string
  extras?: PowerExtras
  defFileContent?: string
}

export const newInherentPower = (name = ''): InherentPower => ({
  name,
  displayName: '',
  description: '',
  icon: '',
  level: 1,
  effectType: 'Passive',
  targetType: 'Self',
  range: 0,
  rechargeTime: 0,
  enduranceCost: 0,
  duration: 0,
  radius: 0,
  maxTargets: 1,
  activateRequires: '',
  strengthsDisallowed: '',
  associatedWith: '',
  stats: '',
  animation: 'Aura',
  color: 'Blue',
  style: 'Standard',
})

export const ACTIVATION_TYPES: readonly string[] = ['Passive', 'Auto', 'Toggle', 'Click']
export const TARGET_KINDS: readonly string[] = ['Self', 'Ally', 'Enemy', 'AoE', 'Cone']

type Aim = Pick<InherentPower, 'entsAffected' | 'entsAutoHit' | 'effectArea'>

const aim = (ents: string, effectArea?: string): Aim => ({
  entsAffected: ents,
  entsAutoHit: ents,
  ...(effectArea && { effectArea }),
})

const AIMS: ReadonlyMap<string, Aim> = new Map([
  ['Self', aim('kCaster')],
  ['Ally', aim('kFriend')],
  ['Enemy', aim('kFoe')],
  ['AoE', aim('kFoe', 'kSphere')],
  ['Cone', aim('kFoe', 'kCone')],
])

/** Returns whom a power affects after its target type has changed. What somebody has chosen otherwise stays. */
export function followedAim(now: InherentPower, before: InherentPower): Partial<InherentPower> {
  const [next, last] = [AIMS.get(now.targetType), AIMS.get(before.targetType)]
  if (!next || !last) return {}
  return {
    ...(before.entsAffected === last.entsAffected && { entsAffected: next.entsAffected }),
    ...(before.entsAutoHit === last.entsAutoHit && { entsAutoHit: next.entsAutoHit }),
  }
}

/** The user's answers from before the form opened. */
export interface InherentPowerRequest {
  displayName: string
  internalName: string
  effectType: string
  targetType: string
  referenceEntryId: string
  mode: CreationStart
}

/** Makes the power that the form opens with. */
export function createInherentPowerEntity(request: InherentPowerRequest): InherentPower {
  const { displayName, internalName, referenceEntryId, mode } = request
  const targetType = TARGET_KINDS.includes(request.targetType) ? request.targetType : 'Self'
  return {
    ...newInherentPower(internalName),
    displayName,
    displayShortHelp: displayName,
    displayHelp: '',
    effectType: ACTIVATION_TYPES.includes(request.effectType) ? request.effectType : 'Passive',
    targetType,
    target: '',
    ...AIMS.get(targetType),
    animation: '',
    color: '',
    style: '',
    referenceEntryId,
    mode,
    extras: { referenceSeed: seedOf(mode, referenceEntryId) },
  }
}
