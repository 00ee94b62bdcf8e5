import { findCategoryByIncludePath } from '#ui/records/enhancements/boostSetCategories.ts'
import type { EnhancementAttribMod, EnhancementDraft } from '#ui/records/enhancements/enhancementDraft.ts'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { unknownModKeys } from './enhancementPowerText.ts'
import type { SupportSource } from './recipeLinkage.ts'

type ProcMod = Pick<EnhancementAttribMod, 'Chance' | 'ProcsPerMinute' | 'Requires' | 'Reward' | 'BoostTemplate'>

/** Whether a modifier happens by chance or under conditions, instead of strengthening its power. */
export const isProcBlock = ({ Chance, ProcsPerMinute, Requires, Reward, BoostTemplate }: ProcMod): boolean =>
  toNumberOr(ProcsPerMinute, null) !== null ||
  textOf(Requires).trim() !== '' ||
  textOf(Reward).trim() !== '' ||
  toNumberOr(Chance, 1) < 1 ||
  /^k?false$/i.test(textOf(BoostTemplate))

export interface ProcBlockInfo {
  index: number
  chance: number
  procsPerMinute: number | null
  requires: string | null
  reward: string | null
  unknownKeys: string[]
}

export interface ProcSupport {
  hasProcSupport: boolean
  source: SupportSource
  categoryProcSupport: boolean
  editable: boolean
  procBlocks: ProcBlockInfo[]
  unsupportedBlocks: ProcBlockInfo[]
  linkedProcFields: { slotRequires: string | null }
}

const describeBlock = (mod: EnhancementAttribMod, index: number): ProcBlockInfo => ({
  index,
  chance: toNumberOr(mod.Chance, 1),
  procsPerMinute: toNumberOr(mod.ProcsPerMinute, null),
  requires: textOf(mod.Requires).trim() || null,
  reward: textOf(mod.Reward).trim() || null,
  unknownKeys: unknownModKeys(mod),
})

/** Says whether an enhancement's procs can be edited, which needs a category whose stock sets have procs. */
export function analyzeProcSupport(
  enhancement: Pick<EnhancementDraft, 'AttribMods' | 'extras' | 'referenceRewardPath'>,
  categoryProcSupport: boolean,
): ProcSupport {
  const procBlocks = enhancement.AttribMods.flatMap((mod, index) =>
    isProcBlock(mod) ? [describeBlock(mod, index)] : [],
  )
  const unsupportedBlocks = procBlocks.filter(({ unknownKeys }) => unknownKeys.length > 0)
  const source = enhancement.referenceRewardPath === undefined ? 'generated' : 'reference_derived'
  return {
    hasProcSupport: procBlocks.length > 0,
    source: categoryProcSupport ? source : 'unsupported',
    categoryProcSupport,
    editable: categoryProcSupport && unsupportedBlocks.length === 0,
    procBlocks,
    unsupportedBlocks,
    linkedProcFields: { slotRequires: enhancement.extras.unknownTopLevelFields.SlotRequires ?? null },
  }
}

/** The categories whose stock sets have procs, by their include paths in the catalogue. */
export type ProcDiscovery = Pick<ReadonlySet<string>, 'has'>

/** Whether the stock sets of a category have procs. Servers spell its path in their own letter case. */
export const hasProcs = (discovery: ProcDiscovery, path: string): boolean =>
  discovery.has(findCategoryByIncludePath(path)?.includePath ?? path)

const DEFAULT_PROC: EnhancementAttribMod = {
  Name: 'Proc',
  Table: 'Melee_Ones',
  Aspect: 'kAbs',
  Attrib: 'kSmashing',
  Target: 'kTarget',
  Scale: 0.67,
  Type: 'kMagnitude',
  Delay: 0,
  Duration: 0,
  Period: 0,
  Magnitude: 1,
  Chance: 0.2,
  BoostTemplate: 'kFalse',
  StackType: 'kStack',
  CancelOnMiss: 'kTrue',
  Requires: 'target.isFriend? !',
  ProcsPerMinute: 3.5,
  extras: { unknownFields: {} },
}

/** Makes a new proc from the first modifier of the enhancement or, if it has none, from default values. */
export function createDefaultProc({ AttribMods }: Pick<EnhancementDraft, 'AttribMods'>): EnhancementAttribMod {
  const seed = AttribMods[0] ?? DEFAULT_PROC
  return {
    ...seed,
    Name: `${seed.Name || 'Proc'}_Custom`,
    Chance: seed.Chance ?? 0.2,
    BoostTemplate: 'kFalse',
    ProcsPerMinute: seed.ProcsPerMinute ?? 3.5,
  }
}
