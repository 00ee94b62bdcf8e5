import { importedTextOf, isImported } from '../importedText.ts'
import { normalizeStringFields } from './editStringField.ts'
import type { EnhancementSetContent } from './enhancementSet.ts'
import { readEnhancementSet } from './readEnhancementSet.ts'

function partAsImported(part: object) {
  const importedText = importedTextOf(part)
  return { ...importedText?.reading, importedText }
}

/**
 * Returns an imported set as it was at the import; undefined for any other set. Where an enhancement was added since,
 * it has an empty one, so that all others keep their places.
 */
export function setAsImported({ boostSet, enhancements }: EnhancementSetContent): EnhancementSetContent | undefined {
  if (!isImported(boostSet)) return undefined
  const read = readEnhancementSet({
    boostSet: partAsImported(boostSet),
    enhancements: enhancements.map(enhancement => ({
      ...partAsImported(enhancement),
      // The import found it out from the recipes.
      referenceRewardPath: enhancement.referenceRewardPath,
    })),
  })
  return normalizeStringFields(read.boostSet, read.enhancements, new Set())
}
