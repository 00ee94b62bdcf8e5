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

/** The texts as a file or the user wrote them, and the message keys that are stored beside them. */
interface Written<Value> {
  readonly name: Value
  readonly shortHelp: Value
  readonly help: Value
}

/** The three display texts of a record, each as shown, as written and as stock message key. */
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

/** What goes with a text that the user has typed: it stands in the files as it is, and is no key of the game's. */
export const asTyped = (field: (typeof SHOWN_TEXTS)[number], text: string) => ({
  [`${field}Raw`]: text,
  [`${field}Key`]: '',
})

type Named = Partial<DisplayTexts> & { name: string; _isClonedOrRenamed?: boolean }

/** Of a text that is only a key in its file, the page shows the internal name, and so it follows that. */
const followedName = (now: Named, before: Named): Partial<DisplayTexts> =>
  isMessageKey(now.displayNameRaw) && now.displayName === humanizeInternalName(before.name)
    ? { displayName: humanizeInternalName(now.name) }
    : {}

/**
 * A help that only repeats what its record is called. Beside a key of the game's it must go on saying the internal name,
 * or it would be taken for a text of the user's own, and replace the game's. A copy has keys of its own.
 */
function followedHelp(field: 'displayShortHelp' | 'displayHelp', now: Named, before: Named): Partial<DisplayTexts> {
  const text = now[field]
  const raw = now[`${field}Raw`]
  if (!text || ![before.displayName, humanizeInternalName(before.name)].includes(text)) return {}
  const isGames = isMessageKey(raw) && !now._isClonedOrRenamed
  const followed = (!isGames && now.displayName) || humanizeInternalName(now.name)
  return { [field]: followed, ...(raw === text && { [`${field}Raw`]: followed }) }
}

/** The texts that change with the names of a record. */
export function followedTexts(renamed: Named, before: Named): Partial<DisplayTexts> {
  const name = followedName(renamed, before)
  const now = { ...renamed, ...name }
  return { ...name, ...followedHelp('displayShortHelp', now, before), ...followedHelp('displayHelp', now, before) }
}
