/**
 * Gives the shape of an NPC record and its starting values: level 1, the type `Contact`, the
 * origin as its place, and empty texts elsewhere. `newNpc` builds a new object at each call, so
 * two records don't share a `spawnLocation`.
 */
export interface Npc {
  name: string
  displayName: string
  description: string
  model: string
  contactFile: string
  visionPhases: string
  ai: string
  stance: string
  type: string
  location: string
  dialog: string
  costume: string
  faction: string
  level: number
  scriptTag: string
  spawnLocation: { x: number; y: number; z: number }
}

export const newNpc = (name = ''): Npc => ({
  name,
  displayName: '',
  description: '',
  model: '',
  contactFile: '',
  visionPhases: '',
  ai: '',
  stance: '',
  type: 'Contact',
  location: '',
  dialog: '',
  costume: '',
  faction: '',
  level: 1,
  scriptTag: '',
  spawnLocation: { x: 0, y: 0, z: 0 },
})

/**
 * One object for all its readers. `Readonly` is shallow and doesn't cover the coordinates, so a
 * record to be edited starts from `newNpc()`.
 */
export const DEFAULT_NPC: Readonly<Npc> = newNpc()
