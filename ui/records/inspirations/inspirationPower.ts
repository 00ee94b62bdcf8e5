import type { Loose } from '../loose.ts'
import { listOf, textOf, toNumberOr } from '../looseValue.ts'
import { nameInFiles } from '../nameInFiles.ts'
import { getInspirationFamilyKeys, type Inspiration } from './inspiration.ts'
import { type EffectFamily, findDualInspirationPair, getEffectFamily } from './inspirationFamilies.ts'
import { type InspirationAttribMod, normalizeInspirationMod } from './inspirationMod.ts'
import {
  baseTierOfSet,
  getInspirationTier,
  type InspirationTier,
  isCanonicalInspirationSet,
} from './inspirationTiers.ts'

/** The parts of an inspiration's definition that are derived from the choices in its record. */

export const INSPIRATIONS_CATEGORY = 'Inspirations'
export const INSPIRATIONS_CATEGORY_NAME_KEY = 'P1964947751'

type Choices = Loose<Inspiration>

export const getInspirationFamilies = (inspiration: Choices): EffectFamily[] =>
  getInspirationFamilyKeys(inspiration).map(getEffectFamily)

export const isDualInspiration = (inspiration: Choices): boolean => getInspirationFamilyKeys(inspiration).length === 2

/** Returns the name of the powerset that the inspiration belongs to. */
export const getInspirationSetName = (inspiration: Choices): string =>
  nameInFiles(inspiration, 'setName') ||
  `${getInspirationTier(inspiration.tier).key}${isDualInspiration(inspiration) ? '_Dual' : ''}`

export function getInspirationIconName(inspiration: Choices): string {
  const icon = textOf(inspiration.icon).trim()
  if (icon) return icon
  const keys = getInspirationFamilyKeys(inspiration)
  const pair = findDualInspirationPair(keys)
  const stem = pair ? `Inspiration_Dual_${pair.iconInfix}` : getEffectFamily(keys[0]).defaultIcon
  return `${stem}_${getInspirationTier(inspiration.tier).iconSuffix}.tga`
}

export const getInspirationVisualFX = (inspiration: Choices): string =>
  textOf(inspiration.visualFX).trim() || getEffectFamily(getInspirationFamilyKeys(inspiration)[0]).visualFX

/** Returns further keys of the power. Players can cancel every dual inspiration that lasts for a while. */
export function getInspirationHeaderFields(inspiration: Choices): Readonly<Record<string, string>> {
  const families = getInspirationFamilies(inspiration)
  const { key } = getInspirationTier(inspiration.tier)
  const isCancelable = families.length === 2 && families.some(({ tierDurations }) => tierDurations[key] > 0)
  return Object.assign({}, ...families.map(({ headerFields }) => headerFields), isCancelable && { Cancelable: 'kTrue' })
}

/**
 * Returns the modes in which the power can't be used. The one for the size depends on the stock set, not on the tier.
 */
export function getInspirationModesDisallowed(inspiration: Choices): string[] {
  const setName = getInspirationSetName(inspiration)
  return [
    'kDisable_All',
    'kDisable_Inspiration',
    ...getInspirationFamilies(inspiration).flatMap(({ extraDisableModes }) => extraDisableModes ?? []),
    ...(isCanonicalInspirationSet(setName) ? [getInspirationTier(baseTierOfSet(setName)).disableMode] : []),
  ]
}

export const DUAL_SCALE_FACTOR = 0.75
export const DUAL_BUFF_DURATION = 300

/**
 * Returns the strength of an effect in a dual inspiration, where it is weaker than alone. It has four decimals, cut off
 * and not rounded.
 */
export const dualInspirationScale = (scale: number): number =>
  Math.floor(scale * DUAL_SCALE_FACTOR * 10_000 + 0.000001) / 10_000

export const isForAlly = ({ targetType }: Choices): boolean => targetType === 'Ally'

/** Stock inspirations affect whoever eats them. One for an ally has to affect the ally. */
const aimed = (inspiration: Choices, mods: readonly InspirationAttribMod[]) =>
  isForAlly(inspiration) ? mods.map(mod => ({ ...mod, target: 'kTarget' })) : mods

function buildFamilyMods(family: EffectFamily, inspiration: Choices, tier: InspirationTier, isDual: boolean) {
  if (family.key === 'custom') return listOf(inspiration.attribMods)
  const scale = toNumberOr(inspiration.scaleOverride, 0) || family.tierScales[tier]
  const duration = toNumberOr(inspiration.durationOverride, 0) || family.tierDurations[tier]
  const secondaryScale = family.tierSecondaryScales
    ? toNumberOr(inspiration.secondaryScaleOverride, 0) || family.tierSecondaryScales[tier]
    : 0
  const mods =
    isDual && family.buildDualMods
      ? family.buildDualMods(
          tier,
          dualInspirationScale(scale),
          duration > 0 ? DUAL_BUFF_DURATION : duration,
          secondaryScale,
        )
      : family.buildMods(tier, scale, duration, secondaryScale)
  return aimed(inspiration, mods)
}

/** Returns every effect of the inspiration, in the order of the file. */
export function buildInspirationAttribMods(inspiration: Choices): InspirationAttribMod[] {
  const families = getInspirationFamilies(inspiration)
  const tier = getInspirationTier(inspiration.tier).key
  return families
    .flatMap<unknown>(family => buildFamilyMods(family, inspiration, tier, families.length === 2))
    .map(normalizeInspirationMod)
}
