import { displayTexts } from '#ui/records/displayTexts.ts'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import { unescapeText } from '../text/blockFields.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { findBlocks } from '../text/defBlocks.ts'
import { stripLineComments } from '../text/defComments.ts'
import { namedHeader } from '../text/defHeaders.ts'
import { type DefSpan, textOfSpan, wholeText } from '../text/defSpan.ts'
import { FieldReader } from '../text/fieldReader.ts'
import { LineKeys } from '../text/lineKeys.ts'
import { withUnknownBlocks } from '../text/unknownBlocks.ts'

/** A power as read from a file. Numbers that the file lacks are undefined. */
export type ParsedPower = Partial<Power> &
  Pick<Power, 'name' | 'displayName' | 'unlockLevel' | 'level' | 'attribMods' | 'extras'> & {
    internalName: string
    powerPath: string
    referencePath: string
  }

/** Shared by all files, because they have the same keys and `LineKeys` remembers them. */
const KEYS = new LineKeys([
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

/** Reads the body of a `Power` block. If no path is given, the `Name` line has it. */
export function readPower(body: DefSpan, path: string): ParsedPower {
  const read = new FieldReader(body, KEYS)
  const { fields, attribMods, unknownBlocks } = withUnknownBlocks(body, read)
  const powerPath = path.trim() || read.text('Name')
  const name = lastPathSegment(powerPath)
  const level = read.number('Available', 'Level') ?? 0
  const own = (key: string) => textOf(fields[key])
  const ownNumber = (key: string) => toNumberOr(fields[key], undefined)
  const raw = {
    name: unescapeText(read.text('DisplayName', 'Name')) || name,
    shortHelp: unescapeText(read.text('DisplayShortHelp', 'ShortHelp')),
    help: unescapeText(read.text('DisplayHelp', 'Description')),
  }
  return {
    name,
    internalName: name,
    powerPath,
    referencePath: powerPath,
    description: read.text('Description', 'ShortHelp'),
    unlockLevel: level,
    level,
    effectType: own('Type') || read.text('Type', 'EffectType', 'PowerType'),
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
    range: read.number('Range'),
    rangeSecondary: ownNumber('RangeSecondary'),
    ideaCost: ownNumber('IdeaCost'),
    travelSuppression: ownNumber('TravelSuppression'),
    interruptTime: ownNumber('InterruptTime'),
    timeToActivate: ownNumber('TimeToActivate'),
    activatePeriod: ownNumber('ActivatePeriod'),
    radius: ownNumber('Radius'),
    arc: ownNumber('Arc'),
    rechargeTime: read.number('RechargeTime', 'Recharge'),
    enduranceCost: read.number('EnduranceCost', 'EndCost'),
    accuracy: read.number('Accuracy'),
    damage: read.text('DamageBuff', 'Damage'),
    effects: read.text('Effect'),
    animation: read.text('AttackType', 'AnimationFile'),
    color: read.text('FXColor'),
    style: read.text('FXStyle'),
    icon: read.text('Icon'),
    iconName: read.text('IconName', 'Icon'),
    attribMods,
    extras:
      unknownBlocks.length > 0 ? { unknownTopLevelFields: fields, unknownBlocks } : { unknownTopLevelFields: fields },
    ...displayTexts(raw, name, powerPath),
  }
}

/** Reads the body of a `Power` block that has no comments. */
export const parsePowerBlock = (body: string, path = ''): ParsedPower => readPower(wholeText(body), path)

const POWER = namedHeader('Power')

/** Removes the comments of a single body, because removing those of a whole file would copy all of it. */
function withoutComments(body: DefSpan): DefSpan {
  const text = textOfSpan(body)
  return text.includes('//') ? wholeText(stripLineComments(text)) : body
}

/** Reads the `Power` blocks of a text, in text order: all of them, or only those whose path is wanted. */
export function readPowers(span: DefSpan, isWanted: (path: string) => boolean = () => true): ParsedPower[] {
  return findBlocks(span, POWER)
    .filter(({ name }) => isWanted(name))
    .map(({ name, body }) => readPower(withoutComments(body), name))
}

/** Every power of a `.powers` file. */
export const parsePowersFile = (text: string): ParsedPower[] => readPowers(wholeText(text))
