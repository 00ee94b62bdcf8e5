/** The role of an NPC in the world. */
export const NPC_TYPES = [
  'Contact',
  'Vendor',
  'Trainer',
  { value: 'QuestGiver', label: 'Quest Giver' },
  'Civilian',
  'Guard',
  'Ambient',
] as const

export const NPC_FACTIONS = ['Hero', 'Villain', 'Praetorian', 'Neutral'] as const

/** The strength of an NPC, which is the class in its definition. */
export const NPC_CLASSES = [
  { value: 'Class_Minion_Grunt', label: 'Minion' },
  { value: 'Class_Lt_Grunt', label: 'Lieutenant' },
  { value: 'Class_Boss_Monster', label: 'Boss' },
  { value: 'Class_Elite_Boss', label: 'Elite Boss' },
  { value: 'Class_Archvillain', label: 'Archvillain' },
  { value: 'Class_Giant_Monster', label: 'Giant Monster' },
  { value: 'Class_Pet', label: 'Pet' },
] as const

/** The behaviour of an NPC that nobody interacts with. */
export const NPC_BEHAVIORS = [
  { value: 'PL_StandStill', label: 'Stand Still' },
  { value: 'PL_Wander', label: 'Wander' },
  { value: 'PL_Patrol', label: 'Patrol' },
  { value: 'PL_Combat', label: 'Combat' },
  { value: 'PL_Passive', label: 'Passive' },
  { value: 'PL_Defensive', label: 'Defensive' },
  { value: 'PL_Aggressive', label: 'Aggressive' },
] as const

export const NPC_STANCES = [
  { value: 'StandStill', label: 'Stand Still' },
  'Sit',
  'Lean',
  { value: 'Combat', label: 'Combat Ready' },
  'Kneel',
  { value: 'Fly', label: 'Fly/Hover' },
] as const
