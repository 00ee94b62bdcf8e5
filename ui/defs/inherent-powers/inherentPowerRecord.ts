import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import type { InherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import {
  INHERENT_SET_PATH,
  normalizeMechanicPower,
  POWER_FIELD_ORDER,
  type PowerRecord,
} from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { otherBlocks, otherFields } from '../text/otherLines.ts'
import { unquote } from '../text/scanLines.ts'
import { mapTargetType } from '../text/targetType.ts'

const TYPES: ReadonlyMap<string, string> = new Map([
  ['Passive', 'kAuto'],
  ['Auto', 'kAuto'],
  ['Toggle', 'kToggle'],
  ['Click', 'kClick'],
])

/** Unlike a temporary power's, an enumerator stands as it is, known or not. */
const powerType = (effectType: string) => TYPES.get(effectType) ?? (effectType.startsWith('k') ? effectType : 'kAuto')

const AREAS: ReadonlyMap<string, string> = new Map([
  ['Cone', 'kCone'],
  ['AoE', 'kSphere'],
])

/** What a power has unless the file that it came from says otherwise. */
export const USUAL_INHERENT_LINES: ReadonlyMap<string, string> = new Map([
  ['Accuracy', '1'],
  ['IdeaCost', '0'],
  ['InterruptTime', '0'],
  ['TimeToActivate', '0'],
  ['Arc', '0'],
  ['TimeToConfirm', '0'],
  ['ShowInManage', 'kFalse'],
  ['MaxBoosts', '0'],
])

/** The power as a chain of one, so that it is written like the powers of a mechanic. */
export function inherentPowerRecord(power: Loose<InherentPower>): PowerRecord {
  const name = sanitizeIdentifier(power.name)
  const type = powerType(textOf(power.effectType || power.powerType).trim())
  const otherLines = listOf(power.extras?.otherLines)
  const others = otherFields(otherLines)
  const area = AREAS.get(textOf(power.targetType).trim()) ?? others.get('EffectArea')
  const known = POWER_FIELD_ORDER.filter(([key]) => others.has(key))
  return normalizeMechanicPower({
    showInManage: 'kFalse',
    maxBoosts: 0,
    // Two lines name the visual effect. The first one counts.
    ...Object.fromEntries(known.toReversed().map(([key, field]) => [field, unquote(others.get(key) ?? '')])),
    path: `${INHERENT_SET_PATH}.${name}`,
    name,
    buyRequires: power.buyRequires || null,
    activateRequires: power.activateRequires || null,
    type,
    entsAffected: power.entsAffected || 'kCaster',
    entsAutoHit: power.entsAutoHit || 'kCaster',
    target: power.target || mapTargetType(power.targetType, 'kCaster'),
    range: toNumberOr(power.range, 0),
    enduranceCost: toNumberOr(power.enduranceCost, 0),
    rechargeTime: toNumberOr(power.rechargeTime, 0),
    activatePeriod: toNumberOr(power.activatePeriod, type === 'kAuto' ? 100 : 0),
    effectArea: area ?? 'kCharacter',
    radius: area ? toNumberOr(power.radius, 0) : 0,
    maxTargetsHit: (area && toNumberOr(power.maxTargets, 0)) || null,
    iconName: power.icon || null,
    attribMods: power.attribMods,
    extraFields: {
      ...Object.fromEntries(others),
      StrengthsDisallowed: power.strengthsDisallowed,
      ModesDisallowed: power.modesDisallowed,
    },
    unknownBlocks: otherBlocks(otherLines),
  })
}
