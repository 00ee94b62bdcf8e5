/*
 * Reads a temporary power into a complete record: unlike an ordinary power, whose missing numbers
 * stay undefined, this one gets a default for each number that the file lacks. The block is found
 * in the text without its comments, and its fields are then read one by one by key.
 */
import type { TemporaryPower } from '#ui/records/temporaryPower.ts'
import { blockFields, unescapeText } from './blockFields.ts'
import { stripLineComments } from './defComments.ts'
import { findPowerBlock } from './findPowerBlock.ts'

/** Reads the power of that name, or the first one. Its name is the whole path. */
export function parseTemporaryPowerDef(text: string, name?: string | null): TemporaryPower | undefined {
  const block = findPowerBlock(stripLineComments(text), name)
  // No block gives no record, rather than one made of defaults alone.
  if (!block) return undefined

  const { text: read, number } = blockFields(block.body)
  // Numbers use `??`, so a written 0 is kept: `Range 0` stays 0, and a missing range becomes 80.
  // Texts use `||`, because a missing one is read as empty; an empty text in the file therefore
  // gets the default too. Where two keys are given the first goes first, as with `NumCharges`
  // before `Charges`. A power without a `DisplayName` shows its whole path.
  return {
    name: block.name,
    displayName: unescapeText(read('DisplayName')) || block.name,
    description: unescapeText(read('Description', 'ShortHelp')),
    displayShortHelp: unescapeText(read('DisplayShortHelp')),
    displayHelp: unescapeText(read('DisplayHelp')),
    categoryDisplayName: unescapeText(read('CategoryDisplayName')),
    icon: read('Icon', 'IconName'),
    level: number('Level') ?? 1,
    effectType: read('Type', 'EffectType') || 'Click',
    modesDisallowed: read('ModesDisallowed') || 'kDisable_Temp, kDisable_All',
    attackTypes: read('AttackTypes') || 'kRanged_Attack',
    entsAffected: read('EntsAffected') || 'kFoe',
    entsAutoHit: read('EntsAutoHit') || 'kNone',
    target: read('Target') || 'kFoe',
    effectArea: read('EffectArea') || 'kCharacter',
    radius: number('Radius') ?? 0,
    arc: number('Arc') ?? 0,
    range: number('Range') ?? 80,
    enduranceCost: number('EnduranceCost', 'EndCost') ?? 0,
    ideaCost: number('IdeaCost') ?? 0,
    travelSuppression: number('TravelSuppression') ?? 0,
    interruptTime: number('InterruptTime') ?? 0,
    timeToActivate: number('TimeToActivate') ?? 1,
    rechargeTime: number('RechargeTime', 'Recharge') ?? 0,
    activateRequires: read('ActivateRequires'),
    usageTime: number('UsageTime') ?? 0,
    lifeTime: number('LifeTime') ?? 0,
    strengthsDisallowed: read('StrengthsDisallowed'),
    accuracy: number('Accuracy') ?? 1,
    duration: number('Duration') ?? 0,
    charges: number('NumCharges', 'Charges') ?? 1,
    stats: read('Stats'),
    boostsAllowed: read('BoostsAllowed') || 'kAccuracy_Boost, kDamage_Boost',
    visualFX: read('VisualFX', 'include'),
    animation: read('Animation', 'AttackType'),
    color: read('FXColor') || 'Orange',
    style: read('FXStyle') || 'Standard',
    damageType: read('DamageType') || 'Energy',
    damage: number('Damage') ?? 1,
  }
}
