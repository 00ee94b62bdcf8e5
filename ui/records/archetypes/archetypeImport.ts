/** What a class definition tells about an archetype. A number that the file doesn't give is missing. */
export interface ArchetypeImport {
  name: string
  displayName: string
  description: string
  displayShortHelp: string
  displayHelp: string
  icon: string
  faction: string
  powerPoolCategory: string
  allowedOrigins: string
  specialRestrictions: string
  connectHpAndStatus: string
  primaryCategory: string
  secondaryCategory: string
  hitPoints?: number
  maxHitPoints?: number
  damageScale?: number
  resistanceScale?: number
  defenseScale?: number
  primaryPowersets: string[]
  secondaryPowersets: string[]
}
