import { isImported } from '#ui/records/importedText.ts'
import type { InherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import {
  INHERENT_SET_PATH,
  normalizeMechanicPower,
  POWER_FIELD_ORDER,
  type PowerRecord,
} from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { otherBlocks, otherFields } from '../text/otherLines.ts'
import { unquote } from '../text/scanLines.ts'
import { mapTargetType } from '../text/targetType.ts'

const TYPES: ReadonlyMap<string, string> = new Map([
  ['Passive', 'kAuto'],
  ['Auto', 'kAuto'],
  ['Toggle', 'kToggle'],
  ['Click', 'kClick'],
])

/** Keeps every value that begins with `k`. Temporary powers only keep those that Tessmark knows. */
const powerType = (effectType: string) => TYPES.get(effectType) ?? (effectType.startsWith('k') ? effectType : 'kAuto')

const AREAS: ReadonlyMap<string, string> = new Map([
  ['Cone', 'kCone'],
  ['AoE', 'kSphere'],
])

/** The lines that inherent powers usually have. An import keeps only those that differ. */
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

/** A new power has default values. An imported one has no line for a field that its file lacks. */
const NEW_DEFAULTS = { showInManage: 'kFalse', maxBoosts: 0 }
const IMPORTED_DEFAULTS = {
  accuracy: null,
  ideaCost: null,
  interruptTime: null,
  timeToActivate: null,
  arc: null,
  timeToConfirm: null,
}

const amount = (value: number | null | undefined, usual: number) => (value === null ? null : toNumberOr(value, usual))

/** The fields that say whom the power reaches, and how far. */
function aimOf(power: Loose<InherentPower>, otherArea: string | undefined) {
  const area = AREAS.get(textOf(power.targetType).trim()) ?? otherArea
  const { entsAffected, entsAutoHit, target, radius, maxTargets } = power
  if (isImported(power)) {
    return { entsAffected, entsAutoHit, target, effectArea: area ?? null, radius, maxTargetsHit: maxTargets }
  }
  return {
    entsAffected: entsAffected || 'kCaster',
    entsAutoHit: entsAutoHit || 'kCaster',
    target: target || mapTargetType(power.targetType, 'kCaster'),
    effectArea: area ?? 'kCharacter',
    radius: area ? amount(radius, 0) : 0,
    maxTargetsHit: (area && toNumberOr(maxTargets, 0)) || null,
  }
}

/** The message keys of an imported power's empty texts, as null, so that they get no lines. */
function emptyMessageKeys({ displayName, displayShortHelp, displayHelp, description }: Loose<InherentPower>) {
  return {
    ...(!displayName && { displayNameKey: null }),
    ...(!displayShortHelp && { displayShortHelpKey: null }),
    ...(!displayHelp && !description && { displayHelpKey: null }),
  }
}

/** Converts the power to a power of a mechanic, so that both are written by the same function. */
export function inherentPowerRecord(power: Loose<InherentPower>): Loose<PowerRecord> {
  const name = nameInFiles(power)
  const imported = isImported(power)
  const type = textOf(power.effectType || power.powerType).trim()
  const otherLines = listOf(power.extras?.otherLines)
  const others = otherFields(otherLines)
  const known = POWER_FIELD_ORDER.filter(([key]) => others.has(key))
  return normalizeMechanicPower({
    ...(imported ? { ...IMPORTED_DEFAULTS, ...emptyMessageKeys(power) } : NEW_DEFAULTS),
    // `VisualFX` and `include` both name the visual effect. The first one counts.
    ...Object.fromEntries(known.toReversed().map(([key, field]) => [field, unquote(others.get(key) ?? '')])),
    path: `${INHERENT_SET_PATH}.${name}`,
    name,
    buyRequires: power.buyRequires || null,
    activateRequires: power.activateRequires || null,
    type: type || !imported ? powerType(type) : null,
    ...aimOf(power, others.get('EffectArea')),
    range: amount(power.range, 0),
    enduranceCost: amount(power.enduranceCost, 0),
    rechargeTime: amount(power.rechargeTime, 0),
    activatePeriod: amount(power.activatePeriod, powerType(type) === 'kAuto' ? 100 : 0),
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
