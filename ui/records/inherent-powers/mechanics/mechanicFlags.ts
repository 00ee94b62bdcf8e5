/** For powers of a chain that players should not see. */
export const HIDDEN_POWER_FLAGS = {
  showInManage: 'kFalse',
  showInInventory: 'kFalse',
  showInInfo: 'kFalse',
  showBuffIcon: 'kFalse',
} as const

/** For most powers behind a meter: they run automatically, at a fixed strength, and players don't see them. */
export const HIDDEN_AUTO_POWER = {
  type: 'kAuto',
  ignoreStrength: 'True',
  ...HIDDEN_POWER_FLAGS,
  maxBoosts: 0,
} as const

/** For powers that also work while the character is held, asleep, stunned or terrorized. */
export const CAST_THROUGH_FLAGS = {
  castThroughHold: 'kTrue',
  castThroughSleep: 'kTrue',
  castThroughStun: 'kTrue',
  castThroughTerrorize: 'kTrue',
} as const
