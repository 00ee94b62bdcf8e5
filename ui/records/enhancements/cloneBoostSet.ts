import { firstFree } from '../nextCopyName.ts'
import type { BoostSetRecord } from './boostSet.ts'
import { boostPath, type EnhancementDraft, enhancementRewardPath, nameInBoostPath } from './enhancementDraft.ts'
import type { EnhancementPowerRecord } from './enhancementPower.ts'
import type { EnhancementSetContent } from './enhancementSet.ts'
import { type Renamings, renameInTexts, withName } from './renameInTexts.ts'
import { STRING_FIELDS, type StringEntityType, type StringFieldName, type StringFields } from './stringField.ts'

interface Renaming {
  original: string
  renamed: string
}

/** The old and new names of everything in a copy. */
export interface RenameLog {
  boostSet: Renaming
  enhancements: readonly Renaming[]
}

/** A stock set and its enhancements as the game has them. */
export interface ReferenceSet {
  boostSet: BoostSetRecord
  enhancements: readonly EnhancementPowerRecord[]
}

/** A copy of a stock set under names of its own. */
export interface ReferenceClone extends EnhancementSetContent {
  renameLog: RenameLog
  referenceOriginal: ReferenceSet
}

/** Returns the letter of a variant: A, B, C and so on. After Z come numbers, from 27. */
export const variantLetter = (index: number): string =>
  index < 26 ? String.fromCodePoint(65 + index) : String(index + 1)

const nextCustomSetName = (base: string, taken: readonly string[]): string => firstFree(`${base}_Custom`, '_', taken)

/** The display fields of a copy. Each starts with the stock text. */
const inheritedFields = (type: StringEntityType, record: { [Field in StringFieldName]?: string }): StringFields =>
  Object.fromEntries(
    STRING_FIELDS[type].map(([field]) => [
      field,
      { mode: 'inherited_reference', textValue: '', originReferenceValue: record[field] || null },
    ]),
  )

/**
 * Returns a name for the copy of an enhancement. It keeps "Crafted" or "Attuned" and the letter; if the letter is
 * taken, it gets the next free one.
 */
function nameCopy({ Name, isAttuned }: EnhancementPowerRecord, index: number, setName: string, taken: Set<string>) {
  const stem = `${isAttuned || Name.includes('Attuned_') ? 'Attuned' : 'Crafted'}_${setName}_`
  const letter = /_([A-F])$/.exec(Name)?.[1] ?? variantLetter(index)
  let name = stem + letter
  for (let next = 0; taken.has(name); next++) name = stem + variantLetter(next)
  taken.add(name)
  return name
}

function copyEnhancement(stock: EnhancementPowerRecord, names: Renamings, renamed: string): EnhancementDraft {
  const draft: EnhancementDraft = {
    ...stock,
    StringFields: inheritedFields('enhancement', stock),
    referenceRewardPath: enhancementRewardPath(stock),
  }
  return withName(renameInTexts(draft, names), renamed)
}

/** Copies a stock set under a free name, and renames its enhancements to match. The user has to pick its category. */
export function cloneBoostSetWithRenaming(reference: ReferenceSet, takenNames: readonly string[]): ReferenceClone {
  const { boostSet, enhancements } = reference
  const setName = nextCustomSetName(boostSet.Name, takenNames)
  const taken = new Set<string>()
  const renamings = enhancements.map((stock, index) => ({
    original: stock.Name,
    renamed: nameCopy(stock, index, setName, taken),
  }))
  const newNames = new Map(renamings.map(({ original, renamed }) => [original, renamed]))
  return {
    boostSet: {
      ...boostSet,
      Name: setName,
      AllowedPowerCategories: '',
      StringFields: inheritedFields('boostSet', boostSet),
      BoostLists: boostSet.BoostLists.map(({ Boosts }) => ({
        // Enhancements that could not be loaded still refer to the stock ones.
        Boosts: Boosts.map(path => boostPath(newNames.get(nameInBoostPath(path)) ?? '') || path),
      })),
    },
    enhancements: enhancements.map((stock, index) => copyEnhancement(stock, newNames, renamings[index]?.renamed ?? '')),
    renameLog: { boostSet: { original: boostSet.Name, renamed: setName }, enhancements: renamings },
    referenceOriginal: reference,
  }
}
