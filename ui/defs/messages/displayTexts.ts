/*
 * Turns the raw name, short help and help of a record into nine fields: for each, the text to
 * show, the value as written and its stock message key. A stock key isn't shown to readers; a text
 * made from the record's names takes its place.
 */
import { isPStringKey, resolveDisplayText } from './messageKeys.ts'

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

const keyOf = (raw: string) => (isPStringKey(raw) ? raw : '')

/** The three display texts of a record, each as shown, as written and as stock message key. */
export function displayTexts(
  raw: { name: string; shortHelp: string; help: string },
  internalName: string,
  referencePath: string,
): DisplayTexts {
  const nameKey = keyOf(raw.name)
  const shortHelpKey = keyOf(raw.shortHelp)
  const helpKey = keyOf(raw.help)
  // One replacement serves all three fields, so an empty help shows the same text as an empty
  // name.
  const instead = resolveDisplayText({ internalName, referencePath, fallback: raw.name })
  return {
    displayName: nameKey ? instead : raw.name || instead,
    displayNameRaw: raw.name,
    displayNameKey: nameKey,
    displayShortHelp: shortHelpKey ? instead : raw.shortHelp || instead,
    displayShortHelpRaw: raw.shortHelp,
    displayShortHelpKey: shortHelpKey,
    displayHelp: helpKey ? instead : raw.help || instead,
    displayHelpRaw: raw.help,
    displayHelpKey: helpKey,
  }
}
