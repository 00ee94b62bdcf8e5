import type { PowerRecord } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf } from '#ui/records/looseValue.ts'
import { buildMessageKey } from '#ui/records/messageKeys.ts'

const segmentsOf = ({ path }: Loose<PowerRecord>) => textOf(path).split('.')

export const powerNameOf = (power: Loose<PowerRecord>): string => power.name || (segmentsOf(power).at(-1) ?? '')

/** The message keys of a power's name and helps. Missing ones are made from its path, and null stays null. */
export function inherentMessageKeys(power: Loose<PowerRecord>) {
  const keyOf = (key: string | null | undefined, kind: string) =>
    key === null ? null : key || buildMessageKey(segmentsOf(power)[0] || 'Inherent', powerNameOf(power), kind)
  return {
    displayNameKey: keyOf(power.displayNameKey, 'Name'),
    displayShortHelpKey: keyOf(power.displayShortHelpKey, 'ShortHelp'),
    displayHelpKey: keyOf(power.displayHelpKey, 'Help'),
  }
}

/** The texts of all message keys that the powers refer to. A key that is used twice keeps its first text. */
export function collectInherentMessages(
  powers: readonly Loose<PowerRecord>[],
  nameText: string,
  helpText: string,
): Map<string, string> {
  const messages = new Map<string, string>()
  const add = (key: string | null | undefined, text: string) => {
    const trimmed = textOf(key).trim()
    // A value with blanks is the text itself, not a key.
    if (trimmed && !/\s/.test(trimmed) && !messages.has(trimmed)) messages.set(trimmed, text || nameText)
  }
  for (const power of powers) {
    const keys = inherentMessageKeys(power)
    add(keys.displayNameKey, nameText)
    add(keys.displayShortHelpKey, nameText)
    add(keys.displayHelpKey, helpText)
    add(power.displayTargetShortHelpKey, nameText)
    add(power.displayTargetHelpKey, helpText)
    for (const [index, mod] of listOf(power.attribMods).entries()) {
      add(mod.displayAttackerHitKey, `${nameText} hits`)
      add(mod.displayVictimHitKey, `${nameText}: ${index + 1} ${index === 0 ? 'stack' : 'stacks'}`)
      add(mod.displayShortHelpKey, nameText)
      add(mod.displayHelpKey, helpText)
    }
  }
  return messages
}
