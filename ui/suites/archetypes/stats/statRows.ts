/** The editable stats that are the same at every level, in the groups of the form. */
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

/** The curves that users look for most. They are listed first. */
const LEADING_MAX_TABLE_ATTRIBS: readonly string[] = ['HitPoints', 'Endurance']

/** Returns the attributes that have a value for each level. */
export function listCurveAttributes(table: object): string[] {
  const isLeading = (attribute: string) => LEADING_MAX_TABLE_ATTRIBS.includes(attribute)
  return [
    ...LEADING_MAX_TABLE_ATTRIBS.filter(attribute => Object.hasOwn(table, attribute)),
    ...Object.keys(table).filter(attribute => !isLeading(attribute)),
  ]
}

/** Formats a stat with at most four decimals. The stored number keeps all of them. */
export const formatStatValue = (value: unknown): string =>
  typeof value === 'number' && Number.isFinite(value) ? String(Number(value.toFixed(4)) + 0) : ''
