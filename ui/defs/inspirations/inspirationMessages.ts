/*
 * Builds the message keys of an inspiration and writes its lines for the string table. A key joins
 * a part with a kind such as Help; the part is the set name followed by either the name in files
 * or `Set`. The key of the effects text is missing from what `inspirationMessageKeys` returns, so
 * the writer and `withEffectsText` both get it from `effectsKey`, and a change there affects both
 * directions.
 */
import type { Inspiration } from '#ui/records/inspirations/inspiration.ts'
import { getInspirationSetName, INSPIRATIONS_CATEGORY } from '#ui/records/inspirations/inspirationPower.ts'
import { isCanonicalInspirationSet } from '#ui/records/inspirations/inspirationTiers.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { buildMessageKey } from '#ui/records/messageKeys.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import type { MessageTexts } from '../messages/messageTexts.ts'
import { quoteDefString } from '../text/defText.ts'

const keyOf = (part: string, kind: string) => buildMessageKey(INSPIRATIONS_CATEGORY, part, kind)

const powerPart = (inspiration: Loose<Inspiration>) =>
  `${getInspirationSetName(inspiration)}_${nameInFiles(inspiration)}`

const effectsKey = (inspiration: Loose<Inspiration>) => keyOf(powerPart(inspiration), 'Effects')

/** Adds the text about the effects. It must be looked up by its key, since no definition refers to it. */
export const withEffectsText = (inspiration: object, texts: MessageTexts): object => {
  // The key is lowercased here, so `texts` must hold its keys in lower case for a match.
  const stats = texts.get(effectsKey(inspiration).toLowerCase())
  // With no text or an empty one, the same object comes back and keeps any stats it had.
  return stats ? { ...inspiration, stats } : inspiration
}

export function inspirationMessageKeys(inspiration: Loose<Inspiration>) {
  const power = powerPart(inspiration)
  const set = `${getInspirationSetName(inspiration)}_Set`
  return {
    nameKey: keyOf(power, 'Name'),
    shortHelpKey: keyOf(power, 'ShortHelp'),
    helpKey: keyOf(power, 'Help'),
    attackerHitKey: keyOf(power, 'AttackerHit'),
    setNameKey: keyOf(set, 'Name'),
    setHelpKey: keyOf(set, 'Help'),
  }
}

/** Writes the lines of the string table, unsorted. Only a new powerset needs texts of its own. */
export function writeInspirationMessages(inspiration: Loose<Inspiration>): string {
  const keys = inspirationMessageKeys(inspiration)
  const setName = getInspirationSetName(inspiration)
  const setWords = setName.replaceAll('_', ' ')
  // An empty display name gives way to the name in files, and both help texts fall back on the
  // result.
  const name = inspiration.displayName || nameInFiles(inspiration)
  const stats = textOf(inspiration.stats).trim()

  const messages: (readonly [key: string, text: string])[] = [
    [keys.nameKey, name],
    [keys.shortHelpKey, inspiration.displayShortHelp || name],
    [keys.helpKey, inspiration.displayHelp || inspiration.description || name],
    [keys.attackerHitKey, `${name} hits`],
  ]
  if (!isCanonicalInspirationSet(setName)) {
    messages.push([keys.setNameKey, setWords], [keys.setHelpKey, `Custom inspirations in the ${setWords} set.`])
  }
  // Stats of nothing but white space were trimmed to an empty text above, so they get no line.
  if (stats) messages.push([effectsKey(inspiration), stats])
  return messages.map(([key, text]) => `${key} ${quoteDefString(text)}\n`).join('')
}
