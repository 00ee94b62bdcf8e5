/*
 * Turns the parameters of one mechanic into four powers that work on the same meter attribute. One
 * reader supplies the values, small local builders make the effects from them, and the returned
 * list spreads the effects over the powers. At run time the powers form a loop: events raise the
 * meter, the buff power copies it into `kMeter`, and the next gain reads `kMeter` to decide how
 * much it may still add.
 */
import { type ChainSource, chainPower } from './chainPower.ts'
import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'
import { DAMAGE_TYPE_ATTRIBS } from './mechanicEnumerations.ts'
import { HIDDEN_AUTO_POWER } from './mechanicFlags.ts'
import { parameterReader } from './mechanicParameters.ts'
import { METER_PARAMETERS } from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'

/** Written with the double blanks that the game's own files have. */
const NOT_MINIONS =
  'arch target> Class_Minion_Grunt eq  arch target> Class_Minion_Small eq ||  arch target> Class_Minion_Pets eq ||  arch target> Class_Minion_Swarm eq || !'
/**
 * The requirement is in postfix order: `eq` compares the two values before it and `||` joins two
 * results. Each further class therefore needs its own `||` after its comparison.
 */
const PLAYERS_AND_MONSTERS =
  'enttype target> player eq  arch target> Class_Boss_Archvillain eq || arch target> Class_Boss_Monster eq || arch target> Class_Boss_Rularuu eq || arch target> Class_Boss_RularuuFM eq ||'

/** A meter that fills in a fight and strengthens the character's attacks: build up, buff, strengthen, dampen. */
export function buildMeterChain(mechanic: ChainSource): PowerRecord[] {
  const read = parameterReader(mechanic, METER_PARAMETERS)
  // Serves both as the attribute that effects change and as a name inside expressions. `gain`
  // looks at `kMeter` instead: it squares (100 - `kMeter` * 100) / `drainDivisor` and limits that
  // to 10. With `kMeter` at 0.5 and a divisor of 50 the factor is 1; at `kMeter` 1 it is 0 and
  // nothing is added.
  const meter = read.text('meterAttrib')

  /** Events count up to a cap, and ever less the fuller the meter is. */
  const gain = (event: string, build: string, cap: string) =>
    createAttribModRecord({
      aspect: 'kAbs',
      attrib: meter,
      scale: 0,
      type: 'kExpression',
      stackType: 'kStack',
      allowStrength: 'kTrue',
      requires: `${event} target.EventCount> 0 >`,
      magnitudeExpr: `${event} target.EventCount> ${build} * 0.0 ${cap} minmax 100.0 kMeter source> 100 * - ${read.expression('drainDivisor')} / dup * 0.0 10.0 minmax *`,
      allowCombatMods: 'kFalse',
    })

  // The strength comes from the expression, so the numeric scale stays 0. `scale` is text because
  // it is pasted into that expression: a meter of 0.4 and a scale of `0.5` give 0.2.
  const follow = (aspect: string, attrib: string, scale: string) =>
    createAttribModRecord({
      aspect,
      attrib,
      scale: 0,
      type: 'kExpression',
      duration: read.number('buffDuration'),
      magnitudeExpr: `${meter} source> ${scale} *`,
    })

  // Used twice with different requirements, which overlap. A `Class_Boss_Archvillain` is none of
  // the minion classes and is also in the second list, so it meets both and counts double.
  const strengthen = (requires: string) =>
    createAttribModRecord({
      aspect: 'kStr',
      attrib: meter,
      scale: read.number('strengthenScale'),
      duration: read.number('strengthenDuration'),
      requires,
      allowCombatMods: 'kFalse',
    })

  // `fields` is spread last, so a caller can add to the common values or replace them.
  const dampen = (scale: number, fields: Partial<MechanicAttribMod> = {}) =>
    createAttribModRecord({ aspect: 'kAbs', attrib: meter, scale, stackType: 'kStack', ...fields })

  // Goes into both suppress entries, so being attacked and attacking hold back the idle dampening
  // for the same time. The active dampening has no such entry and goes on during a fight.
  const idle = read.number('idleSuppressSeconds')
  return [
    chainPower(mechanic, '', {
      type: 'kAuto',
      showInManage: 'kFalse',
      maxBoosts: 0,
      attribMods: [
        gain('AttackedByOtherClick', read.expression('buildOnDamageTaken'), read.expression('takenCap')),
        gain('ActivateAttackClick', read.expression('buildOnAttack'), read.expression('attackCap')),
      ],
    }),
    chainPower(mechanic, '_Buff', {
      ...HIDDEN_AUTO_POWER,
      activatePeriod: 1,
      attribMods: [
        ...DAMAGE_TYPE_ATTRIBS.map(attrib => follow('kStr', attrib, read.expression('buffScale'))),
        follow('kCur', 'kMeter', read.expression('meterDisplayScale')),
      ],
    }),
    chainPower(mechanic, '_Strengthen', {
      ...HIDDEN_AUTO_POWER,
      entsAffected: 'kFoe',
      entsAutoHit: 'kFoe',
      activatePeriod: 10,
      effectArea: 'kSphere',
      radius: read.number('strengthenRadius'),
      maxTargetsHit: 16,
      attribMods: [strengthen(NOT_MINIONS), strengthen(PLAYERS_AND_MONSTERS)],
    }),
    chainPower(mechanic, '_Dampen', {
      ...HIDDEN_AUTO_POWER,
      activatePeriod: 1,
      attribMods: [
        dampen(read.number('dampenActiveScale')),
        dampen(read.number('dampenIdleScale'), {
          suppress: [`AttackedNoException ${idle} Always`, `AttackedByOther ${idle} Always`],
        }),
      ],
    }),
  ]
}
