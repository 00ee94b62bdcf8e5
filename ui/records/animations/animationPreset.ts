/*
 * Defines presets, which wrap a whole animation record with a name and a category, and gives a way
 * to start one and to read a stored one. Reading goes field by field and leaves the animation to
 * its own reader.
 */
import { fieldsOf, textOf } from '../looseValue.ts'
import { type AnimationRecord, newAnimation } from './animation.ts'
import { readAnimationRecord } from './readAnimationRecord.ts'

/** The categories of presets. */
export const PRESET_CATEGORIES = [
  { value: 'custom', label: 'Custom' },
  { value: 'archetype', label: 'By Archetype' },
  { value: 'power_type', label: 'By Power Type' },
] as const

export type PresetCategory = (typeof PRESET_CATEGORIES)[number]['value']

/** A saved animation, from which others can be started. */
export interface AnimationPreset {
  name: string
  displayName: string
  description: string
  category: PresetCategory
  /** The archetype or the power type; empty for a custom one. */
  categoryValue: string
  animationData: AnimationRecord
}

/**
 * The default is evaluated at each call, so new presets don't share an animation. One that is
 * passed in is held by reference, not copied.
 */
export const newAnimationPreset = (animationData = newAnimation()): AnimationPreset => ({
  name: '',
  displayName: '',
  description: '',
  category: 'custom',
  categoryValue: '',
  animationData,
})

export const readAnimationPreset = (stored: object): AnimationPreset => {
  const { name, displayName, description, category, categoryValue, animationData } = fieldsOf(stored)
  // The stored object is spread first, so that unknown fields survive and the checked values win.
  // A category outside the list becomes "custom".
  return {
    ...stored,
    name: textOf(name),
    displayName: textOf(displayName),
    description: textOf(description),
    category: PRESET_CATEGORIES.find(({ value }) => value === category)?.value ?? 'custom',
    categoryValue: textOf(categoryValue),
    animationData: readAnimationRecord(fieldsOf(animationData)),
  }
}
