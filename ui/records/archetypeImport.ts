/** What a class definition tells about an archetype. A number that the file doesn't give is missing. */
export interface ArchetypeImport {
  name: string
  displayName: string
  description: string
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
