/*
 * Defines the fields of an inspiration and the blank record that new ones start from, a small
 * healing one for the user's own character.
 */
import type { AttribModBlock } from './attribMod.ts'

export interface Inspiration {
  name: string
  displayName: string
  description: string
  displayShortHelp: string
  displayHelp: string
  icon: string
  tier: string
  effectType: string
  effectTypes: string[]
  setName: string
  targetType: string
  scaleOverride: number
  secondaryScaleOverride: number
  durationOverride: number
  visualFX: string
  stats: string
  attribMods: AttribModBlock[]
}

/**
 * Each call makes new arrays, so records don't share their lists.
 */
export const newInspiration = (name = ''): Inspiration => ({
  name,
  displayName: '',
  description: '',
  displayShortHelp: '',
  displayHelp: '',
  icon: '',
  tier: 'Small',
  effectType: 'healing',
  effectTypes: ['healing'],
  setName: '',
  targetType: 'Self',
  scaleOverride: 0,
  secondaryScaleOverride: 0,
  durationOverride: 0,
  visualFX: '',
  stats: '',
  attribMods: [],
})

/**
 * Readonly covers only the fields themselves; the arrays inside can still be changed, and that
 * would alter the defaults for everyone who reads them.
 */
export const DEFAULT_INSPIRATION: Readonly<Inspiration> = newInspiration()
