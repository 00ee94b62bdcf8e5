/*
 * Holds the editable settings of the five mechanic templates as plain data: key, label, kind of
 * value, default and recommended range. A template lists one of these tables as its parameters;
 * the defaults fill in values that a request leaves out, and parameterReader falls back on them
 * again for an emptied field. The `as const satisfies` ending checks the entries against
 * TemplateParameter yet keeps each key as a literal type, so a reader made from a table accepts
 * just the keys listed there. Renaming a key therefore also cuts off values stored under the old
 * name.
 */
import type { TemplateParameter } from './mechanicParameters.ts'

/** The parameters of each template, in the order in which they are shown. */

export const PASSIVE_PARAMETERS = [
  {
    key: 'activatePeriod',
    label: 'Activate Period (s)',
    type: 'number',
    default: 100,
    min: 0,
    help: 'How often the auto power pulses (Gauntlet uses 100).',
  },
  {
    key: 'ignoreStrength',
    label: 'Ignore Strength',
    type: 'string',
    default: 'True',
    help: 'Canonical marker passives set IgnoreStrength True.',
  },
  {
    key: 'mods',
    label: 'Attrib Mods',
    type: 'mods',
    default: [],
    help: 'The actual effects. Defaults to a single kNull marker mod when empty.',
  },
] as const satisfies readonly TemplateParameter[]

/**
 * The marker modifier comes first in the power and the additional ones follow it, so
 * `additionalMods` extends the marker. In the passive table, by contrast, a filled `mods` list
 * takes the place of the marker.
 */
export const MARKER_PARAMETERS = [
  {
    key: 'table',
    label: 'Attrib Table',
    type: 'string',
    default: 'Ranged_Ones',
    help: 'Canonical markers use Ranged_Ones.',
  },
  { key: 'markerDuration', label: 'Marker Duration (s)', type: 'number', default: 0.75, min: 0 },
  {
    key: 'additionalMods',
    label: 'Additional Attrib Mods',
    type: 'mods',
    default: [],
    help: 'Extra data-driven effects alongside the marker.',
  },
] as const satisfies readonly TemplateParameter[]

/**
 * Several of these values work on each other. `meterDisplayScale` turns kRage into kMeter, and the
 * gain expressions read kMeter back to slow down: with 0.01, 50 points show as 0.5, while 0.02
 * would show them as 1 and stop the gain there. The two dampen scales belong to separate
 * modifiers, and just the idle one is suppressed after fighting. Outside the suppression window
 * both apply, so the scales add up to -0.75 + -1.25 = -2 per pulse.
 */
export const METER_PARAMETERS = [
  { key: 'meterAttrib', label: 'Meter Attrib', type: 'string', default: 'kRage' },
  { key: 'buildOnDamageTaken', label: 'Build per Hit Taken', type: 'number', default: 0.25, min: 0 },
  { key: 'takenCap', label: 'Taken Build Cap', type: 'number', default: 5, min: 0 },
  { key: 'buildOnAttack', label: 'Build per Attack', type: 'number', default: 0.5, min: 0 },
  { key: 'attackCap', label: 'Attack Build Cap', type: 'number', default: 10, min: 0 },
  {
    key: 'drainDivisor',
    label: 'Meter-Full Throttle Divisor',
    type: 'number',
    default: 20,
    min: 0,
    help: 'Canonical throttles gain as kMeter fills (100*kMeter/20).',
  },
  {
    key: 'buffScale',
    label: 'Damage Buff per Meter Point',
    type: 'number',
    default: 0.02,
    min: 0,
    help: 'kRage source> .02 * — 2% damage per point.',
  },
  { key: 'buffDuration', label: 'Buff Duration (s)', type: 'number', default: 3, min: 0 },
  { key: 'meterDisplayScale', label: 'Meter Display Conversion', type: 'number', default: 0.01, min: 0 },
  { key: 'strengthenRadius', label: 'Strengthen Radius (ft)', type: 'number', default: 10, min: 0 },
  { key: 'strengthenScale', label: 'Strengthen Scale', type: 'number', default: 1 },
  { key: 'strengthenDuration', label: 'Strengthen Duration (s)', type: 'number', default: 10.25, min: 0 },
  { key: 'dampenActiveScale', label: 'Dampen (in combat)', type: 'number', default: -0.75, max: 0 },
  { key: 'dampenIdleScale', label: 'Dampen (idle)', type: 'number', default: -1.25, max: 0 },
  { key: 'idleSuppressSeconds', label: 'Idle Suppression Window (s)', type: 'number', default: 5, min: 0 },
] as const satisfies readonly TemplateParameter[]

/**
 * `modeName` has to be the same token in two places: the modifier that sets the mode and the
 * `modesRequired` of the click that needs it. `modeThreshold` is compared with kRage itself, not
 * with the converted kMeter, so changing `meterConversion` alters the display but not the moment
 * at which the click opens up. `boostDuration` matches the 10-second pulse of the boost aura; a
 * shorter one would leave gaps between pulses.
 */
