/*
 * Turns the text of a definition into one temporary power record. The block is found first, then
 * split into its own lines and its inner blocks, which are read separately: lines fill the fields
 * and `AttribMod` blocks become the modifiers. What neither covers is kept as text in
 * `extras.otherLines`, from which the block writer puts it back.
 */
import type { TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { blockFields, unescapeText } from '../text/blockFields.ts'
import { stripLineComments } from '../text/defComments.ts'
import { findPowerBlock } from '../text/findNamedBlock.ts'
import { unusualLines } from '../text/otherLines.ts'
import { isAttribMod, splitBody } from '../text/splitBody.ts'
import { readModifiers } from '../text/unknownBlocks.ts'
import { USUAL_TEMPORARY_LINES } from './temporaryPowerBlock.ts'

/**
 * Reads the power of that name, or the first one. Fields without a line are empty, even if a new power has a default.
 * The record's name is the whole path, which previews need.
 */
export function parseTemporaryPowerDef(text: string, name?: string | null): TemporaryPower | undefined {
  // Comments go before the search, so a keyword or brace inside one cannot be taken for part of a
  // block.
  const block = findPowerBlock(stripLineComments(text), name)
  if (!block) return undefined

  // The power's own lines only, because its effects have the same keys, such as `Duration`.
  const { lines, blocks } = splitBody(block.body)
  // Both getters accept several keys for one field, such as `Icon` and `IconName`. `others` is
  // used last, for the lines left over.
  const { text: read, number, others } = blockFields(lines)
  // Null marks a number without a usable line, and the writer leaves such a line out. `??` keeps a
  // written 0, where `||` would lose it: `NumCharges 0` gives 0 charges. `Level` is the exception
  // and falls back to 1.
  const power: TemporaryPower = {
    name: block.name,
    displayName: unescapeText(read('DisplayName')) || block.name,
    description: unescapeText(read('Description', 'ShortHelp')),
    displayShortHelp: unescapeText(read('DisplayShortHelp')),
    displayHelp: unescapeText(read('DisplayHelp')),
    categoryDisplayName: unescapeText(read('CategoryDisplayName')),
    icon: read('Icon', 'IconName'),
    level: number('Level') ?? 1,
    effectType: read('Type', 'EffectType'),
    modesDisallowed: read('ModesDisallowed'),
    attackTypes: read('AttackTypes'),
    entsAffected: read('EntsAffected'),
    entsAutoHit: read('EntsAutoHit'),
    target: read('Target'),
    effectArea: read('EffectArea'),
    radius: number('Radius') ?? null,
    arc: number('Arc') ?? null,
    range: number('Range') ?? null,
    enduranceCost: number('EnduranceCost', 'EndCost') ?? null,
    ideaCost: number('IdeaCost') ?? null,
    travelSuppression: number('TravelSuppression') ?? null,
    interruptTime: number('InterruptTime') ?? null,
    timeToActivate: number('TimeToActivate') ?? null,
    rechargeTime: number('RechargeTime', 'Recharge') ?? null,
    activateRequires: read('ActivateRequires'),
    usageTime: number('UsageTime') ?? null,
    lifeTime: number('LifeTime') ?? null,
    strengthsDisallowed: read('StrengthsDisallowed'),
    accuracy: number('Accuracy') ?? null,
    duration: number('Duration') ?? null,
    charges: number('NumCharges', 'Charges') ?? null,
    stats: read('Stats'),
    boostsAllowed: read('BoostsAllowed'),
    visualFX: read('VisualFX', 'include'),
    animation: read('Animation', 'AttackType'),
    color: read('FXColor'),
    style: read('FXStyle'),
    damageType: read('DamageType'),
    damage: number('Damage') ?? null,
    attribMods: readModifiers(block.body),
  }
  // The modifiers were read from the whole body above. Keeping their blocks here too would write
  // them twice.
  const otherBlocks = blocks.filter(part => !isAttribMod(part))
  // `Name` is passed because the record takes its name from the block header.
  // `USUAL_TEMPORARY_LINES` is compared against, so that a line with the usual value need not be
  // carried.
  const otherLines = [...unusualLines(others('Name'), USUAL_TEMPORARY_LINES), ...otherBlocks]
  // With nothing left over the record has no `extras` at all, not an empty list.
  return otherLines.length > 0 ? { ...power, extras: { otherLines } } : power
}
