import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { ENTITY_TARGETS, POWER_TYPES } from '#ui/records/powersets/powerEnumerations.ts'
import type { TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { type BlockRow, pathWhenSet, whenPositive, whenSet, writeRows } from '../text/blockRows.ts'
import { quoteDefString, splitCommaList } from '../text/defText.ts'
import { otherFields, writeOtherLines } from '../text/otherLines.ts'
import { mapTargetType } from '../text/targetType.ts'
import { writeAttribMod } from '../text/writeAttribMod.ts'

type Power = Loose<TemporaryPower>

/** A record made from a file is named by the whole path. */
export const temporaryPowerName = ({ name }: Power): string =>
  sanitizeIdentifier(textOf(name).replace(/^\w+\.\w+\.(?=\w+$)/, ''))

const otherLinesOf = ({ extras }: Power): readonly string[] => listOf(extras?.otherLines)

const TYPES: ReadonlyMap<string, string> = new Map([
  ['Passive', 'kAuto'],
  ['Auto', 'kAuto'],
])

/** Types are offered without their `k`, but records made from a file hold it. */
function powerType(effectType: unknown): string {
  const type = textOf(effectType).trim()
  return TYPES.get(type) ?? [type, `k${type}`].find(known => POWER_TYPES.includes(known)) ?? 'kClick'
}

const knownTargets = (list: unknown) =>
  whenSet(
    splitCommaList(list)
      .filter(target => ENTITY_TARGETS.includes(target))
      .join(', '),
  )

const NO_PERIOD = '0'

export const USUAL_TEMPORARY_LINES: ReadonlyMap<string, string> = new Map([['ActivatePeriod', NO_PERIOD]])

const numberOr = (value: number | null | undefined, instead: number) => String(toNumberOr(value, instead))

/** This block holds its texts itself; most others hold keys into a string table. */
const POWER_ROWS: readonly BlockRow<Power>[] = [
  ['Name', power => quoteDefString(temporaryPowerName(power))],
  ['DisplayName', power => quoteDefString(power.displayName)],
  ['ModesDisallowed', power => whenSet(power.modesDisallowed)],
  ['Type', power => powerType(power.effectType)],
  ['Accuracy', power => numberOr(power.accuracy, 1)],
  ['AttackTypes', power => whenSet(power.attackTypes)],
  ['EntsAffected', power => knownTargets(power.entsAffected)],
  ['EntsAutoHit', power => knownTargets(power.entsAutoHit)],
  ['Target', power => whenSet(mapTargetType(power.target, ''))],
  ['Range', power => whenPositive(power.range)],
  ['EnduranceCost', power => whenPositive(power.enduranceCost)],
  ['IdeaCost', power => numberOr(power.ideaCost, 0)],
  ['TravelSuppression', power => numberOr(power.travelSuppression, 0)],
  ['InterruptTime', power => numberOr(power.interruptTime, 0)],
  ['TimeToActivate', power => numberOr(power.timeToActivate, 1)],
  ['RechargeTime', power => whenPositive(power.rechargeTime)],
  ['ActivateRequires', power => whenSet(power.activateRequires)],
  ['UsageTime', power => whenPositive(power.usageTime)],
  ['LifeTime', power => whenPositive(power.lifeTime || power.duration)],
  ['StrengthsDisallowed', power => whenSet(power.strengthsDisallowed)],
  ['ActivatePeriod', power => otherFields(otherLinesOf(power)).get('ActivatePeriod') ?? NO_PERIOD],
  ['EffectArea', power => power.effectArea || 'kCharacter'],
  ['Radius', power => numberOr(power.radius, 0)],
  ['Arc', power => numberOr(power.arc, 0)],
  ['NumCharges', power => whenPositive(power.charges)],
  ['// DamageType', power => whenSet(power.damageType)],
  ['// DamageScale', power => whenPositive(power.damage)],
  ['VisualFX', power => pathWhenSet(power.visualFX)],
  ['include', power => whenSet(power.visualFX)],
  ['IconName', power => pathWhenSet(power.icon)],
  ['DisplayShortHelp', power => quoteDefString(power.displayShortHelp || power.displayName)],
  ['DisplayHelp', power => quoteDefString(power.displayHelp || power.description || power.displayName)],
  ['BoostsAllowed', power => whenSet(power.boostsAllowed)],
]

const OWN_KEYS: ReadonlySet<string> = new Set(POWER_ROWS.map(([key]) => key))
const FORM = { keyWidth: 20 }

export function writeTemporaryPowerBlock(path: string, power: Power): string {
  const lines = [
    writeRows(POWER_ROWS, power, FORM),
    writeOtherLines(otherLinesOf(power), OWN_KEYS, FORM),
    ...listOf(power.attribMods).map(writeAttribMod),
  ]
  return `Power ${path}\n{\n${lines.join('')}}\n`
}
