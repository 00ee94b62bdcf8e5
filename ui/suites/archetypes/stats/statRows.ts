/** The numbers of a class that hold at every level and can be changed, as the form groups them. */
export const ARCHETYPE_STAT_GROUPS: readonly { title: string; attributes: readonly string[] }[] = [
  { title: 'Combat', attributes: ['ToHit', 'Accuracy'] },
  { title: 'Survival', attributes: ['Regeneration', 'Recovery'] },
  { title: 'Threat', attributes: ['ThreatLevel', 'Taunt', 'Placate'] },
  { title: 'Movement', attributes: ['SpeedRunning', 'SpeedFlying', 'SpeedSwimming', 'SpeedJumping', 'JumpHeight'] },
  {
    title: 'Perception & Stealth',
    attributes: ['PerceptionRadius', 'Stealth', 'StealthRadius', 'StealthRadiusPlayer'],
  },
]

/** The curves that people look for, before all others. */
const LEADING_MAX_TABLE_ATTRIBS: readonly string[] = ['HitPoints', 'Endurance']

/** The attributes that have a value for each level. */
export function listCurveAttributes(table: object): string[] {
  const isLeading = (attribute: string) => LEADING_MAX_TABLE_ATTRIBS.includes(attribute)
  return [
    ...LEADING_MAX_TABLE_ATTRIBS.filter(attribute => Object.hasOwn(table, attribute)),
    ...Object.keys(table).filter(attribute => !isLeading(attribute)),
  ]
}

/** A number as it is shown: what is stored keeps every digit. */
export const formatStatValue = (value: unknown): string =>
  typeof value === 'number' && Number.isFinite(value) ? String(Number(value.toFixed(4)) + 0) : ''
