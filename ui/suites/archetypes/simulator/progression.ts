import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { baseOf } from '../builder/chooseBase.ts'
import { hitPointsOf } from '../view/baseStats.ts'

/** The values of a character at one level. */
export interface ProgressionPoint {
  level: number
  hp: number
  damage: number
  defense: number
  powerSlots: number
}

/**
 * The hit points at the first and the last level, from the tables of the class or, without tables, from its own two
 * fields.
 */
export function hitPointEnds(
  archetype: ArchetypeRecord,
): readonly [first: number | undefined, last: number | undefined] {
  const base = baseOf(archetype)
  const curve = base ? hitPointsOf(base, archetype.statOverrides).curve : []
  return [curve[0] ?? (archetype.hitPoints || undefined), curve.at(-1) ?? (archetype.maxHitPoints || undefined)]
}

const toCents = (value: number) => Math.round(value * 100) / 100

/**
 * Estimates a character's values at each level with simple formulas. They give an impression of the class; the game
 * calculates differently.
 */
export function buildProgression(archetype: ArchetypeRecord): ProgressionPoint[] {
  const [first = 100, last = 500] = hitPointEnds(archetype)
  const damageScale = archetype.damageScale || 1
  const defenseScale = archetype.defenseScale || 1
  return Array.from({ length: LEVEL_COUNT }, (_, index) => {
    const level = index + 1
    return {
      level,
      hp: Math.round(first + ((last - first) * level) / LEVEL_COUNT),
      damage: toCents(50 * damageScale * (level / LEVEL_COUNT)),
      defense: toCents(20 * defenseScale * (level / LEVEL_COUNT)),
      powerSlots: Math.min(1 + Math.floor((level - 1) / 2), 7),
    }
  })
}

export interface UnlockedPower {
  power: Power
  powersetType: 'Primary' | 'Secondary'
}

/** The level at which the secondary powerset opens. */
const SECONDARY_LEVEL = 8

/** Returns the powers of the powersets that are open at a level. Only the first linked set of each kind counts. */
function listOpenSets(archetype: ArchetypeRecord, powersets: readonly Powerset[], level: number): UnlockedPower[] {
  const powersOf = ([name]: readonly string[], powersetType: UnlockedPower['powersetType']) => {
    const set = powersets.find(set => name !== undefined && (set.name === name || set.displayName === name))
    return (set?.powers ?? []).map(power => ({ power, powersetType }))
  }
  return [
    ...powersOf(archetype.primaryPowersets, 'Primary'),
    ...(level >= SECONDARY_LEVEL ? powersOf(archetype.secondaryPowersets, 'Secondary') : []),
  ]
}

/** Returns the powers that a character can have picked at a level, and apart from them the powers without a level. */
export function listUnlockedPowers(archetype: ArchetypeRecord, powersets: readonly Powerset[], level: number) {
  const all = listOpenSets(archetype, powersets, level)
  return {
    unlocked: all
      .filter(({ power }) => power.level && power.level <= level)
      .toSorted((one, other) => one.power.level - other.power.level),
    withoutLevel: all.filter(({ power }) => !power.level),
  }
}
