/** For powers of a chain that players should not see. */
export const HIDDEN_POWER_FLAGS = {
  showInManage: 'kFalse',
  showInInventory: 'kFalse',
  showInInfo: 'kFalse',
  showBuffIcon: 'kFalse',
} as const

/** Most powers behind a meter: they work by themselves, always the same, unseen. */
export const HIDDEN_AUTO_POWER = {
  type: 'kAuto',
  ignoreStrength: 'True',
  ...HIDDEN_POWER_FLAGS,
  maxBoosts: 0,
} as const

/** For powers that work whatever holds the character. */
export const CAST_THROUGH_FLAGS = {
  castThroughHold: 'kTrue',
  castThroughSleep: 'kTrue',
  castThroughStun: 'kTrue',
  castThroughTerrorize: 'kTrue',
} as const
