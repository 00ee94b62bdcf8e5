/*
 * Builds six powers that are tied together by a meter attribute and a mode name. Attacks raise the
 * meter, and while it is above the threshold a hidden power keeps renewing the mode. The click
 * power requires that mode and carries the payoff. Other hidden powers show the meter, strengthen
 * its growth for teammates and dampen it periodically. The effects are made first and then placed
 * in their powers.
 */
import { type ChainSource, chainPower } from './chainPower.ts'
import { buildDominationPayoffMods } from './dominationPayoff.ts'
import { createAttribModRecord } from './mechanicAttribMod.ts'
import { CAST_THROUGH_FLAGS, HIDDEN_AUTO_POWER, HIDDEN_POWER_FLAGS } from './mechanicFlags.ts'
import { parameterReader } from './mechanicParameters.ts'
import { MODE_CLICK_PARAMETERS } from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'

/** A meter that, once nearly full, sets a mode in which a click pays it out. */
export function buildModeClickChain(mechanic: ChainSource): PowerRecord[] {
  const read = parameterReader(mechanic, MODE_CLICK_PARAMETERS)
  const meter = read.text('meterAttrib')
  const modeName = read.text('modeName')
  const continuingFX = read.text('clickContinuingFX')
  // A postfix comparison that is strict: with a threshold of 0.9, a meter of exactly 0.9 does not
  // count as full. The mode and its visible effect share it, so that both start at the same level.
  const isFull = `${meter} source> ${read.expression('modeThreshold')} >`
  // If this list is empty, the click power gets the stock domination payoff instead; the two are
  // not combined.
  const payoffMods = read.mods('payoffMods')

  // Growth is multiplied by the current strength of the meter attribute, which `boost` raises. Two
  // events with a `buildScale` of 0.1 and a strength of 1.5 add 0.3.
  const build = createAttribModRecord({
    aspect: 'kAbs',
    attrib: meter,
    scale: 0,
    type: 'kExpression',
    stackType: 'kStack',
    allowStrength: 'kTrue',
    requires: 'ActivateAttackClick target.EventCount> 0 >',
    magnitudeExpr: `ActivateAttackClick target.EventCount> ${read.expression('buildScale')} * Str.${meter} source> *`,
  })
  const display = createAttribModRecord({
    attrib: 'kMeter',
    scale: 0,
    type: 'kExpression',
    stackType: 'kStack',
    magnitudeExpr: `${meter} source> ${read.expression('meterConversion')} *`,
  })
  // The aspect `kStr` changes how strongly the meter grows, not its level; `build` reads it
  // through `Str.`.
  const boost = createAttribModRecord({
    aspect: 'kStr',
    attrib: meter,
    scale: read.number('boostShare'),
    duration: read.number('boostDuration'),
    stackType: 'kStack',
    allowCombatMods: 'kFalse',
  })
  // The duration of 0.8 is longer than the period of 0.5 at which `_Mode` activates. The mode is
  // thus renewed before it lapses, and ends soon after the meter falls to the threshold. Keep that
  // order when changing either number.
  const setMode = createAttribModRecord({
    attrib: 'kSetMode',
    type: 'kConstant',
    duration: 0.8,
    magnitude: modeName,
    period: 1,
    stackType: 'kOverlap',
    requires: isFull,
  })
  // Only there to carry the continuing effect, so it is left out when none is set. Its duration
  // also has to outlast the period of `_Mode`, or the effect would flicker.
  const showMode = createAttribModRecord({
    attrib: 'kNullBool',
    target: 'kTarget',
    duration: 0.75,
    continuingFX,
    requires: isFull,
    allowCombatMods: 'kFalse',
  })
  // The scale is passed on with the sign that the parameter has.
  const dampen = createAttribModRecord({
    aspect: 'kAbs',
    attrib: meter,
    scale: read.number('dampenScale'),
    stackType: 'kStack',
  })

  return [
    chainPower(mechanic, '_Rage', { type: 'kAuto', ...HIDDEN_POWER_FLAGS, maxBoosts: 0, attribMods: [build] }),
    chainPower(mechanic, '_Meter', { ...HIDDEN_AUTO_POWER, attribMods: [display] }),
    chainPower(mechanic, '_Boost', {
      ...HIDDEN_AUTO_POWER,
      entsAffected: 'kTeammate',
      entsAutoHit: 'kTeammate',
      targetVisibility: 'kNone',
      activatePeriod: 10,
      effectArea: 'kSphere',
      radius: read.number('boostRadius'),
      maxTargetsHit: 16,
      attribMods: [boost],
    }),
    chainPower(mechanic, '_Mode', {
      ...HIDDEN_AUTO_POWER,
      activatePeriod: 0.5,
      attribMods: continuingFX ? [setMode, showMode] : [setMode],
    }),
    chainPower(mechanic, '', {
      type: 'kClick',
      modesRequired: modeName,
      timeToActivate: read.number('clickTimeToActivate'),
      rechargeTime: read.number('clickRecharge'),
      ignoreStrength: 'True',
      visualFX: read.text('clickVisualFX') || null,
      ...CAST_THROUGH_FLAGS,
      showInManage: 'kFalse',
      maxBoosts: 0,
      attribMods: payoffMods.length > 0 ? payoffMods : buildDominationPayoffMods(continuingFX),
    }),
    chainPower(mechanic, '_Dampen', {
      ...HIDDEN_AUTO_POWER,
      activatePeriod: read.number('dampenPeriod'),
      attribMods: [dampen],
    }),
  ]
}
