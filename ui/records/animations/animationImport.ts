export interface AnimationParticle {
  name: string
  type: string
  color: string
  size: number
  intensity: number
}

/** What a file tells about an animation. */
export interface AnimationImport {
  name: string
  displayName: string
  description: string
  duration: number
  looping: boolean
  timing: string
  archetype: string
  powerset: string
  power: string
  powerType: string
  entityType: string
  particleEffects: unknown[]
  /** The lines of its `.pfx` text. Only Tessmark's own exports hold them. */
  fields?: Record<string, unknown>
}