export const MODE_CLICK_PARAMETERS = [
  { key: 'meterAttrib', label: 'Meter Attrib', type: 'string', default: 'kRage' },
  { key: 'buildScale', label: 'Build per Attack (x Str)', type: 'number', default: 3, min: 0 },
  { key: 'meterConversion', label: 'Meter Display Conversion', type: 'number', default: 0.01, min: 0 },
  { key: 'boostShare', label: 'Team Boost Share', type: 'number', default: 0.1667, min: 0 },
  { key: 'boostRadius', label: 'Team Boost Radius (ft)', type: 'number', default: 300, min: 0 },
  { key: 'boostDuration', label: 'Team Boost Duration (s)', type: 'number', default: 10, min: 0 },
  {
    key: 'modeName',
    label: 'Mode Token',
    type: 'string',
    default: 'kDomination',
    help: 'kSetMode Magnitude + ModesRequired value.',
  },
  {
    key: 'modeThreshold',
    label: 'Mode Threshold (meter)',
    type: 'number',
    default: 90,
    min: 0,
    help: 'kRage source> 90 > — mode sets at 90+.',
  },
  { key: 'clickRecharge', label: 'Payoff Recharge (s)', type: 'number', default: 200, min: 0 },
  { key: 'clickTimeToActivate', label: 'Payoff Activation Time (s)', type: 'number', default: 1.17, min: 0 },
  {
    key: 'clickVisualFX',
    label: 'Payoff VisualFX (.pfx)',
    type: 'string',
    default: '',
    help: 'Optional menu\\Powers\\AnimFX\\... pfx path; emits VisualFX + include.',
    isEffectFile: true,
  },
  {
    key: 'clickContinuingFX',
    label: 'Mode ContinuingFX',
    type: 'string',
    default: '',
    help: 'Optional FX while the mode is active (DominationContinuing.fx style).',
  },
  { key: 'dampenPeriod', label: 'Dampen Period (s)', type: 'number', default: 7.5, min: 0 },
  { key: 'dampenScale', label: 'Dampen Scale', type: 'number', default: -1, max: 0 },
  {
    key: 'payoffMods',
    label: 'Payoff Attrib Mods',
    type: 'mods',
    default: [],
    help: 'Defaults to the full canonical 23-mod Domination payoff when empty.',
  },
] as const satisfies readonly TemplateParameter[]

/**
 * The cap is turned into a whole number of at least 1 before use, because it sets the number of
 * display modifiers as well as `numAllowed` and the limit in the injection. By the formula in the
 * help text, base 2 and divisor 100 give 8 / 100 = 0.08 at three stacks and 32 / 100 = 0.32 at
 * five, so raising the cap makes the bonus grow exponentially.
 */
export const STACKS_PARAMETERS = [
  { key: 'stackCap', label: 'Max Stacks (NumAllowed)', type: 'number', default: 5, min: 1, max: 99 },
  { key: 'stackLifetime', label: 'Stack Lifetime (s)', type: 'number', default: 30, min: 1 },
  {
    key: 'counterName',
    label: 'Counter Power Name',
    type: 'string',
    default: '',
    help: 'Defaults to <PowersetSet>_<MechanicName>, e.g. Kinetic_Assault_Impulse.',
  },
  { key: 'counterAttrib', label: 'Per-Stack Attrib', type: 'string', default: 'kGlobalChanceMod' },
  { key: 'counterScale', label: 'Per-Stack Scale', type: 'number', default: 0.05 },
  {
    key: 'rewardToken',
    label: 'Counter Reward Token',
    type: 'string',
    default: '',
    help: 'Optional reward-table token on the counter mod (canonical: KAKDChance).',
  },
  {
    key: 'perStackDisplay',
    label: 'Per-Stack Display Mods',
    type: 'boolean',
    default: true,
    help: 'Emit one kDesignerStatus display mod per stack count (1..cap).',
  },
  {
    key: 'rechargeScaling',
    label: 'Recharge Scaling Mod',
    type: 'boolean',
    default: true,
    help: 'Emit the ownPowerNum? recharge-reduction expression mod.',
  },
  {
    key: 'rechargeBonusBase',
    label: 'Scaling Base',
    type: 'number',
    default: 2,
    help: 'Canonical: 2 ^ stacks / 100 recharge reduction.',
  },
  { key: 'rechargeBonusDivisor', label: 'Scaling Divisor', type: 'number', default: 100 },
  {
    key: 'highlightEval',
    label: 'Highlight at Max Stacks',
    type: 'boolean',
    default: true,
    help: 'Emit HighlightEval/HighlightRing spec for injection powers.',
  },
  {
    key: 'counterMods',
    label: 'Counter Attrib Mods',
    type: 'mods',
    default: [],
    help: 'Override the counter power effects entirely when non-empty.',
  },
] as const satisfies readonly TemplateParameter[]
