import type { AttribModBlock } from '#ui/records/attribMod.ts'
import type { InherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import {
  ATTRIB_MOD_FIELD_ORDER,
  type MechanicAttribMod,
  normalizeMechanicAttribMod,
} from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { collectPStringKeys } from '../messages/messageStore.ts'
import { blockFields, helpForPlayers, nameForPlayers } from '../text/blockFields.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { extractDottedDefBlock } from '../text/defBlocks.ts'
import { stripLineComments } from '../text/defComments.ts'
import { findPowerBlock } from '../text/findNamedBlock.ts'
import { unusualLines } from '../text/otherLines.ts'
import { SUPPRESS_JOINT } from '../text/sortedFields.ts'
import { isAttribMod, splitBody } from '../text/splitBody.ts'
import { readModifiers } from '../text/unknownBlocks.ts'
import { USUAL_INHERENT_LINES } from './inherentPowerRecord.ts'

const MOD_FIELDS: ReadonlyMap<string, string> = new Map(ATTRIB_MOD_FIELD_ORDER)

/** Whether a value is a message key of the game or of a server's owner, and not one that Tessmark has made. */
const isOthersKey = (value: unknown) =>
  isPStringKey(value) || /^P_(?!Inherent_)\w+_(?:ShortHelp|Help|AttackerHit|VictimHit)$/i.test(textOf(value).trim())

/**
 * Converts a modifier to the form that inherent powers store, without the message keys of others: an export would
 * overwrite their texts.
 */
export function toMechanicMod({ fields, extras: { unknownBlocks } }: AttribModBlock): MechanicAttribMod {
  const lines = Object.entries(fields).filter(([, value]) => !isOthersKey(value))
  const known = lines.flatMap(([key, value]) => {
    const field = MOD_FIELDS.get(key)
    return field ? [[field, field === 'suppress' ? textOf(value).split(SUPPRESS_JOINT) : value]] : []
  })
  return normalizeMechanicAttribMod({
    ...Object.fromEntries(ATTRIB_MOD_FIELD_ORDER.map(([, field]) => [field, null])),
    ...Object.fromEntries(known),
    extraFields: Object.fromEntries(lines.filter(([key]) => !MOD_FIELDS.has(key))),
    ...(unknownBlocks && { unknownBlocks }),
  })
}

const TARGET_TYPES: ReadonlyMap<string, string> = new Map([
  ['kSphere', 'AoE'],
  ['kCone', 'Cone'],
  ['kFriend', 'Ally'],
  ['kFoe', 'Enemy'],
  ['kLocation', 'Location'],
])

/** The areas that a target type stands for. Any other area is kept as a line of its own. */
const KNOWN_AREAS = ['', 'kCharacter', 'kSphere', 'kCone']

/** Reads the fields that say what the power does. */
const readBehaviour = ({ text: read, number }: ReturnType<typeof blockFields>) => ({
  powerType: read('Type'),
  targetType: TARGET_TYPES.get(read('EffectArea')) ?? TARGET_TYPES.get(read('Target')) ?? 'Self',
  target: read('Target'),
  entsAffected: read('EntsAffected'),
  entsAutoHit: read('EntsAutoHit'),
  range: number('Range') ?? null,
  rechargeTime: number('RechargeTime') ?? null,
  enduranceCost: number('EnduranceCost') ?? null,
  radius: number('Radius') ?? null,
  // Without this line, there is no limit.
  maxTargets: number('MaxTargetsHit') ?? null,
  activatePeriod: number('ActivatePeriod') ?? null,
  buyRequires: read('BuyRequires'),
  activateRequires: read('ActivateRequires'),
  modesDisallowed: read('ModesDisallowed'),
  strengthsDisallowed: read('StrengthsDisallowed'),
})

/** Whether a line has a stock message key for a help text. An export would overwrite the game's text. */
const namesStockHelp = (line: string) =>
  /^DisplayTarget(?:Short)?Help\s/i.test(line) && collectPStringKeys(line).size > 0

/** Reads the power of that name, or the first one. */
export function parseInherentPowerDef(text: string, name?: string | null): InherentPower | undefined {
  const file = stripLineComments(text)
  const block = findPowerBlock(file, name) ?? extractDottedDefBlock(file, 'Inherent', name)
  if (!block) return undefined

  // The power's own lines only, because its modifiers have the same keys.
  const { lines, blocks } = splitBody(block.body)
  const fields = blockFields(lines)
  const { text: read, number } = fields
  const ownName = lastPathSegment(block.name)
  const power: InherentPower = {
    name: ownName,
    displayName: nameForPlayers(read('DisplayName'), ownName, block.name),
    description: helpForPlayers(read('Description'), read('ShortHelp'), read('DisplayHelp')),
    icon: read('Icon', 'IconName'),
    level: number('Level', 'Available') ?? 1,
    effectType: read('EffectType', 'PowerType'),
    duration: 0,
    associatedWith: read('AssociatedWith', 'Archetype'),
    stats: read('Stats'),
    animation: read('AttackType', 'AnimationFile'),
    color: read('FXColor'),
    style: read('FXStyle'),
    ...readBehaviour(fields),
    attribMods: readModifiers(block.body).map(toMechanicMod),
  }
  const shortHelp = helpForPlayers(read('DisplayShortHelp'))
  const area = read('EffectArea')
  const otherLines = [
    ...unusualLines(fields.others('Name'), USUAL_INHERENT_LINES).filter(line => !namesStockHelp(line)),
    ...(KNOWN_AREAS.includes(area) ? [] : [`EffectArea ${area}`]),
    ...blocks.filter(part => !isAttribMod(part)),
  ]
  return {
    ...power,
    ...(shortHelp && { displayShortHelp: shortHelp }),
    ...(otherLines.length > 0 && { extras: { otherLines } }),
  }
}
