/*
 * Reads `Power` blocks into records, either one body or every block in a stretch of text.
 * `readPower` does the work for both: it takes the path from the header or the `Name` line,
 * derives the names from it, and collects texts and numbers by key. Comments must be gone before a
 * span gets here; `parsePowersFile` cuts them itself, while callers of `readPowers` and
 * `parsePowerBlock` have to do so beforehand.
 */
import type { Power } from '#ui/records/power.ts'
import { lastPathSegment } from './categoryKey.ts'
import { stripLineComments } from './defComments.ts'
import { findBlocks } from './defBlocks.ts'
import { namedHeader } from './defHeaders.ts'
import { DefKeys } from './defKeys.ts'
import { type DefSpan, wholeText } from './defSpan.ts'
import { textOf, toNumberOr } from './defText.ts'
import { displayTexts } from './displayTexts.ts'
import { fieldReader } from './fieldReader.ts'

/** A power as a file gives it: numbers without a line of their own are missing. */
export type ParsedPower = Partial<Power> &
  Pick<Power, 'name' | 'displayName' | 'unlockLevel' | 'level' | 'attribMods' | 'extras'> & {
    /**
     * The same as `name`: the last segment of the path.
     */
    internalName: string
    /**
     * The dotted path, such as `Blaster_Ranged.Fire_Blast.Flares`.
     */
    powerPath: string
    /**
     * Starts out equal to `powerPath`.
     */
    referencePath: string
  }

/**
 * Made once and shared by every call. A key that is asked for through `text` or `number` in
 * `readPower` belongs in this list; those asked for through `own` and `ownNumber` come from
 * `fields` and don't.
 */
const KEYS = new DefKeys([
  'Name',
  'DisplayName',
  'DisplayShortHelp',
  'ShortHelp',
  'DisplayHelp',
  'Description',
  'Available',
  'Level',
  'Type',
  'EffectType',
  'PowerType',
  'Range',
  'RechargeTime',
  'Recharge',
  'EnduranceCost',
  'EndCost',
  'Accuracy',
  'DamageBuff',
  'Damage',
  'Effect',
  'AttackType',
  'AnimationFile',
  'FXColor',
  'FXStyle',
  'Icon',
  'IconName',
])

/** Reads the body of a `Power` block. Without a path its `Name` line names it. */
export function readPower(body: DefSpan, path: string): ParsedPower {
  const { text, number, fields, attribMods } = fieldReader(body, KEYS)
  // A path of nothing but spaces counts as none.
  const powerPath = path.trim() || text('Name')
  const name = lastPathSegment(powerPath)
  // `Available` goes before `Level`, and without a usable number in either the power unlocks at 0.
  const level = number('Available', 'Level') ?? 0
  const own = (key: string) => textOf(fields[key])
  // Undefined instead of 0 for a missing line, so that a caller can tell it from a written `Radius
  // 0`.
  const ownNumber = (key: string) => toNumberOr(fields[key], undefined)
  // The name shown falls back in steps, from `DisplayName` to `Name` to the last segment of the
  // path, so it is empty just when the path is empty as well.
  const raw = {
    name: text('DisplayName', 'Name') || name,
    shortHelp: text('DisplayShortHelp', 'ShortHelp'),
    help: text('DisplayHelp', 'Description'),
  }
  // Where two keys are given, the first one with a value wins: `RechargeTime` before `Recharge`,
  // `DamageBuff` before `Damage`. The fields after `displayTexts` would replace one of the same
  // name from it, so moving the spread can change the result. `fields` is also kept whole in
  // `extras`, including the lines that were already used above.
  return {
    name,
    internalName: name,
    powerPath,
    referencePath: powerPath,
    ...displayTexts(raw, name, powerPath),
    description: text('Description', 'ShortHelp'),
    unlockLevel: level,
    level,
    effectType: text('Type', 'EffectType', 'PowerType'),
    modesDisallowed: own('ModesDisallowed'),
    target: own('Target'),
    attackTypes: own('AttackTypes'),
    entsAffected: own('EntsAffected'),
    entsAutoHit: own('EntsAutoHit'),
    effectArea: own('EffectArea'),
    boostsAllowed: own('BoostsAllowed'),
    visualFX: own('VisualFX'),
    displayVictimHit: own('DisplayVictimHit'),
    powerRedirector: own('PowerRedirector'),
    range: number('Range'),
    rangeSecondary: ownNumber('RangeSecondary'),
    ideaCost: ownNumber('IdeaCost'),
    travelSuppression: ownNumber('TravelSuppression'),
    interruptTime: ownNumber('InterruptTime'),
    timeToActivate: ownNumber('TimeToActivate'),
    activatePeriod: ownNumber('ActivatePeriod'),
    radius: ownNumber('Radius'),
    arc: ownNumber('Arc'),
    rechargeTime: number('RechargeTime', 'Recharge'),
    enduranceCost: number('EnduranceCost', 'EndCost'),
    accuracy: number('Accuracy'),
    damage: text('DamageBuff', 'Damage'),
    effects: text('Effect'),
    animation: text('AttackType', 'AnimationFile'),
    color: text('FXColor'),
    style: text('FXStyle'),
    icon: text('Icon'),
    iconName: text('IconName', 'Icon'),
    attribMods,
    extras: { unknownTopLevelFields: fields },
  }
}

/** Reads the body of a `Power` block, its comments already cut. */
export const parsePowerBlock = (body: string, path = ''): ParsedPower => readPower(wholeText(body), path)

/**
 * Built once, since the header it looks for is the same for every span.
 */
const POWER = namedHeader('Power')

/** The powers written out in a stretch of text, in its order. */
export const readPowers = (span: DefSpan): ParsedPower[] =>
  findBlocks(span, POWER).map(({ name, body }) => readPower(body, name))

/** Every power of a `.powers` file. */
export const parsePowersFile = (text: string): ParsedPower[] => readPowers(wholeText(stripLineComments(text)))
