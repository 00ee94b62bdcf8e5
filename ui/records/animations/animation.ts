import type { CreationStart, ReferenceSeed } from '../referenceSeed.ts'
import { type AnimationFields, newAnimationFields } from './animationFields.ts'

/** The link to the power that an animation is made for. The five fields change together. */
export interface AnimationLinks {
  linkedPowersetId?: string
  linkedArchetypeId?: string
  linkedPowerName?: string
  /** The name of the powerset; empty without one. */
  powerset?: string
  power?: string
}

/** An animation: what players see when a power is used. */
export interface AnimationRecord extends AnimationLinks {
  /** Also the name of the exported file. */
  name: string
  displayName: string
  description: string
  /** The template whose fields were copied. */
  sourceTemplateId: string
  /** Missing in records of the old particle format, until their form has been saved. */
  fields?: AnimationFields
  referenceEntryId?: string
  mode?: CreationStart
  extras?: { referenceSeed?: ReferenceSeed & { attackStyle?: string | null } }
  /** The text of the file that it was imported from. */
  sourceContent?: string
  particleEffects?: readonly unknown[]
  duration?: number
  timing?: string
}

export const newAnimation = (name = ''): AnimationRecord => ({
  name,
  displayName: '',
  description: '',
  sourceTemplateId: '',
  fields: newAnimationFields(),
})

export const isLegacyAnimation = ({ fields, particleEffects, duration, timing }: AnimationRecord): boolean =>
  !fields && (Array.isArray(particleEffects) || typeof duration === 'number' || typeof timing === 'string')
