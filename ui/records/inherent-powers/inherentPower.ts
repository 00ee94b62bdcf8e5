import type { MechanicAttribMod } from './mechanics/mechanicAttribMod.ts'
import type { PowerExtras } from '../powerExtras.ts'
import { type CreationStart, seedOf } from '../referenceSeed.ts'

/** A single power that characters simply have. */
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
  /** Where they are missing they follow from the target type. */
  entsAffected?: string
  entsAutoHit?: string
  target?: string
  effectArea?: string
  activatePeriod?: number | null
  buyRequires?: string
  modesDisallowed?: string
  /** The game's own type of a power that came from a file. It holds until an effect type is chosen. */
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

/** What the user said before the form opened. */
export interface InherentPowerRequest {
  displayName: string
  internalName: string
  effectType: string
  targetType: string
  referenceEntryId: string
  mode: CreationStart
}

/** The power that the form opens with. Whom it affects follows from the first target type; a later one leaves that alone. */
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
