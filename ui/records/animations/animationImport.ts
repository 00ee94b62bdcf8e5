import type { ImportedText } from '../importedText.ts'
import type { AnimationFields } from './animationFields.ts'

export interface AnimationParticle {
  name: string
  type: string
  color: string
  size: number
  intensity: number
}

/** An animation as it is read from a file. */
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
  /** Only for a record that was exported as JSON. */
  importedText?: ImportedText
}
