/*
 * Turns the text of BoostSet blocks into records in one pass over the lines. The parser tracks the
 * brace depth: lines at depth 1 belong to the set, those at depth 2 to the boost list or bonus
 * that is open. The line readers fill that object in place, and it is added to its parent when its
 * closing brace comes.
 */
import { type BoostSetBonus, type BoostSetRecord, newBoostSet } from '#ui/records/enhancements/boostSet.ts'
import { isHeader, scanLines, splitLine, unquote } from '../text/scanLines.ts'

/** Keeps a line that has no field in the record. A single word isn't kept, because it is the header of a block. */
const keepOther = (record: { otherLines?: string[] }, line: string) => {
  if (/\s/.test(line)) record.otherLines = [...(record.otherLines ?? []), line]
}

/**
 * Gives NaN for a missing text or one that doesn't start with a number.
 */
const toInteger = (text = '') => Number.parseInt(text, 10)

function readSetLine(set: BoostSetRecord, line: string): void {
  const { key, value } = splitLine(line)
  const text = unquote(value).replace(/\\(["\\])/g, '$1')
  if (key === 'Name' || key === 'DisplayName' || key === 'GroupName') set[key] = text
  else if (key === 'MinLevel' || key === 'MaxLevel') set[key] = toInteger(text)
  else if (key === 'ConversionGroups') set[key] = text.split(',').map(group => group.trim())
  else if (key === 'include') set.IncludePath = text
  else keepOther(set, line)
}

/**
 * Each AutoPowers line adds one power, while a repeated MinBoosts or MaxBoosts replaces the
 * earlier value.
 */
function readBonusLine(bonus: BoostSetBonus, line: string): void {
  const { key, words } = splitLine(line)
  const word = unquote(words[0] ?? '')
  if (key === 'MinBoosts' || key === 'MaxBoosts') bonus[key] = toInteger(word)
  else if (key !== 'AutoPowers') keepOther(bonus, line)
  else if (word) bonus.AutoPowers.push(word)
}

function readBoostLine(boosts: string[], line: string): void {
  const { key, words } = splitLine(line)
  const path = unquote(words[0] ?? '')
  if (key === 'Boosts' && path) boosts.push(path)
}

/** Reads every closed `BoostSet` block. */
export function parseBoostSets(text: string): BoostSetRecord[] {
  const found: BoostSetRecord[] = []
  let set: BoostSetRecord | undefined
  let boosts: string[] | undefined
  let bonus: BoostSetBonus | undefined
  let depth = 0
  for (const line of scanLines(text)) {
    if (isHeader(line, 'BoostSet')) {
      const name = unquote(line.slice('BoostSet'.length))
      set = newBoostSet(name === 'BoostSet' ? '' : name)
      boosts = undefined
      bonus = undefined
    } else if (line === '{') depth++
    else if (line === '}') {
      depth--
      // Reaching depth 1 ends a list or bonus, and reaching depth 0 ends the set. A brace that
      // closes something deeper ends neither, so the open list or bonus has to survive it.
      if (depth > 1 || depth < 0) continue
      if (depth === 0 && set) found.push(set)
      if (depth === 1 && boosts) set?.BoostLists.push({ Boosts: boosts })
      if (depth === 1 && bonus) set?.Bonuses.push(bonus)
      if (depth === 0) set = undefined
      boosts = undefined
      bonus = undefined
    } else if (line === 'BoostLists') {
      // Clearing the other one keeps boosts and bonus from being set together, so a closing brace
      // adds only one of them.
      boosts = []
      bonus = undefined
    } else if (line === 'Bonuses') {
      boosts = undefined
      bonus = { MinBoosts: 0, MaxBoosts: 0, AutoPowers: [] }
    } else if (depth === 1 && set && !boosts && !bonus) readSetLine(set, line)
    else if (depth === 2 && boosts) readBoostLine(boosts, line)
    else if (depth === 2 && bonus) readBonusLine(bonus, line)
  }
  return found
}
