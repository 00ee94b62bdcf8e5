/*
 * Recognizes enhancements of the Hamidon families by name, path, icon and boost flag, and sums up
 * the results for a set. In the other direction, a template gives an enhancement the name, flag
 * and icon by which it is then recognized.
 */
import type { EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'

/** The prefixes of the enhancement families that come from the game's Hamidon raids. */
export const HAMI_PREFIXES = { synthetic_hamidon: 'Synthetic_Hamidon', hamidon: 'Hamidon', hydra: 'Hydra' } as const

export type HamiFamily = keyof typeof HAMI_PREFIXES

const FAMILIES: readonly HamiFamily[] = ['synthetic_hamidon', 'hamidon', 'hydra']
const FLAG = 'kHamidon_Boost'

export interface HamiSupport {
  isHamiSpecialized: boolean
  /**
   * Null also for an enhancement that is special only through its boost flag.
   */
  family: HamiFamily | null
  hasHamidonBoostFlag: boolean
  /**
   * Reported for information; it has no influence on `isHamiSpecialized`.
   */
  hasBoostModAllowedAttrib: boolean
  iconLooksHami: boolean
}

type HamiSigns = Pick<EnhancementDraft, 'Name' | 'FullName' | 'IconName' | 'BoostsAllowed' | 'AttribMods'>

export function detectHamiSupport({ Name, FullName, IconName, BoostsAllowed, AttribMods }: HamiSigns): HamiSupport {
  const name = Name.trim().toLowerCase()
  const path = FullName.toLowerCase()
  const iconLooksHami = IconName.toLowerCase().includes('hamidon')
  // The name decides before the path, and the icon comes last. The start of the name and the dot
  // in the path keep `synthetic_hamidon_` from matching as `hamidon_`.
  const family =
    FAMILIES.find(one => name.startsWith(`${one}_`)) ??
    FAMILIES.find(one => path.includes(`.${one}_`)) ??
    (iconLooksHami ? 'hamidon' : null)
  const hasHamidonBoostFlag = BoostsAllowed.includes(FLAG)
  return {
    isHamiSpecialized: family !== null || hasHamidonBoostFlag,
    family,
    hasHamidonBoostFlag,
    hasBoostModAllowedAttrib: AttribMods.some(({ extras }) => Object.hasOwn(extras.unknownFields, 'BoostModAllowed')),
    iconLooksHami,
  }
}

export interface HamiSpecialization {
  isHamiSpecialized: boolean
  families: HamiFamily[]
  hamiEnhancementCount: number
}

export function summarizeHamiSupport(supports: readonly HamiSupport[]): HamiSpecialization {
  const special = supports.filter(({ isHamiSpecialized }) => isHamiSpecialized)
  // Null becomes an empty list and so vanishes. Three special enhancements with hamidon, null and
  // hamidon give one family but a count of 3.
  const families = new Set(special.flatMap(({ family }) => family ?? []))
  return { isHamiSpecialized: special.length > 0, families: [...families], hamiEnhancementCount: special.length }
}

/** The fields that make an enhancement one of that family. */
export function applyHamiTemplate({ Name, BoostsAllowed, IconName }: HamiSigns, family: HamiFamily) {
  // For hydra, `Rust` becomes `Hydra_Rust`, a blank name becomes `Hydra_Enhancement`, and a name
  // that already starts with `Hydra` is kept.
  const prefix = HAMI_PREFIXES[family]
  const base = Name.trim() || `${prefix}_Enhancement`
  return {
    Name: base.startsWith(prefix) ? base : `${prefix}_${base}`,
    BoostsAllowed: BoostsAllowed.includes(FLAG) ? BoostsAllowed : [...BoostsAllowed, FLAG],
    IconName: IconName || 'E_ICON_HAMIDON_01.tga',
  }
}
