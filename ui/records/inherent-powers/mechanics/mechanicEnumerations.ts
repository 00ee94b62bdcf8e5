/** The options that the mechanic builder offers. The fields accept other texts too; the checks report unusual ones. */

export const MECHANIC_SCOPE_IDS = ['archetype', 'powerset', 'universal'] as const
export type MechanicScope = (typeof MECHANIC_SCOPE_IDS)[number]

export const CHAIN_TEMPLATES = ['passive', 'marker', 'meter', 'mode-click', 'stacks'] as const
export type ChainTemplate = (typeof CHAIN_TEMPLATES)[number]

export const MECHANIC_POWER_TYPES: readonly string[] = ['kAuto', 'kClick', 'kToggle']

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
