import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { baseOf } from '../builder/chooseBase.ts'
import { hitPointsOf } from '../view/baseStats.ts'

/** A character at one level. */
export interface ProgressionPoint {
  level: number
  hp: number
  damage: number
  defense: number
  powerSlots: number
}

/** The hit points at the first and the last level: of the class's tables, or what a class without any says. */
export function hitPointEnds(
  archetype: ArchetypeRecord,
): readonly [first: number | undefined, last: number | undefined] {
  const base = baseOf(archetype)
  const curve = base ? hitPointsOf(base, archetype.statOverrides).curve : []
  return [curve[0] ?? (archetype.hitPoints || undefined), curve.at(-1) ?? (archetype.maxHitPoints || undefined)]
}

const toCents = (value: number) => Math.round(value * 100) / 100

/** How a character of a class grows, by simple formulas: a picture of the class, not the game's own reckoning. */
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

/** A class finds its secondary powerset open from this level on. */
const SECONDARY_LEVEL = 8

/** The powers of the sets that are open at a level. Only the first set of each kind counts. */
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

/** What a character can have picked at a level, and what has no level to be listed under. */
export function listUnlockedPowers(archetype: ArchetypeRecord, powersets: readonly Powerset[], level: number) {
  const all = listOpenSets(archetype, powersets, level)
  return {
    unlocked: all
      .filter(({ power }) => power.level && power.level <= level)
      .toSorted((one, other) => one.power.level - other.power.level),
    withoutLevel: all.filter(({ power }) => !power.level),
  }
}
