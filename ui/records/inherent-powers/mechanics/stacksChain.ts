/*
 * Builds a mechanic that counts in copies of a temporary power: three owned copies are three
 * stacks. The injected effect grants a copy while fewer than the cap are owned, and the status
 * power reads the number through ownPowerNum to show it and to speed up recharge. These parts meet
 * only in the counter's path, so each must get it from counterPowerPath.
 */
import { TEMPORARY_POWERS_SET } from '../../temporary-powers/temporaryPower.ts'
import type { InjectionSpec } from '../inherentMechanic.ts'
import { type ChainSource, chainPower } from './chainPower.ts'
import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'
import { CAST_THROUGH_FLAGS } from './mechanicFlags.ts'
import { parameterReader } from './mechanicParameters.ts'
import { STACKS_PARAMETERS } from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'

const readerOf = (mechanic: ChainSource) => parameterReader(mechanic, STACKS_PARAMETERS)
type Reader = ReturnType<typeof readerOf>

/**
 * Rounds to a whole number of at least 1: 2.5 becomes 3, and 0.4 becomes 0 and then 1. The
 * counter, the display and the injection all use this value, so they agree on when the stacks are
 * full.
 */
const stackCap = (mechanic: ChainSource) => Math.max(1, Math.round(readerOf(mechanic).number('stackCap')))

/** The name of the temporary power whose copies are the stacks. */
export const counterNameOf = (mechanic: ChainSource): string =>
  readerOf(mechanic).text('counterName').trim() ||
  `${mechanic.powerGate.split('.')[1]?.replace(/\W+/g, '_') || 'Custom_Set'}_${mechanic.name}`

/**
 * Without a counterName, a powerGate of "Melee.Super Strength" and the name Fury give a counter
 * called Super_Strength_Fury. A gate without a dot gives Custom_Set_Fury.
 */
export const counterPowerPath = (mechanic: ChainSource): string => `${TEMPORARY_POWERS_SET}.${counterNameOf(mechanic)}`

/** Effects that show the number of stacks in the power's status. The message texts rely on their order. */
function stackDisplayMods({ name }: ChainSource, counter: string, cap: number): MechanicAttribMod[] {
  // Stacks count from 1, and each effect asks for its exact number. With a cap of 3 and two copies
  // owned, only the second effect applies; with none owned, no effect does.
  return Array.from({ length: cap }, (_, index) => index + 1).map(stack =>
    createAttribModRecord({
      aspect: 'kAbs',
      attrib: 'kDesignerStatus',
      scale: -1,
      duration: 1,
      displayVictimHitKey: `P_Inherent_${name}_Status_Stack${stack}_VictimHit`,
      requires: `${counter} source.ownPowerNum? ${stack} ==`,
      allowCombatMods: 'kFalse',
    }),
  )
}

/** Makes powers recharge faster with each stack. */
const rechargeMod = (read: Reader, counter: string) =>
  createAttribModRecord({
    aspect: 'kStr',
    attrib: 'kRechargeTime',
    type: 'kExpression',
    duration: 1.1,
    requires: `${counter} source.ownPowerNum? 1 >=`,
    magnitudeExpr: `${read.expression('rechargeBonusBase')} ${counter} source.ownPowerNum? pow ${read.expression('rechargeBonusDivisor')} /`,
  })

/**
 * The effect that a counter has when no counterMods are given. It belongs to each copy and stacks,
 * so the total grows with the number of copies.
 */
const perStackMod = (read: Reader) =>
  createAttribModRecord({
    attrib: read.text('counterAttrib'),
    scale: read.number('counterScale'),
    type: 'kConstant',
    stackType: 'kStack',
    reward: read.text('rewardToken') || null,
    allowCombatMods: 'kFalse',
  })

const SHOWN_AS_BUFF = {
  showInManage: 'kFalse',
  showInInventory: 'kFalse',
  showInInfo: 'kFalse',
  free: 'kTrue',
} as const

/**
 * Runs once per period of 1, and the recharge effect lasts 1.1, so it is renewed before it ends.
 * Its bonus is the base to the power of the stacks, over the divisor: base 2, three stacks and
 * divisor 10 give 0.8. With both switches off the power has no effects.
 */
function statusPower(mechanic: ChainSource): PowerRecord {
  const read = readerOf(mechanic)
  const counter = counterPowerPath(mechanic)
  return chainPower(mechanic, '_Status', {
    type: 'kAuto',
    activatePeriod: 1,
    ignoreStrength: 'True',
    ...CAST_THROUGH_FLAGS,
    ...SHOWN_AS_BUFF,
    autoIssue: 'kTrue',
    displayTargetShortHelpKey: `P_Inherent_${mechanic.name}_Status_ShortHelp`,
    displayTargetHelpKey: `P_Inherent_${mechanic.name}_Status_Help`,
    attribMods: [
      ...(read.isOn('perStackDisplay') ? stackDisplayMods(mechanic, counter, stackCap(mechanic)) : []),
      ...(read.isOn('rechargeScaling') ? [rechargeMod(read, counter)] : []),
    ],
  })
}

function counterPower(mechanic: ChainSource): PowerRecord {
  const read = readerOf(mechanic)
  const name = counterNameOf(mechanic)
  const lifeTime = read.number('stackLifetime')
  const mods = read.mods('counterMods')
  // The path and name are set here because the counter belongs to the set of temporary powers,
  // where the injected reward looks for it.
  return chainPower(mechanic, '', {
    path: counterPowerPath(mechanic),
    name,
    type: 'kAuto',
    activatePeriod: 50_000,
    lifeTime,
    maxLifeTime: lifeTime,
    numAllowed: stackCap(mechanic),
    ...SHOWN_AS_BUFF,
    displayTargetShortHelpKey: `P_Temporary_Powers_${name}_ShortHelp`,
    displayTargetHelpKey: `P_Temporary_Powers_${name}_Help`,
    attribMods: mods.length > 0 ? mods : [perStackMod(read)],
  })
}

/** Builds the two powers of a stack mechanic: one shows the stacks and has their effects, the other counts them. */
export const buildStacksChain = (mechanic: ChainSource): PowerRecord[] => [
  statusPower(mechanic),
  counterPower(mechanic),
]

/**
 * Returns what is added to the attacks of the powerset: each grants one more stack, up to the cap, and its icon gets a
 * ring once the stacks are full.
 */
export function buildStackInjection(mechanic: ChainSource): InjectionSpec {
  const cap = stackCap(mechanic)
  const counterPath = counterPowerPath(mechanic)
  const isHighlighted = readerOf(mechanic).isOn('highlightEval')
  // The condition is checked before the grant: with a cap of 10, an attack at nine copies grants
  // the tenth, and at ten it grants nothing. The highlight uses the path in small letters, so a
  // rename has to find both spellings.
  return {
    counterPath,
    attribMod: createAttribModRecord({
      attrib: 'kGrantPower',
      stackType: 'kStack',
      requires: `${counterPath} source.ownPowerNum? ${cap} <`,
      reward: counterPath,
    }),
    highlightEval: isHighlighted ? `${counterPath.toLowerCase()} ownPowerNum? ${cap} ==` : null,
    highlightRing: isHighlighted ? '255 127 0 255' : null,
    mode: 'fragment',
    targetPowerNames: 'all',
  }
}
