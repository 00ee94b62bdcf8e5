import { DAMAGE_TYPE_ATTRIBS } from '../../attribModEnumerations.ts'
import { type ChainSource, chainPower } from './chainPower.ts'
import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'
import { HIDDEN_AUTO_POWER } from './mechanicFlags.ts'
import { parameterReader } from './mechanicParameters.ts'
import { METER_PARAMETERS } from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'
import { meterGain } from './meterGain.ts'

/** Conditions on the target. They have the same double blanks as in the game's own files. */
const NOT_MINIONS =
  'arch target> Class_Minion_Grunt eq  arch target> Class_Minion_Small eq ||  arch target> Class_Minion_Pets eq ||  arch target> Class_Minion_Swarm eq || !'
const PLAYERS_AND_MONSTERS =
  'enttype target> player eq  arch target> Class_Boss_Archvillain eq || arch target> Class_Boss_Monster eq || arch target> Class_Boss_Rularuu eq || arch target> Class_Boss_RularuuFM eq ||'

const readerOf = (mechanic: ChainSource) => parameterReader(mechanic, METER_PARAMETERS)
type Reader = ReturnType<typeof readerOf>

/** Fills the meter with each event, up to a cap, and more slowly the fuller the meter is. */
const gain = (read: Reader, event: string, build: string, cap: string): MechanicAttribMod => {
  const slowdown = `100.0 kMeter source> 100 * - ${read.expression('drainDivisor')} / dup * 0.0 10.0 minmax *`
  const mod = meterGain(read.text('meterAttrib'), event, `${build} * 0.0 ${cap} minmax ${slowdown}`)
  return { ...mod, allowCombatMods: 'kFalse' }
}

const gains = (read: Reader) => [
  gain(read, 'AttackedByOtherClick', read.expression('buildOnDamageTaken'), read.expression('takenCap')),
  gain(read, 'ActivateAttackClick', read.expression('buildOnAttack'), read.expression('attackCap')),
]

/** The effects of the meter: it strengthens every kind of damage, and moves the bar that players see. */
function buffs(read: Reader): MechanicAttribMod[] {
  const follow = (aspect: string, attrib: string, scale: string) =>
    createAttribModRecord({
      aspect,
      attrib,
      scale: 0,
      type: 'kExpression',
      duration: read.number('buffDuration'),
      magnitudeExpr: `${read.text('meterAttrib')} source> ${scale} *`,
    })
  return [
    ...DAMAGE_TYPE_ATTRIBS.map(attrib => follow('kStr', attrib, read.expression('buffScale'))),
    follow('kCur', 'kMeter', read.expression('meterDisplayScale')),
  ]
}

const strengthening = (read: Reader) =>
  [NOT_MINIONS, PLAYERS_AND_MONSTERS].map(requires =>
    createAttribModRecord({
      aspect: 'kStr',
      attrib: read.text('meterAttrib'),
      scale: read.number('strengthenScale'),
      duration: read.number('strengthenDuration'),
      requires,
      allowCombatMods: 'kFalse',
    }),
  )

/**
 * The two effects that drain the meter. The second pauses for a while after each blow, so the meter falls faster
 * outside a fight.
 */
function dampening(read: Reader): MechanicAttribMod[] {
  const common = { aspect: 'kAbs', attrib: read.text('meterAttrib'), stackType: 'kStack' }
  const idle = read.number('idleSuppressSeconds')
  return [
    createAttribModRecord({ ...common, scale: read.number('dampenActiveScale') }),
    createAttribModRecord({
      ...common,
      scale: read.number('dampenIdleScale'),
      suppress: [`AttackedNoException ${idle} Always`, `AttackedByOther ${idle} Always`],
    }),
  ]
}

/** Builds a meter that fills in a fight and strengthens the character's attacks. */
export function buildMeterChain(mechanic: ChainSource): PowerRecord[] {
  const read = readerOf(mechanic)
  return [
    chainPower(mechanic, '', { type: 'kAuto', showInManage: 'kFalse', maxBoosts: 0, attribMods: gains(read) }),
    chainPower(mechanic, '_Buff', { ...HIDDEN_AUTO_POWER, activatePeriod: 1, attribMods: buffs(read) }),
    chainPower(mechanic, '_Strengthen', {
      ...HIDDEN_AUTO_POWER,
      entsAffected: 'kFoe',
      entsAutoHit: 'kFoe',
      activatePeriod: 10,
      effectArea: 'kSphere',
      radius: read.number('strengthenRadius'),
      maxTargetsHit: 16,
      attribMods: strengthening(read),
    }),
    chainPower(mechanic, '_Dampen', { ...HIDDEN_AUTO_POWER, activatePeriod: 1, attribMods: dampening(read) }),
  ]
}
