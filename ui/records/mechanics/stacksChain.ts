/*
 * Counts attacks by granting copies of a temporary power, where the number of copies owned is the
 * number of stacks. The injection describes the effect that makes each attack grant a copy, and
 * the chain builds the counter and a status power that reads it. Both sides find the counter by
 * the path from `counterPowerPath` and share the limit from `stackCap`, so they must be built from
 * the same mechanic.
 */
import { type ChainSource, chainPower } from './chainPower.ts'
import type { InjectionSpec } from '../inherentMechanic.ts'
import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'
import { CAST_THROUGH_FLAGS } from './mechanicFlags.ts'
import { parameterReader } from './mechanicParameters.ts'
import { STACKS_PARAMETERS } from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'
import { TEMPORARY_POWERS_SET } from '../temporaryPower.ts'

/**
 * Each helper makes its own reader, so the exported functions need nothing but the mechanic and
 * can be called in any order.
 */
const readerOf = (mechanic: ChainSource) => parameterReader(mechanic, STACKS_PARAMETERS)

/**
 * The cap is a list length and is compared with whole counts, so it is rounded and is at least 1:
 * 2.6 becomes 3, and 0 becomes 1.
 */
const stackCap = (mechanic: ChainSource) => Math.max(1, Math.round(readerOf(mechanic).number('stackCap')))

/** The temporary power whose copies are the stacks. */
export const counterNameOf = (mechanic: ChainSource): string =>
  readerOf(mechanic).text('counterName').trim() ||
  `${mechanic.powerGate.split('.')[1] || 'Custom_Set'}_${mechanic.name}`

/**
 * Without a `counterName`, the name comes from the second part of the power gate:
 * `Blaster_Ranged.Archery` and a mechanic called `Focus` give `Archery_Focus`. A gate without a
 * dot gives `Custom_Set_Focus`.
 */
export const counterPowerPath = (mechanic: ChainSource): string => `${TEMPORARY_POWERS_SET}.${counterNameOf(mechanic)}`

/** Players read the number of stacks in the power's status. The message texts rely on this order. */
function stackDisplayMods({ name }: ChainSource, counter: string, cap: number): MechanicAttribMod[] {
  // Numbers run from 1, so nothing is shown without stacks. A cap of 3 makes three effects, and as
  // each requires its exact count, no two apply together.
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

/** Attacks of a powerset that build up stacks: a power that shows them and acts on them, and the one that counts them. */
export function buildStacksChain(mechanic: ChainSource): PowerRecord[] {
  const read = readerOf(mechanic)
  const cap = stackCap(mechanic)
  const lifeTime = read.number('stackLifetime')
  const counterName = counterNameOf(mechanic)
  const counter = counterPowerPath(mechanic)
  // A filled list replaces `perStack` entirely; `counterAttrib`, `counterScale` and `rewardToken`
  // then have no effect.
  const counterMods = read.mods('counterMods')
  // Spread into both powers, so that neither appears in the manage, inventory and info displays.
  const shown = { showInManage: 'kFalse', showInInventory: 'kFalse', showInInfo: 'kFalse', free: 'kTrue' }

  // The bonus is the base to the power of the stacks, over the divisor: base 2, 3 stacks and
  // divisor 10 give 0.8. Without the requirement, zero stacks would still give 1 / 10. The
  // duration of 1.1 outlasts the status power's period of 1, which avoids gaps between
  // activations.
  const recharge = createAttribModRecord({
    aspect: 'kStr',
    attrib: 'kRechargeTime',
    type: 'kExpression',
    duration: 1.1,
    requires: `${counter} source.ownPowerNum? 1 >=`,
    magnitudeExpr: `${read.expression('rechargeBonusBase')} ${counter} source.ownPowerNum? pow ${read.expression('rechargeBonusDivisor')} /`,
  })
  // Each copy of the counter carries this effect, and `kStack` lets the copies add up.
  const perStack = createAttribModRecord({
    attrib: read.text('counterAttrib'),
    scale: read.number('counterScale'),
    type: 'kConstant',
    stackType: 'kStack',
    reward: read.text('rewardToken') || null,
    allowCombatMods: 'kFalse',
  })

  // The second power gets the counter's path and name explicitly, because the conditions and the
  // grant look it up there. `numAllowed` is the same cap that the grant checks.
  return [
    chainPower(mechanic, '_Status', {
      type: 'kAuto',
      activatePeriod: 1,
      ignoreStrength: 'True',
      ...CAST_THROUGH_FLAGS,
      ...shown,
      autoIssue: 'kTrue',
      displayTargetShortHelpKey: `P_Inherent_${mechanic.name}_Status_ShortHelp`,
      displayTargetHelpKey: `P_Inherent_${mechanic.name}_Status_Help`,
      attribMods: [
        ...(read.isOn('perStackDisplay') ? stackDisplayMods(mechanic, counter, cap) : []),
        ...(read.isOn('rechargeScaling') ? [recharge] : []),
      ],
    }),
    chainPower(mechanic, '', {
      path: counter,
      name: counterName,
      type: 'kAuto',
      activatePeriod: 50_000,
      lifeTime,
      maxLifeTime: lifeTime,
      numAllowed: cap,
      ...shown,
      displayTargetShortHelpKey: `P_Temporary_Powers_${counterName}_ShortHelp`,
      displayTargetHelpKey: `P_Temporary_Powers_${counterName}_Help`,
      attribMods: counterMods.length > 0 ? counterMods : [perStack],
    }),
  ]
}

/** Each attack grants one more stack, up to the cap, and is ringed once they are full. */
export function buildStackInjection(mechanic: ChainSource): InjectionSpec {
  // The grant requires fewer copies than this: with a cap of 3 it works at 0, 1 and 2 stacks.
  const cap = stackCap(mechanic)
  const counterPath = counterPowerPath(mechanic)
  // When off, both highlight fields are null. When on, the ring appears at exactly the cap, and
  // its expression takes the path in lower case, unlike `requires`.
  const isHighlighted = readerOf(mechanic).isOn('highlightEval')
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
