import type { ImportedText } from '../importedText.ts'
import type { AnimationFields } from './animationFields.ts'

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
  /** The lines of its `.pfx` text; older exports of Tessmark and definitions have none. */
  fields?: Partial<AnimationFields>
  sourceTemplateId?: string
  /** Of a record that has left as JSON. */
  importedText?: ImportedText
}
