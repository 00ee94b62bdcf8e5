import type { MechanicAttribMod } from './mechanics/mechanicAttribMod.ts'
import type { PowerExtras } from '../powersets/powerExtras.ts'

/** A single power that characters simply have. */
export interface InherentPower {
  name: string
  displayName: string
  description: string
  icon: string
  level: number
  effectType: string
  targetType: string
  range: number
  rechargeTime: number
  enduranceCost: number
  duration: number
  radius: number
  maxTargets: number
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
  activatePeriod?: number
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

export const DEFAULT_INHERENT_POWER: Readonly<InherentPower> = newInherentPower()
