import { asTyped, followedTexts } from '../displayTexts.ts'
import { toPowersetInternalName } from '../identifier.ts'
import { textOf } from '../looseValue.ts'
import { nextCopyName } from '../nextCopyName.ts'
import { acceptedName } from '../recordNames.ts'
import { newPower, type Power } from './power.ts'
import type { Powerset } from './powerset.ts'

/** Returns a new power for the user to fill in. */
export const createDefaultPower = (number = 1): Power => {
  const name = `NewPower${number}`
  const displayName = `New Power ${number}`
  return {
    ...newPower(name),
    internalName: name,
    powerPath: name,
    referencePath: name,
    displayName,
    displayNameRaw: displayName,
    unlockLevel: 1,
    rechargeTime: 4,
    enduranceCost: 5.2,
    damage: '',
    animation: '',
    color: '',
    style: '',
    icon: '',
  }
}

/** Returns a new power with a number that no other power has. */
export function addedPower(powers: readonly Power[]): Power {
  let number = powers.length + 1
  while (powers.some(({ name }) => name === `NewPower${number}`)) number++
  return createDefaultPower(number)
}

/** Returns a copy of a power with a free name and texts of its own. */
export function copiedPower(power: Power, powers: readonly Power[]): Power {
  const taken = powers.map(other => other.name)
  const name = nextCopyName(acceptedName('Powerset', power.name), taken)
  const displayName = `${power.displayName || power.name} (Copy)`
  const copy = {
    ...power,
    name,
    internalName: name,
    powerPath: name,
    referencePath: name,
    displayName,
    ...asTyped('displayName', displayName),
    _isClonedOrRenamed: true,
  }
  return { ...copy, ...followedTexts(copy, power) }
}

/**
 * Returns the internal name that follows a change of the display name. Once stored, a power has a path, by which
 * servers know it: then only the user changes its name.
 */
export function followedName(now: Power, before: Power): Partial<Power> {
  const isPlaced = textOf(now.powerPath).includes('.')
  const isOwn = before.name !== before.powerPath && before.name !== toPowersetInternalName(before.displayName)
  if (isPlaced || isOwn) return {}
  const name = toPowersetInternalName(now.displayName)
  return { name, internalName: name }
}

/** Sets the paths of a powerset and its powers, by which servers know them. */
export function placePowers(powerset: Powerset): Powerset {
  if (!powerset.categoryKey) return powerset
  const powersetPath = `${powerset.categoryKey}.${powerset.name}`
  return {
    ...powerset,
    powersetPath,
    namingContext: { ...powerset.namingContext, sourcePath: powersetPath },
    powers: powerset.powers.map(power => {
      const powerPath = `${powersetPath}.${power.name}`
      return { ...power, powerPath, referencePath: powerPath }
    }),
  }
}
