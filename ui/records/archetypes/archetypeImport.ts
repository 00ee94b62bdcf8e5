/** An archetype as it is read from a class definition. A number that the file doesn't have is missing. */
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
