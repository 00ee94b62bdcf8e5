import { textOf } from './looseValue.ts'
import { humanizeInternalName, isMessageKey, isPStringKey, resolveDisplayText } from './messageKeys.ts'

export interface DisplayTexts {
  displayName: string
  displayNameRaw: string
  displayNameKey: string
  displayShortHelp: string
  displayShortHelpRaw: string
  displayShortHelpKey: string
  displayHelp: string
  displayHelpRaw: string
  displayHelpKey: string
}

/** One value for each display text: either the text as written in a file or by the user, or its message key. */
interface Written<Value> {
  readonly name: Value
  readonly shortHelp: Value
  readonly help: Value
}

/** Returns the three display texts of a record, each as shown, as written and as stock message key. */
export function displayTexts(
  raw: Written<string>,
  internalName: string,
  referencePath: string,
  keys?: Written<unknown>,
): DisplayTexts {
  const shown = (text: string, fallback: string) =>
    resolveDisplayText({ displayValue: isMessageKey(text) ? '' : text, internalName, referencePath, fallback })
  const keyOf = (text: string, key: unknown) => textOf(key ?? (isPStringKey(text) ? text : ''))
  return {
    displayName: shown(raw.name, internalName),
    displayNameRaw: raw.name,
    displayNameKey: keyOf(raw.name, keys?.name),
    displayShortHelp: shown(raw.shortHelp, raw.name || internalName),
    displayShortHelpRaw: raw.shortHelp,
    displayShortHelpKey: keyOf(raw.shortHelp, keys?.shortHelp),
    displayHelp: shown(raw.help, raw.name || internalName),
    displayHelpRaw: raw.help,
    displayHelpKey: keyOf(raw.help, keys?.help),
  }
}

const SHOWN_TEXTS = ['displayName', 'displayShortHelp', 'displayHelp'] as const

/** The other fields of a text that the user has typed: it is written to files as it is, and has no message key. */
export const asTyped = (field: (typeof SHOWN_TEXTS)[number], text: string) => ({
  [`${field}Raw`]: text,
  [`${field}Key`]: '',
})

type Named = Partial<DisplayTexts> & { name: string; _isClonedOrRenamed?: boolean }

/** A display name that is only a message key is shown as the internal name, and so it changes with that. */
const followedName = (now: Named, before: Named): Partial<DisplayTexts> =>
  isMessageKey(now.displayNameRaw) && now.displayName === humanizeInternalName(before.name)
    ? { displayName: humanizeInternalName(now.name) }
    : {}

/**
 * A help text that only repeats the record's name changes with it. If its file has one of the game's keys, the text
 * must stay the internal name: any other would count as the user's own and replace the game's. A copy has keys of its
 * own.
 */
function followedHelp(field: 'displayShortHelp' | 'displayHelp', now: Named, before: Named): Partial<DisplayTexts> {
  const text = now[field]
  const raw = now[`${field}Raw`]
  if (!text || ![before.displayName, humanizeInternalName(before.name)].includes(text)) return {}
  const isGames = isMessageKey(raw) && !now._isClonedOrRenamed
  const followed = (!isGames && now.displayName) || humanizeInternalName(now.name)
  return { [field]: followed, ...(raw === text && { [`${field}Raw`]: followed }) }
}

/** Returns the display texts that change when a record is renamed. */
export function followedTexts(renamed: Named, before: Named): Partial<DisplayTexts> {
  const name = followedName(renamed, before)
  const now = { ...renamed, ...name }
  return { ...name, ...followedHelp('displayShortHelp', now, before), ...followedHelp('displayHelp', now, before) }
}
