import { fieldsOf, listOf, textOf, toNumberOr } from '../looseValue.ts'
import type { PowerExtras } from '../powerExtras.ts'
import { type CreationStart, seedOf } from '../referenceSeed.ts'
import { type InspirationFamilyKey, readFamilyKey } from './inspirationFamilyKeys.ts'
import { type InspirationAttribMod, normalizeInspirationMod } from './inspirationMod.ts'
import { getInspirationTier, type InspirationTier } from './inspirationTiers.ts'

/** An inspiration, as the user's choices. Everything else that the game needs is derived from the chosen effects. */
export interface Inspiration {
  name: string
  displayName: string
  description: string
  displayShortHelp: string
  displayHelp: string
  /** Empty for the icon that belongs to the effects and the tier. */
  icon: string
  tier: InspirationTier
  effectType: string
  effectTypes: string[]
  /** Empty for the stock set of the tier. */
  setName: string
  targetType: string
  /** 0 stands for the value of the tier, as in the next two fields. */
  scaleOverride: number
  secondaryScaleOverride: number
  durationOverride: number
  visualFX: string
  stats: string
  /** Used only by custom effects. */
  attribMods: InspirationAttribMod[]
  referenceEntryId?: string
  mode?: string
  extras?: PowerExtras
  defFileContent?: string
  versionNote?: string
}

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

export const MAX_INSPIRATION_FAMILIES = 2

/** Returns the one or two effects of an inspiration, also from an incomplete record. */
export function getInspirationFamilyKeys(value: unknown): InspirationFamilyKey[] {
  const { effectType, effectTypes } = fieldsOf(value)
  const chosen: readonly unknown[] = Array.isArray(effectTypes) && effectTypes.length > 0 ? effectTypes : [effectType]
  return [...new Set(chosen.map(readFamilyKey))].slice(0, MAX_INSPIRATION_FAMILIES)
}

export function normalizeInspiration(value: unknown): Inspiration {
  const given = fieldsOf(value)
  const effectTypes = getInspirationFamilyKeys(given)
  const referenceEntryId = textOf(given.referenceEntryId)
  const mode = textOf(given.mode)
  return {
    name: textOf(given.name).trim(),
    displayName: textOf(given.displayName).trim(),
    description: textOf(given.description),
    displayShortHelp: textOf(given.displayShortHelp),
    displayHelp: textOf(given.displayHelp),
    icon: textOf(given.icon),
    tier: getInspirationTier(given.tier).key,
    effectType: effectTypes[0] ?? 'healing',
    effectTypes,
    setName: textOf(given.setName),
    targetType: given.targetType === 'Ally' ? 'Ally' : 'Self',
    scaleOverride: toNumberOr(given.scaleOverride, 0),
    secondaryScaleOverride: toNumberOr(given.secondaryScaleOverride, 0),
    durationOverride: toNumberOr(given.durationOverride, 0),
    visualFX: textOf(given.visualFX),
    stats: textOf(given.stats),
    attribMods: Array.isArray(given.attribMods) ? listOf(given.attribMods).map(normalizeInspirationMod) : [],
    ...(referenceEntryId && { referenceEntryId }),
    ...(mode && { mode }),
    ...(typeof given.extras === 'object' && given.extras !== null && { extras: given.extras }),
  }
}

/** The user's answers from before the form opened. */
export interface InspirationRequest {
  displayName: string
  internalName?: string
  effectType?: string
  effectTypes?: readonly string[]
  tier?: string
  mode?: CreationStart
}

export const createInspirationEntity = ({
  displayName,
  internalName = '',
  effectType,
  effectTypes,
  tier,
  mode = 'scratch',
}: InspirationRequest): Inspiration =>
  normalizeInspiration({
    name: internalName,
    displayName,
    displayShortHelp: displayName,
    tier,
    effectType: effectType || 'healing',
    effectTypes,
    mode,
    extras: { referenceSeed: seedOf(mode) },
  })
