/*
 * Gives the record of a temporary power and two ways to start one: blank, with the values of a
 * ranged attack on a foe, or from the wizard's answers. The second builds on the first, clears
 * many of its attack values, and then lays one of the fixed sets of aim fields over the result.
 * Nothing here checks a value, and each call returns a new object.
 */
import type { AttribModBlock } from '../attribMod.ts'
import type { PowerExtras } from '../powerExtras.ts'
import { type CreationStart, seedOf } from '../referenceSeed.ts'

export const TEMPORARY_POWERS_CATEGORY = 'Temporary_Powers'
/**
 * Joins category and powerset into `Temporary_Powers.Temporary_Powers`; only the first half
 * follows the constant above.
 */
export const TEMPORARY_POWERS_SET = `${TEMPORARY_POWERS_CATEGORY}.Temporary_Powers`

/** A power with limited use. All of them are in one powerset that the players share. */
export interface TemporaryPower {
  name: string
  displayName: string
  description: string
  displayShortHelp: string
  displayHelp: string
  categoryDisplayName: string
  icon: string
  level: number | null
  effectType: string
  modesDisallowed: string
  attackTypes: string
  entsAffected: string
  entsAutoHit: string
  target: string
  effectArea: string
  radius: number | null
  arc: number | null
  range: number | null
  enduranceCost: number | null
  ideaCost: number | null
  travelSuppression: number | null
  interruptTime: number | null
  timeToActivate: number | null
  rechargeTime: number | null
  activateRequires: string
  usageTime: number | null
  lifeTime: number | null
  strengthsDisallowed: string
  accuracy: number | null
  duration: number | null
  charges: number | null
  stats: string
  boostsAllowed: string
  visualFX: string
  animation: string
  color: string
  style: string
  damageType: string | null
  damage: number | null
  attribMods: AttribModBlock[]
  referenceEntryId?: string
  mode?: CreationStart
  extras?: PowerExtras
  /** The text of the files at the last save. */
  defFileContent?: string
  versionNote?: string
}

/**
 * Each call builds its own `attribMods` array, so a modifier added to one record doesn't appear in
 * another. The wizard's record starts from these values too: what it doesn't override, such as
 * level 1, accuracy 1 and an activation time of 1, changes there when it changes here.
 */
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
  attribMods: [],
})

/** The user's answers from before the form opened. Only the display name is required. */
export interface TemporaryPowerRequest {
  displayName: string
  internalName?: string
  /**
   * An empty text counts as left out; both give `Click`.
   */
  effectType?: string
  /** Self, Ally, Enemy, AoE, Cone or Location; anything else is Self. */
  targetType?: string
  referenceEntryId?: string
  mode?: CreationStart
}

type Aim = Pick<TemporaryPower, 'entsAffected' | 'entsAutoHit' | 'target' | 'effectArea' | 'range' | 'radius' | 'arc'>

/**
 * Puts `ents` into both `entsAffected` and `entsAutoHit`, so the two are equal in these aims,
 * while a blank record has `kFoe` and `kNone`. A range, radius or arc that isn't given is 0, and
 * as such replaces the value of the blank record, for example its range of 80.
 */
const aim = (target: string, ents: string, effectArea: string, { range = 0, radius = 0, arc = 0 } = {}): Aim => ({
  entsAffected: ents,
  entsAutoHit: ents,
  target,
  effectArea,
  range,
  radius,
  arc,
})

/** Returns the fields that decide whom a power affects, and from how far. */
export const aimOf = ({ entsAffected, entsAutoHit, target, effectArea, range, radius, arc }: TemporaryPower): Aim => ({
  entsAffected,
  entsAutoHit,
  target,
  effectArea,
  range,
  radius,
  arc,
})

const AT_SELF = aim('kCaster', 'kCaster', 'kCharacter')

/**
 * Keys must match exactly: `enemy` finds nothing and gets the aim at the caster, as `Self` does.
 * `Cone` gives a range of 40, a radius of 40 and an arc of 60. These objects are shared by all
 * records made from them, so copy their fields, as the spread below does.
 */
const AIMS: ReadonlyMap<string, Aim> = new Map([
  ['Ally', aim('kFriend', 'kFriend', 'kCharacter', { range: 30 })],
  ['Enemy', aim('kFoe', 'kFoe', 'kCharacter', { range: 80 })],
  ['AoE', aim('kCaster', 'kFoe', 'kSphere', { radius: 15 })],
  ['Cone', aim('kFoe', 'kFoe', 'kCone', { range: 40, radius: 40, arc: 60 })],
  ['Location', aim('kLocation', 'kCaster', 'kLocation', { range: 80 })],
])

/** Makes the record that the form opens with after the wizard. It sets fewer values than a blank record. */
export const createTemporaryPowerEntity = ({
  displayName,
  internalName = '',
  effectType,
  targetType = '',
  referenceEntryId = '',
  mode = 'scratch',
}: TemporaryPowerRequest): TemporaryPower => ({
  ...newTemporaryPower(internalName),
  displayName,
  displayShortHelp: displayName,
  categoryDisplayName: 'Temporary_Powers',
  effectType: effectType || 'Click',
  modesDisallowed: '',
  attackTypes: '',
  enduranceCost: 0,
  rechargeTime: 0,
  charges: 0,
  boostsAllowed: '',
  animation: '',
  color: '',
  style: '',
  damageType: '',
  damage: 0,
  ...(AIMS.get(targetType) ?? AT_SELF),
  referenceEntryId,
  mode,
  extras: { referenceSeed: seedOf(mode, referenceEntryId) },
})
