import { copyAttribMod } from '../attribMod.ts'
import { sanitizeIdentifier } from '../identifier.ts'
import { type IncarnatePower, newIncarnatePower } from './incarnatePower.ts'
import { buildIncarnatePowerPath } from './incarnatePath.ts'
import { INCARNATE_POWER_PRESETS, type IncarnatePowerPreset } from './incarnatePowerPresets.ts'

/** While its path follows, a new power moves with its slot and name. A stored one stays where others look for it. */
export const withFollowingPath = (power: IncarnatePower): IncarnatePower =>
  power.pathFollows && power.slotKey.trim() && !('id' in power)
    ? { ...power, powerPath: buildIncarnatePowerPath(power.slotKey, power.displayName) }
    : power

/** What a power begins as when somebody has said before what it is to be. From then on its path stays. */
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

/** Lays a preset over a power. What the power is called, and where it stands, stays as far as it has been said. */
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

/** The power from its beginning again, in the slot that it is in. */
export const startBlankIncarnatePower = ({ slotKey }: IncarnatePower): IncarnatePower =>
  withFollowingPath({ ...newIncarnatePower(), slotKey, pathFollows: true })
