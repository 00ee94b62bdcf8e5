/*
 * Turns the parameters of one mechanic into six powers that never call each other but are linked
 * by two names, the meter attribute and the mode. Attacks raise the meter, and the display power
 * copies it to kMeter. Above the threshold the mode power sets the mode that the click power
 * requires. The boost works on the strength of the meter attribute, which the fill expression
 * multiplies by.
 */
import { type ChainSource, chainPower } from './chainPower.ts'
import { buildDominationPayoffMods } from './dominationPayoff.ts'
import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'
import { CAST_THROUGH_FLAGS, HIDDEN_AUTO_POWER } from './mechanicFlags.ts'
import { parameterReader } from './mechanicParameters.ts'
import { MODE_CLICK_PARAMETERS } from './mechanicParameterTables.ts'
import type { PowerRecord } from './mechanicPower.ts'
import { meterGain } from './meterGain.ts'

const readerOf = (mechanic: ChainSource) => parameterReader(mechanic, MODE_CLICK_PARAMETERS)
type Reader = ReturnType<typeof readerOf>

/** Fills the meter with each attack of the character. */
const buildMod = (read: Reader) =>
  meterGain(
    read.text('meterAttrib'),
    'ActivateAttackClick',
    `${read.expression('buildScale')} * Str.${read.text('meterAttrib')} source> *`,
  )

/**
 * The value comes from the expression alone, so the scale is 0. A meter of 0.5 with a conversion
 * of 2 shows as 1.
 */
const displayMod = (read: Reader) =>
  createAttribModRecord({
    attrib: 'kMeter',
    scale: 0,
    type: 'kExpression',
    stackType: 'kStack',
    magnitudeExpr: `${read.text('meterAttrib')} source> ${read.expression('meterConversion')} *`,
  })

/** Makes the meters of team mates fill faster too. */
const boostMod = (read: Reader) =>
  createAttribModRecord({
    aspect: 'kStr',
    attrib: read.text('meterAttrib'),
    scale: read.number('boostShare'),
    duration: read.number('boostDuration'),
    stackType: 'kStack',
    allowCombatMods: 'kFalse',
  })

/** Sets the mode while the meter is nearly full, and shows an effect meanwhile if one is chosen. */
function modeMods(read: Reader): MechanicAttribMod[] {
  // Both effects share this condition, so the mode and its visuals follow the same rule. The
  // comparison is strict: with a threshold of 0.9, a meter at exactly 0.9 doesn't set the mode.
  const requires = `${read.text('meterAttrib')} source> ${read.expression('modeThreshold')} >`
  const continuingFX = read.text('clickContinuingFX')
  // The duration of 0.8 must stay above the activatePeriod of 0.5 that the mode power gets below,
  // or the mode would lapse between two activations.
  const setMode = createAttribModRecord({
    attrib: 'kSetMode',
    type: 'kConstant',
    duration: 0.8,
    magnitude: read.text('modeName'),
    period: 1,
    stackType: 'kOverlap',
    requires,
  })
  if (!continuingFX) return [setMode]
  const showMode = createAttribModRecord({
    attrib: 'kNullBool',
    target: 'kTarget',
    duration: 0.75,
    continuingFX,
    requires,
    allowCombatMods: 'kFalse',
  })
  return [setMode, showMode]
}

/**
 * The scale is passed on with its sign as it is. The drain depends on dampenPeriod as well: half
 * the period applies the same scale twice as often.
 */
const dampenMod = (read: Reader) =>
  createAttribModRecord({
    aspect: 'kAbs',
    attrib: read.text('meterAttrib'),
    scale: read.number('dampenScale'),
    stackType: 'kStack',
  })

/**
 * The click needs the same modeName that modeMods sets, so the two must be read from the same
 * parameter. Effects given in payoffMods replace the built ones completely; a single entry is
 * enough for that.
 */
function payoff(read: Reader): Partial<PowerRecord> {
  const mods = read.mods('payoffMods')
  return {
    type: 'kClick',
    modesRequired: read.text('modeName'),
    timeToActivate: read.number('clickTimeToActivate'),
    rechargeTime: read.number('clickRecharge'),
    ignoreStrength: 'True',
    visualFX: read.text('clickVisualFX') || null,
    ...CAST_THROUGH_FLAGS,
    showInManage: 'kFalse',
    maxBoosts: 0,
    attribMods: mods.length > 0 ? mods : buildDominationPayoffMods(read.text('clickContinuingFX')),
  }
}

/**
 * Builds a meter that sets a mode when it is nearly full. In that mode players can click a power that uses the meter
 * up.
 */
export function buildModeClickChain(mechanic: ChainSource): PowerRecord[] {
  const read = readerOf(mechanic)
  // The given fields come last and win over the shared flags, which is how the fill power gets its
  // ignoreStrength of null.
  const hidden = (ending: string, fields: Partial<PowerRecord>) =>
    chainPower(mechanic, ending, { ...HIDDEN_AUTO_POWER, ...fields })
  return [
    hidden('_Rage', { ignoreStrength: null, attribMods: [buildMod(read)] }),
    hidden('_Meter', { attribMods: [displayMod(read)] }),
    hidden('_Boost', {
      entsAffected: 'kTeammate',
      entsAutoHit: 'kTeammate',
      targetVisibility: 'kNone',
      activatePeriod: 10,
      effectArea: 'kSphere',
      radius: read.number('boostRadius'),
      maxTargetsHit: 16,
      attribMods: [boostMod(read)],
    }),
    hidden('_Mode', { activatePeriod: 0.5, attribMods: modeMods(read) }),
    chainPower(mechanic, '', payoff(read)),
    hidden('_Dampen', { activatePeriod: read.number('dampenPeriod'), attribMods: [dampenMod(read)] }),
  ]
}
