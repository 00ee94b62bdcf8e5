/*
 * Reads an inherent power into the record that the form edits. The block is found first, its texts
 * and level are read through `blockFields`, and `readWorkings` adds the rules of the power from
 * its top-level lines together with its modifiers. Each modifier passes through `readMod`, which
 * sorts its lines into known fields and extra ones.
 */
import type { DefFields } from '#ui/records/defValue.ts'
import type { InherentPower } from '#ui/records/inherentPower.ts'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import {
  ATTRIB_MOD_FIELDS,
  type MechanicAttribMod,
  normalizeMechanicAttribMod,
} from '#ui/records/mechanics/mechanicAttribMod.ts'
import { blockFields, helpForPlayers, nameForPlayers } from './blockFields.ts'
import { lastPathSegment } from './categoryKey.ts'
import { extractDottedDefBlock } from './defBlocks.ts'
import { stripLineComments } from './defComments.ts'
import { parseAttribModBlocks, readTopLevelFields } from './defFields.ts'
import { findPowerBlock } from './findPowerBlock.ts'
import { isPStringKey } from './messageKeys.ts'
import { SUPPRESS_JOINT } from './sortedFields.ts'

/**
 * Leads from the key in the file to the name of the field in the record.
 */
const MOD_FIELDS: ReadonlyMap<string, string> = new Map(ATTRIB_MOD_FIELDS)

/** A stock message key is left out: with the power's own texts the game's would be written over. */
function readMod(fields: DefFields): MechanicAttribMod {
  const lines = Object.entries(fields).filter(([, value]) => !isPStringKey(value))
  // Keys without a field yield an empty list here and thereby drop out; they return in
  // `extraFields` below, so an unknown line isn't lost.
  const known = lines.flatMap(([key, value]) => {
    const field = MOD_FIELDS.get(key)
    // The values of `suppress` come joined in one text and are split into a list again.
    return field ? [[field, field === 'suppress' ? textOf(value).split(SUPPRESS_JOINT) : value]] : []
  })
  // The order matters: all known fields start as null and the values that were read go over them,
  // so a field without a line is null and not absent.
  return normalizeMechanicAttribMod({
    ...Object.fromEntries(ATTRIB_MOD_FIELDS.map(([, field]) => [field, null])),
    ...Object.fromEntries(known),
    extraFields: Object.fromEntries(lines.filter(([key]) => !MOD_FIELDS.has(key))),
  })
}

const TARGET_TYPES: ReadonlyMap<string, string> = new Map([
  ['kSphere', 'AoE'],
  ['kCone', 'Cone'],
  ['kFriend', 'Ally'],
  ['kFoe', 'Enemy'],
  ['kLocation', 'Location'],
])

/** What the power does, from its own lines only: those of its modifiers have the same keys. */
function readWorkings(body: string) {
  const fields = readTopLevelFields(body)
  const own = (key: string) => textOf(fields[key])
  const number = (key: string) => toNumberOr(fields[key], 0)
  // The area is asked before the target: `kSphere` with `kFoe` gives `AoE`. An area that isn't in
  // the map leaves it to the target, so `kCharacter` with `kFoe` gives `Enemy`, and if neither is
  // in the map the result is `Self`.
  const targetType = TARGET_TYPES.get(own('EffectArea')) ?? TARGET_TYPES.get(own('Target')) ?? 'Self'
  // A missing number becomes 0, except for `maxTargets`, which becomes 1.
  return {
    powerType: own('Type'),
    targetType,
    target: own('Target'),
    entsAffected: own('EntsAffected'),
    entsAutoHit: own('EntsAutoHit'),
    range: number('Range'),
    rechargeTime: number('RechargeTime'),
    enduranceCost: number('EnduranceCost'),
    radius: number('Radius'),
    maxTargets: toNumberOr(fields.MaxTargetsHit, 1),
    activatePeriod: number('ActivatePeriod'),
    buyRequires: own('BuyRequires'),
    activateRequires: own('ActivateRequires'),
    modesDisallowed: own('ModesDisallowed'),
    strengthsDisallowed: own('StrengthsDisallowed'),
    attribMods: parseAttribModBlocks(body).map(mod => readMod(mod.fields)),
  }
}

/** Reads the power of that name, or the first one. */
export function parseInherentPowerDef(text: string, name?: string | null): InherentPower | undefined {
  const file = stripLineComments(text)
  // An `Inherent` block is looked for just when no `Power` block fits, so the latter wins if the
  // text has both.
  const block = findPowerBlock(file, name) ?? extractDottedDefBlock(file, 'Inherent', name)
  if (!block) return undefined

  const { text: read, number } = blockFields(block.body)
  const ownName = lastPathSegment(block.name)
  // The level falls back to 1, and `Level` is asked before `Available`. `duration` is fixed at 0
  // and not read from the text. The workings share no key with the fields above them, so spreading
  // them last replaces nothing.
  return {
    name: ownName,
    displayName: nameForPlayers(read('DisplayName'), ownName, block.name),
    description: helpForPlayers(read('Description'), read('ShortHelp')),
    icon: read('Icon', 'IconName'),
    level: number('Level', 'Available') ?? 1,
    effectType: read('EffectType', 'PowerType'),
    duration: 0,
    associatedWith: read('AssociatedWith', 'Archetype'),
    stats: read('Stats'),
    animation: read('AttackType', 'AnimationFile'),
    color: read('FXColor'),
    style: read('FXStyle'),
    ...readWorkings(block.body),
  }
}
