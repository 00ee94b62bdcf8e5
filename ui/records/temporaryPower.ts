/**
 * Holds a plain temporary power, without a list of modifiers, and the values of a blank one: a
 * click power with range 80 against a foe, with one charge. Unlike in the type of the same name
 * under `temporary-powers`, no number here may be null. The fields are all texts and numbers, so a
 * spread copies a record completely.
 */
export interface TemporaryPower {
  name: string
  displayName: string
  description: string
  displayShortHelp: string
  displayHelp: string
  categoryDisplayName: string
  icon: string
  level: number
  effectType: string
  modesDisallowed: string
  attackTypes: string
  entsAffected: string
  entsAutoHit: string
  target: string
  effectArea: string
  radius: number
  arc: number
  range: number
  enduranceCost: number
  ideaCost: number
  travelSuppression: number
  interruptTime: number
  timeToActivate: number
  rechargeTime: number
  activateRequires: string
  usageTime: number
  lifeTime: number
  strengthsDisallowed: string
  accuracy: number
  duration: number
  charges: number
  stats: string
  boostsAllowed: string
  visualFX: string
  animation: string
  color: string
  style: string
  damageType: string
  damage: number
}

export const newTemporaryPower = (name = ''): TemporaryPower => ({
  name,
  displayName: '',
  description: '',
  displayShortHelp: '',
  displayHelp: '',
  categoryDisplayName: '',
  icon: '',
  level: 1,
  effectType: 'Click',
  modesDisallowed: 'kDisable_Temp, kDisable_All',
  attackTypes: 'kRanged_Attack',
  entsAffected: 'kFoe',
  entsAutoHit: 'kNone',
  target: 'kFoe',
  effectArea: 'kCharacter',
  radius: 0,
  arc: 0,
  range: 80,
  enduranceCost: 7.8,
  ideaCost: 0,
  travelSuppression: 0,
  interruptTime: 0,
  timeToActivate: 1,
  rechargeTime: 8,
  activateRequires: '',
  usageTime: 0,
  lifeTime: 0,
  strengthsDisallowed: '',
  accuracy: 1,
  duration: 0,
  charges: 1,
  stats: '',
  boostsAllowed: 'kAccuracy_Boost, kDamage_Boost',
  visualFX: '',
  animation: 'ProjectileRanged',
  color: 'Orange',
  style: 'Standard',
  damageType: 'Energy',
  damage: 1,
})

/**
 * Built once when the module loads, and shared by all who import it. `Readonly` is only checked by
 * the compiler, so call `newTemporaryPower` for a record that will be edited.
 */
export const DEFAULT_TEMPORARY_POWER: Readonly<TemporaryPower> = newTemporaryPower()
