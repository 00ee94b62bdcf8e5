/*
 * Writes one inherent power as four fragments: its block, its entry in the powerset, the category
 * and the message table. The power is first converted to the record that mechanics use, so the
 * block comes from the shared writer. Block and table both start from that same conversion, which
 * keeps the message keys in one equal to those in the other.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { InherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { INHERENT_POWERS_FILE, INHERENT_SET_PATH } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { fragmentHead, messagesFragment, powersFragment } from '../merge/stockFragments.ts'
import { serializeMessageStore, withKnownKeys } from '../messages/messageStore.ts'
import { escapeDefString, GENERATED_HEADER } from '../text/defText.ts'
import { powersetPowerEntry, writePowerCategoryBlock } from '../text/stockBlocks.ts'
import { inherentPowerRecord } from './inherentPowerRecord.ts'
import { INHERENT_HELP_KEY, INHERENT_NAME_KEY, writeInherentSetBlock } from './inherentSet.ts'
import { serializeInherentPowerBlock } from './mechanicBlocks.ts'
import { collectInherentMessages, inherentMessageKeys } from './mechanicMessages.ts'

type Power = Loose<InherentPower>

/**
 * The name for readers. Paths use `nameInFiles` alone, so a changed display name does not move the
 * power.
 */
const nameOf = (power: Power) => power.displayName || nameInFiles(power)

export function serializeInherentPowerFile(power: Power): ExportFile {
  const content = [
    `// Inherent Power: ${escapeDefString(nameOf(power))}\n`,
    fragmentHead.powers(INHERENT_POWERS_FILE),
    `${GENERATED_HEADER}\n`,
    `${serializeInherentPowerBlock(inherentPowerRecord(power))}\n`,
  ]
  const file = powersFragment(INHERENT_POWERS_FILE, content.join(''), MERGE_INSTRUCTIONS.inherentPowers)
  return withKnownKeys(file, power.extras?.otherLines)
}

export function serializeInherentPowersetsEntry(power: Power): ExportFile {
  // Must equal the path that `inherentPowerRecord` gives the power, or the entry would point to a
  // power that the block does not define. Both are built from the same set path and file name.
  const path = `${INHERENT_SET_PATH}.${nameInFiles(power)}`
  const content = [
    '// FRAGMENT — merges into canonical Inherent.powersets (PowersetsMergeStrategy); not the whole registry.\n',
    `${GENERATED_HEADER}// NAME: Inherent\n// DISPLAYNAME:\n\n`,
    writeInherentSetBlock([powersetPowerEntry(path, toNumberOr(power.level, 0))]),
  ]
  return powersFragment('Inherent.powersets', content.join(''), MERGE_INSTRUCTIONS.inherentPowersets, [
    INHERENT_NAME_KEY,
    INHERENT_HELP_KEY,
  ])
}

/**
 * Does not depend on the power. It lists `Inherent.Fitness` next to the inherent set, unlike the
 * category fragment of a mechanic.
 */
export function serializeInherentCategories(): ExportFile {
  const filename = 'Player_Inherent.categories'
  const content = [
    `${fragmentHead.categories(filename)}${GENERATED_HEADER}\n`,
    writePowerCategoryBlock('Inherent', INHERENT_NAME_KEY, [INHERENT_SET_PATH, 'Inherent.Fitness']),
  ]
  return powersFragment(filename, content.join(''), MERGE_INSTRUCTIONS.categories(filename), [INHERENT_NAME_KEY])
}

/** Writes the string table. The power's block has only message keys, which players would see without this table. */
function serializeInherentPowerMessages(power: Power): ExportFile {
  const record = inherentPowerRecord(power)
  const name = nameOf(power)
  // The help text falls back from the display help to the description and then to the name, so its
  // key does not end up with an empty text.
  const messages = collectInherentMessages([record], name, power.displayHelp || power.description || name)
  const { displayShortHelpKey } = inherentMessageKeys(record)
  // Runs after the collection, which is given only a name and a help text, and puts the power's
  // own short help in place. If there is no short help key, nothing is stored.
  if (displayShortHelpKey) messages.set(displayShortHelpKey, power.displayShortHelp || name)
  const lead = [`// Message strings for Inherent Power: ${escapeDefString(name)}\n`, fragmentHead.messages()]
  return messagesFragment('Player_Inherent.ms', serializeMessageStore(messages, lead.join('')))
}

/**
 * The same four file names, in the same order, as the basic files of a mechanic.
 */
export const buildInherentPowerExports = (power: Power): ExportFile[] => [
  serializeInherentPowerFile(power),
  serializeInherentPowersetsEntry(power),
  serializeInherentCategories(),
  serializeInherentPowerMessages(power),
]
