/** A pet that comes with a powerset. */
export interface Pet {
  name: string
  displayName: string
  tier: number
  hitPoints: number
  damageType: string
  abilities: string
}

export const newPet = (name = ''): Pet => ({
  name,
  displayName: '',
  tier: 1,
  hitPoints: 500,
  damageType: 'Lethal',
  abilities: '',
})

export const DEFAULT_PET: Readonly<Pet> = newPet()
