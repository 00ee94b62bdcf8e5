/** The options that forms offer for the lines of a modifier. The fields accept other texts too. */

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
