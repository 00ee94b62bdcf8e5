/*
 * Writes one temporary power as a `Power` block. A table pairs each key with a function that gives
 * its text, or undefined for no line, and the order of the table is the order of the lines. After
 * it come the lines carried from an import, then the modifiers. Whether the power is imported
 * matters throughout: a new one receives usual values, while an imported one mostly keeps to what
 * it holds.
 */
import { isImported } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { ENTITY_TARGETS, POWER_TYPES } from '#ui/records/powersets/powerEnumerations.ts'
import type { TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { firstText } from '../messages/ownText.ts'
import { type BlockRow, pathWhenSet, whenPositive, whenSet, writeRows } from '../text/blockRows.ts'
import { quoteDefString, splitCommaList } from '../text/defText.ts'
import { otherFields, writeOtherLines } from '../text/otherLines.ts'
import { mapTargetType } from '../text/targetType.ts'
import { writeAttribMod } from '../text/writeAttribMod.ts'

type Power = Loose<TemporaryPower>

/** The name without the path that it has in an imported record. */
export const temporaryPowerName = (power: Power): string =>
  nameInFiles({ ...power, name: textOf(power.name).replace(/^\w+\.\w+\.(?=[\w'-]+$)/, '') })

/**
 * The lines that `parseTemporaryPowerDef` could not place in a field, as whole strings.
 */
const otherLinesOf = ({ extras }: Power): readonly string[] => listOf(extras?.otherLines)

/**
 * These are looked up before a `k` is put in front, so `Passive` becomes `kAuto` and is never
 * tried as `kPassive`.
 */
const TYPES: ReadonlyMap<string, string> = new Map([
  ['Passive', 'kAuto'],
  ['Auto', 'kAuto'],
])

/** The form offers types without their `k`, but imported records have it. */
function powerType(effectType: unknown): string | undefined {
  const type = textOf(effectType).trim()
  // `Click` is tried as it stands and then as `kClick`, and the first one in `POWER_TYPES` is
  // taken. An unknown or empty type gives undefined, so the `Type` row writes `kClick` for a new
  // power and no line for an imported one.
  return TYPES.get(type) ?? [type, `k${type}`].find(known => POWER_TYPES.includes(known))
}

/** An imported power keeps all its targets, because its server may have more of them than the game. */
const targets = (power: Power, list: string | null | undefined) =>
  isImported(power)
    ? whenSet(list)
    : whenSet(
        splitCommaList(list)
          .filter(target => ENTITY_TARGETS.includes(target))
          .join(', '),
      )

const NO_PERIOD = '0'

/**
 * The reader uses this map as well, so the value it treats as usual is the same one that a new
 * power is given.
 */
export const USUAL_TEMPORARY_LINES: ReadonlyMap<string, string> = new Map([['ActivatePeriod', NO_PERIOD]])

/**
 * An imported power gets undefined, so a line that its definition did not have is not added to it.
 */
const usually = (power: Power, value: string) => (isImported(power) ? undefined : value)

/** An emptied number has no line. A missing one has the usual value, or no line if there is none. */
function amount(power: Power, value: number | null | undefined, usual?: number): string | undefined {
  // This has to come first: further down, null would be replaced by the usual value, and a number
  // the user emptied would return.
  if (value === null) return undefined
  // Without a usual value, a new power gets a line for a positive number. An imported one goes on
  // to the next line, where a 0 is still written as `0`.
  if (usual === undefined && !isImported(power)) return whenPositive(value)
  // A missing accuracy becomes `1` here. The reader stores null for absent numbers, so those have
  // already left above. `?.` keeps undefined from turning into text.
  return toNumberOr(value, usual)?.toString()
}

/** The help of a new power is its name until the user writes a text. */
const helpText = (power: Power, text: string | null | undefined) =>
  text || !isImported(power) ? quoteDefString(text || power.displayName) : undefined

/** This block has the texts themselves. Most other kinds have message keys instead. */
const POWER_ROWS: readonly BlockRow<Power>[] = [
  ['Name', power => quoteDefString(temporaryPowerName(power))],
  ['DisplayName', power => quoteDefString(power.displayName)],
  ['ModesDisallowed', power => whenSet(power.modesDisallowed)],
  ['Type', power => powerType(power.effectType) ?? usually(power, 'kClick')],
  ['Accuracy', power => amount(power, power.accuracy, 1)],
  ['AttackTypes', power => whenSet(power.attackTypes)],
  ['EntsAffected', power => targets(power, power.entsAffected)],
  ['EntsAutoHit', power => targets(power, power.entsAutoHit)],
  ['Target', power => whenSet(mapTargetType(power.target, ''))],
  ['Range', power => amount(power, power.range)],
  ['EnduranceCost', power => amount(power, power.enduranceCost)],
  ['IdeaCost', power => amount(power, power.ideaCost, 0)],
  ['TravelSuppression', power => amount(power, power.travelSuppression, 0)],
  ['InterruptTime', power => amount(power, power.interruptTime, 0)],
  ['TimeToActivate', power => amount(power, power.timeToActivate, 1)],
  ['RechargeTime', power => amount(power, power.rechargeTime)],
  ['ActivateRequires', power => whenSet(power.activateRequires)],
  ['UsageTime', power => amount(power, power.usageTime)],
  ['LifeTime', power => amount(power, power.lifeTime || power.duration)],
  ['StrengthsDisallowed', power => whenSet(power.strengthsDisallowed)],
  ['ActivatePeriod', power => otherFields(otherLinesOf(power)).get('ActivatePeriod') ?? usually(power, NO_PERIOD)],
  ['EffectArea', power => whenSet(power.effectArea) ?? usually(power, 'kCharacter')],
  ['Radius', power => amount(power, power.radius, 0)],
  ['Arc', power => amount(power, power.arc, 0)],
  ['NumCharges', power => amount(power, power.charges)],
  ['// DamageType', power => whenSet(power.damageType)],
  ['// DamageScale', power => whenPositive(power.damage)],
  ['VisualFX', power => pathWhenSet(power.visualFX)],
  ['include', power => whenSet(power.visualFX)],
  ['IconName', power => pathWhenSet(power.icon)],
  ['DisplayShortHelp', power => helpText(power, power.displayShortHelp)],
  ['DisplayHelp', power => helpText(power, firstText(power.displayHelp, power.description) ?? power.displayHelp)],
  ['BoostsAllowed', power => whenSet(power.boostsAllowed)],
]

/**
 * Taken from the table itself, so a new row is covered at once. Carried lines with these keys are
 * not written again: the `ActivatePeriod` row already looks up the carried value, and a second
 * line would double it.
 */
const OWN_KEYS: ReadonlySet<string> = new Set(POWER_ROWS.map(([key]) => key))
/**
 * Shared by the rows and the carried lines, so their values stand in one column.
 */
const FORM = { keyWidth: 20 }

/**
 * The header uses the path exactly as given, while the `Name` row works its text out from the
 * record. A caller has to pass a path that fits that name.
 */
export function writeTemporaryPowerBlock(path: string, power: Power): string {
  const lines = [
    writeRows(POWER_ROWS, power, FORM),
    writeOtherLines(otherLinesOf(power), OWN_KEYS, FORM),
    ...listOf(power.attribMods).map(writeAttribMod),
  ]
  // The parts are joined with nothing between them, so each must end with its own line break.
  // Otherwise the next part, or the closing brace, would land on the same line.
  return `Power ${path}\n{\n${lines.join('')}}\n`
}
