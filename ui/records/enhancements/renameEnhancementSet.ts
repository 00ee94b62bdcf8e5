import { addToLists, followInLists } from './boostLists.ts'
import { changeEnhancement, scopeOf, settledName } from './editEnhancementSet.ts'
import { renewMessageIds } from './editStringField.ts'
import { boostPath, nameInBoostPath } from './enhancementDraft.ts'
import type { EnhancementSetContent } from './enhancementSet.ts'
import { renameFirst, renameInTexts, withName } from './renameInTexts.ts'

/** Renames the set, and replaces its last name that was not empty everywhere in its enhancements. */
export function renameBoostSet(
  { boostSet, enhancements }: EnhancementSetContent,
  from: string,
  to: string,
  reservedIds: Set<string>,
): EnhancementSetContent {
  if (!to) return { boostSet: { ...boostSet, Name: to }, enhancements }
  const names = new Map([[from, to]])
  for (const name of enhancements.map(settledName)) names.set(name, renameFirst(name, from, to))
  const BoostLists = boostSet.BoostLists.map(({ Boosts }) => ({
    Boosts: Boosts.map(path => boostPath(names.get(nameInBoostPath(path)) ?? '') || path),
  }))
  return {
    boostSet: { ...boostSet, Name: to, BoostLists },
    enhancements: enhancements.map((enhancement, index) => {
      const renamed = withName(renameInTexts(enhancement, names), names.get(settledName(enhancement)) ?? '')
      // An empty name stays empty. The path still has the name that it had before.
      const named = enhancement.Name ? renamed : { ...renamed, Name: '' }
      return renewMessageIds(named, scopeOf(to, index, reservedIds))
    }),
  }
}

/** Renames one enhancement, also in its path, in the requirements of others and in the lists of the set. */
export function renameEnhancement(
  content: EnhancementSetContent,
  index: number,
  to: string,
  reservedIds: Set<string>,
): EnhancementSetContent {
  const { boostSet, enhancements } = content
  const old = enhancements[index]
  if (!old || !to) return changeEnhancement(content, index, enhancement => ({ ...enhancement, Name: to }))

  const from = settledName(old)
  const names = new Map([[from, to]])
  const hasNamesake = enhancements.some((other, at) => at !== index && settledName(other) === from)
  return {
    boostSet: { ...boostSet, BoostLists: addToLists(followInLists(boostSet.BoostLists, from, to, hasNamesake), to) },
    enhancements: enhancements.map((enhancement, at) => {
      if (at !== index) return hasNamesake ? enhancement : renameInTexts(enhancement, names)
      const renamed = withName(renameInTexts(enhancement, names), to)
      return renewMessageIds(renamed, scopeOf(boostSet.Name, index, reservedIds))
    }),
  }
}
