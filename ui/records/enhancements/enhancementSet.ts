import type { BoostSetDraft } from './boostSetDraft.ts'
import type { EnhancementDraft } from './enhancementDraft.ts'
import { isPString } from './stringField.ts'

/** The content of a set while it is edited. Everything else is calculated from it, and never stored. */
export interface EnhancementSetContent {
  boostSet: BoostSetDraft
  enhancements: readonly EnhancementDraft[]
}

/** A set as it is stored. */
export interface EnhancementSet extends EnhancementSetContent {
  Name: string
  DisplayName: string
  /** A copy, in the field that lists and searches of all kinds use. */
  displayName: string
  lastSaved: string
}

export const toStoredSet = ({ boostSet, enhancements }: EnhancementSetContent, lastSaved: string): EnhancementSet => {
  const shown = boostSet.DisplayName || boostSet.Name
  return { Name: boostSet.Name, DisplayName: shown, displayName: shown, boostSet, enhancements, lastSaved }
}

/**
 * The name of a stored set on the screen. If its display name is a message key, which tells users nothing, it is the
 * internal name.
 */
export const shownSetName = ({ Name, DisplayName }: EnhancementSet): string =>
  isPString(DisplayName) ? Name : DisplayName || Name
