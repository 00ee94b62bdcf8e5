import type { BoostSetDraft } from './boostSetDraft.ts'
import type { EnhancementDraft } from './enhancementDraft.ts'
import { isPString } from './stringField.ts'

/** A set as it is authored. Everything else about it is found out anew, and never stored. */
export interface EnhancementSetContent {
  boostSet: BoostSetDraft
  enhancements: readonly EnhancementDraft[]
}

/** A set as it is stored. */
export interface EnhancementSet extends EnhancementSetContent {
  Name: string
  DisplayName: string
  /** The same once more, as lists and searches of all types know it. */
  displayName: string
  lastSaved: string
}

export const toStoredSet = ({ boostSet, enhancements }: EnhancementSetContent, lastSaved: string): EnhancementSet => {
  const shown = boostSet.DisplayName || boostSet.Name
  return { Name: boostSet.Name, DisplayName: shown, displayName: shown, boostSet, enhancements, lastSaved }
}

/** What a stored set is called on the screen. The message key of a name tells nobody which set it is. */
export const shownSetName = ({ Name, DisplayName }: EnhancementSet): string =>
  isPString(DisplayName) ? Name : DisplayName || Name
