import { copyAttribMod } from '../attribMod.ts'
import { sanitizeIdentifier } from '../identifier.ts'
import { buildIncarnatePowerPath } from './incarnatePath.ts'
import { type IncarnatePower, newIncarnatePower } from './incarnatePower.ts'
import { INCARNATE_POWER_PRESETS, type IncarnatePowerPreset } from './incarnatePowerPresets.ts'

/**
 * Updates the path of a new power from its slot and name, until the user types one. A stored power keeps its path,
 * because others refer to it.
 */
export const withFollowingPath = (power: IncarnatePower): IncarnatePower =>
  power.pathFollows && power.slotKey.trim() && !('id' in power)
    ? { ...power, powerPath: buildIncarnatePowerPath(power.slotKey, power.displayName) }
    : power

/** Makes a new power from the wizard's answers. Its path no longer changes with its name. */
export function buildIncarnateDraft(
  displayName: string,
  slotKey: string,
  tier: string,
  templateKey = '',
): IncarnatePower {
  const preset = INCARNATE_POWER_PRESETS.find(({ key }) => key === templateKey)?.power
  const blank = newIncarnatePower()
  const slot = sanitizeIdentifier(slotKey) || 'Slot'
  return {
    ...blank,
    powerPath: buildIncarnatePowerPath(slot, displayName),
    displayName,
    slotKey: slot,
    tier: Number(tier) || preset?.tier || 1,
    fields: { ...blank.fields, ...preset?.fields },
    attribMods: (preset?.attribMods ?? []).map(copyAttribMod),
  }
}

/** Applies a preset to a power. A name, slot, tier and path that the power has already are kept. */
export function applyIncarnateTemplate(power: IncarnatePower, preset: IncarnatePowerPreset): IncarnatePower {
  const { slotKey, tier, fields, attribMods } = preset.power
  const named = {
    ...power,
    slotKey: power.slotKey || slotKey,
    tier: power.tier || tier,
    displayName: power.displayName || preset.exampleDisplayName,
    fields: { ...power.fields, ...fields },
    attribMods: attribMods.length > 0 ? attribMods.map(copyAttribMod) : power.attribMods,
  }
  if (power.powerPath) return withFollowingPath(named)
  return { ...named, powerPath: buildIncarnatePowerPath(named.slotKey, named.displayName), pathFollows: true }
}

/** Returns an empty power in the same slot. */
export const startBlankIncarnatePower = ({ slotKey }: IncarnatePower): IncarnatePower =>
  withFollowingPath({ ...newIncarnatePower(), slotKey, pathFollows: true })
