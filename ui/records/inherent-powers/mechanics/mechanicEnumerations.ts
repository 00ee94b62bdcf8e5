/** What the mechanic builder offers. The fields take other texts too; the checks say which of them are unusual. */

export const MECHANIC_SCOPE_IDS = ['archetype', 'powerset', 'universal'] as const
export type MechanicScope = (typeof MECHANIC_SCOPE_IDS)[number]

export const CHAIN_TEMPLATES = ['passive', 'marker', 'meter', 'mode-click', 'stacks'] as const
export type ChainTemplate = (typeof CHAIN_TEMPLATES)[number]

export const MECHANIC_POWER_TYPES: readonly string[] = ['kAuto', 'kClick', 'kToggle']

export const ATTRIB_MOD_ASPECTS: readonly string[] = ['kCur', 'kStr', 'kRes', 'kAbs', 'kMax', 'kOther']

export const ATTRIB_MOD_TYPES: readonly string[] = ['kMagnitude', 'kDuration', 'kExpression', 'kConstant', 'kPercent']

export const ATTRIB_MOD_STACK_TYPES: readonly string[] = [
  'kStack',
  'kReplace',
  'kOverlap',
  'kIgnore',
  'kExtend',
  'kSuppress',
]

export const MECHANIC_ATTRIBS: readonly string[] = [
  'kRage',
  'kMeter',
  'kSetMode',
  'kGrantPower',
  'kNull',
  'kNullBool',
  'kDesignerStatus',
  'kGlobalChanceMod',
  'kRechargeTime',
  'kEndurance',
  'kStealth',
]

/** Negative energy is spelled with a small n in the game's files. */
export const DAMAGE_TYPE_ATTRIBS: readonly string[] = [
  'kSmashing',
  'kLethal',
  'kFire',
  'kCold',
  'kEnergy',
  'knegative_Energy',
  'kToxic',
  'kPsionic',
]

export const ATTRIB_MOD_TARGETS: readonly string[] = ['kSelf', 'kTarget', 'kCaster', 'kSourceOwner']
