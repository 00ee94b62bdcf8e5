/** A set of enhancements as the game defines it: its enhancements and its bonuses. */
export interface BoostSetRecord {
  Name: string
  DisplayName: string
  GroupName: string
  ConversionGroups: string[]
  MinLevel: number
  MaxLevel: number
  IncludePath: string
  BoostLists: { Boosts: string[] }[]
  Bonuses: BoostSetBonus[]
  /** Lines of its file that no field holds. */
  otherLines?: string[]
}

export interface BoostSetBonus {
  MinBoosts: number
  MaxBoosts: number
  AutoPowers: string[]
  otherLines?: string[]
}

export const newBoostSet = (name = ''): BoostSetRecord => ({
  Name: name,
  DisplayName: '',
  GroupName: '',
  ConversionGroups: [],
  MinLevel: 1,
  MaxLevel: 50,
  IncludePath: '',
  BoostLists: [],
  Bonuses: [],
})
