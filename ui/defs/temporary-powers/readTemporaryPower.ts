import type { TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { blockFields, unescapeText } from '../text/blockFields.ts'
import { stripLineComments } from '../text/defComments.ts'
import { findPowerBlock } from '../text/findNamedBlock.ts'
import { unusualLines } from '../text/otherLines.ts'
import { isAttribMod, splitBody } from '../text/splitBody.ts'
import { readModifiers } from '../text/unknownBlocks.ts'
import { USUAL_TEMPORARY_LINES } from './temporaryPowerBlock.ts'

/**
 * Reads the power of that name, or the first one. Where a new power would have a value, a missing line still means
 * nothing: no limit on its uses, no range, no enhancements. The name is the whole path, by which previews place it.
 */
export function parseTemporaryPowerDef(text: string, name?: string | null): TemporaryPower | undefined {
  const block = findPowerBlock(stripLineComments(text), name)
  if (!block) return undefined

  // The effects have keys of the same names, and a duration of theirs would end the whole power.
  const { lines, blocks } = splitBody(block.body)
  const { text: read, number, others } = blockFields(lines)
  const power: TemporaryPower = {
    name: block.name,
    displayName: unescapeText(read('DisplayName')) || block.name,
    description: unescapeText(read('Description', 'ShortHelp')),
    displayShortHelp: unescapeText(read('DisplayShortHelp')),
    displayHelp: unescapeText(read('DisplayHelp')),
    categoryDisplayName: unescapeText(read('CategoryDisplayName')),
    icon: read('Icon', 'IconName'),
    level: number('Level') ?? 1,
    effectType: read('Type', 'EffectType') || 'Click',
    modesDisallowed: read('ModesDisallowed'),
    attackTypes: read('AttackTypes'),
    entsAffected: read('EntsAffected'),
    entsAutoHit: read('EntsAutoHit'),
    target: read('Target'),
    effectArea: read('EffectArea') || 'kCharacter',
    radius: number('Radius') ?? 0,
    arc: number('Arc') ?? 0,
    range: number('Range') ?? 0,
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
    charges: number('NumCharges', 'Charges') ?? 0,
    stats: read('Stats'),
    boostsAllowed: read('BoostsAllowed'),
    visualFX: read('VisualFX', 'include'),
    animation: read('Animation', 'AttackType'),
    color: read('FXColor') || 'Orange',
    style: read('FXStyle') || 'Standard',
    damageType: read('DamageType') || 'Energy',
    damage: number('Damage') ?? 1,
    attribMods: readModifiers(block.body),
  }
  const otherBlocks = blocks.filter(part => !isAttribMod(part))
  const otherLines = [...unusualLines(others('Name'), USUAL_TEMPORARY_LINES), ...otherBlocks]
  return otherLines.length > 0 ? { ...power, extras: { otherLines } } : power
}
