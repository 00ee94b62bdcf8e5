import { boostPath, type EnhancementAttribMod, type EnhancementDraft } from './enhancementDraft.ts'
import { isPString } from './stringField.ts'

const escaped = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')

/** Matches the names only as whole words. */
const pattern = (names: string, flags = '') => new RegExp(`(?<![A-Za-z0-9])(?:${names})(?![A-Za-z0-9])`, flags)

/**
 * Replaces the set's name in the name of an enhancement. Only its first occurrence counts, because the letter at the
 * end may read the same. An enhancement that was added before the set had a name gets it inserted.
 */
export const renameFirst = (name: string, from: string, to: string): string =>
  name.replace(from ? pattern(escaped(from)) : /^(?:Attuned_)?(?=_)/, kind => (from ? to : kind + to))

/** New names by the old ones. */
export type Renamings = ReadonlyMap<string, string>

/**
 * Replaces names in a text, but only as whole words: a set called "Bo" is no part of "Boosts". The "Boosts" at the
 * start of every path is never replaced, even if a set has that name.
 */
function replaceNames(text: string, names: Renamings): string {
  const known = [...names.keys()].filter(name => name && text.includes(name))
  if (known.length === 0) return text
  const longestFirst = known.toSorted((one, other) => other.length - one.length).map(escaped)
  return text.replace(pattern(`(?!Boosts\\.)(?:${longestFirst.join('|')})`, 'g'), name => names.get(name) ?? name)
}

/** Sets the name of an enhancement, and its path. A name that starts with "Crafted" or "Attuned" sets the kind too. */
export const withName = (enhancement: EnhancementDraft, Name: string): EnhancementDraft => ({
  ...enhancement,
  Name,
  FullName: boostPath(Name),
  isAttuned: /^(Crafted|Attuned)_/.test(Name) ? Name.startsWith('Attuned_') : enhancement.isAttuned,
})

type Texts = Readonly<Record<string, string>>

/**
 * Replaces the names of sets and enhancements in every text of an enhancement that may contain them, except its own
 * name. Tables, flags, icons, message keys and the stock path belong to the game, so they stay even if they read the
 * same.
 */
export function renameInTexts(enhancement: EnhancementDraft, names: Renamings): EnhancementDraft {
  const rename = (text: string) => replaceNames(text, names)
  const renameShown = (text: string) => (isPString(text) ? text : rename(text))
  const renameAll = (texts: Texts) =>
    Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, rename(text)]))
  const renameMod = (mod: EnhancementAttribMod): EnhancementAttribMod => ({
    ...mod,
    Name: rename(mod.Name),
    ...(mod.Requires && { Requires: rename(mod.Requires) }),
    ...(mod.Reward && { Reward: rename(mod.Reward) }),
  })
  return {
    ...enhancement,
    DisplayName: renameShown(enhancement.DisplayName),
    DisplayShortHelp: renameShown(enhancement.DisplayShortHelp),
    DisplayHelp: renameShown(enhancement.DisplayHelp),
    StringFields: Object.fromEntries(
      Object.entries(enhancement.StringFields).map(([field, state]) => [
        field,
        { ...state, textValue: rename(state.textValue) },
      ]),
    ),
    AttribMods: enhancement.AttribMods.map(renameMod),
    extras: { ...enhancement.extras, unknownTopLevelFields: renameAll(enhancement.extras.unknownTopLevelFields) },
  }
}
