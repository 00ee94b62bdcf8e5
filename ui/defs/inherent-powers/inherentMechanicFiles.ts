/*
 * Builds the export files of an inherent mechanic as fragments to be merged into larger definition
 * files. The mechanic's powers are split by path into inherent powers and stack counters, and each
 * group gets its own powers, powersets and messages. The categories fragment is the same for every
 * mechanic. Powers, set entries and messages of a group must come from the same split, so that
 * they speak of the same powers.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { type InherentMechanic, isStackCounter } from '#ui/records/inherent-powers/inherentMechanic.ts'
import {
  INHERENT_POWERS_FILE,
  INHERENT_SET_PATH,
  type PowerRecord,
} from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf } from '#ui/records/looseValue.ts'
import { TEMPORARY_POWERS_SET } from '#ui/records/temporary-powers/temporaryPower.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { fragmentHead, messagesFragment, powersFragment } from '../merge/stockFragments.ts'
import { serializeMessageStore } from '../messages/messageStore.ts'
import type { BlockRow } from '../text/blockRows.ts'
import { escapeDefString, GENERATED_HEADER } from '../text/defText.ts'
import { powersetPowerEntry, writePowerCategoryBlock, writePowerSetBlock } from '../text/stockBlocks.ts'
import { INHERENT_HELP_KEY, INHERENT_NAME_KEY, writeInherentSetBlock } from './inherentSet.ts'
import { serializeInherentPowerBlock } from './mechanicBlocks.ts'
import { collectInherentMessages } from './mechanicMessages.ts'
import { buildInjectionSpecFragment } from './stackInjection.ts'

type Mechanic = Loose<InherentMechanic>
type Powers = readonly Loose<PowerRecord>[]

const isCounter = ({ path }: Loose<PowerRecord>) => isStackCounter({ path: textOf(path) })
/**
 * This filter and the next are exact opposites, so each power lands in one group and in one set of
 * files.
 */
const inherentPowers = ({ powers }: Mechanic): Powers => listOf(powers).filter(power => !isCounter(power))
const stackCounters = ({ powers }: Mechanic): Powers => listOf(powers).filter(isCounter)

/**
 * Used for comment lines in the output, where the name has to be escaped.
 */
const labelOf = ({ displayName, name }: Mechanic) => escapeDefString(displayName || name)

const entriesOf = (powers: Powers) => powers.map(({ path }) => powersetPowerEntry(textOf(path)))

/**
 * The label comes first, then the merge notice for the file, the generated header and one block
 * for each power. With no powers the head is still written.
 */
const writePowers = (about: string, filename: string, powers: Powers) =>
  [
    `// ${about}\n`,
    fragmentHead.powers(filename),
    `${GENERATED_HEADER}\n`,
    ...powers.map(power => `${serializeInherentPowerBlock(power)}\n`),
  ].join('')

export function buildInherentPowersFragment(mechanic: Mechanic): ExportFile {
  const content = writePowers(`Inherent Mechanic: ${labelOf(mechanic)}`, INHERENT_POWERS_FILE, inherentPowers(mechanic))
  return powersFragment(INHERENT_POWERS_FILE, content, MERGE_INSTRUCTIONS.inherentPowers)
}

/**
 * Takes only the stack counters. They live in the temporary powers set and so need a file apart
 * from the inherent powers.
 */
function buildCounterPowersFragment(mechanic: Mechanic): ExportFile {
  const filename = 'Temporary_Powers_Temporary_Powers.powers'
  const about = `Stack counters for Inherent Mechanic: ${labelOf(mechanic)}`
  return powersFragment(
    filename,
    writePowers(about, filename, stackCounters(mechanic)),
    MERGE_INSTRUCTIONS.temporaryPowers,
  )
}

const powersetsHead = (category: string) =>
  [
    `// FRAGMENT — Powers entries merge into canonical ${category}.powersets; this is never the whole registry.\n`,
    `${GENERATED_HEADER}// NAME: ${category}\n// DISPLAYNAME: \n\n`,
  ].join('')

/**
 * The two keys are the set's own name and help. They are handed over separately because the
 * messages fragment is filled from the powers alone and does not contain them.
 */
export const buildInherentPowersetsFragment = (mechanic: Mechanic): ExportFile =>
  powersFragment(
    'Inherent.powersets',
    powersetsHead('Inherent') + writeInherentSetBlock(entriesOf(inherentPowers(mechanic))),
    MERGE_INSTRUCTIONS.inherentPowersets,
    [INHERENT_NAME_KEY, INHERENT_HELP_KEY],
  )

/**
 * These keys must match in the rows of the set and in the list passed with the fragment, so both
 * use the constants.
 */
const COUNTER_NAME_KEY = 'P469686830'
const COUNTER_HELP_KEY = 'P1666919439'

/**
 * The rows do not depend on a record, which is why they take null. Text values bring their own
 * quotes, while `True` and `False` are written bare.
 */
const COUNTER_SET_ROWS: readonly BlockRow<null>[] = [
  ['Name', () => '"Temporary_Powers"'],
  ['DisplayName', () => `"${COUNTER_NAME_KEY}"`],
  ['DisplayShortHelp', () => `"${COUNTER_NAME_KEY}"`],
  ['DisplayHelp', () => `"${COUNTER_HELP_KEY}"`],
  ['Shared', () => 'True'],
  ['ShowInManage', () => 'False'],
  ['ShowInInfo', () => 'False'],
  ['IconName', () => '"Temporary_Powers_set.ico"'],
]

const buildCounterPowersetsFragment = (mechanic: Mechanic): ExportFile =>
  powersFragment(
    'Temporary_Powers.powersets',
    powersetsHead('Temporary_Powers') +
      writePowerSetBlock(TEMPORARY_POWERS_SET, COUNTER_SET_ROWS, null, entriesOf(stackCounters(mechanic))),
    MERGE_INSTRUCTIONS.temporaryPowersets,
    [COUNTER_NAME_KEY, COUNTER_HELP_KEY],
  )

/**
 * Takes no mechanic, since the category lists the whole set and not single powers. Only the name
 * key is passed along, as the block has no help text.
 */
function buildInherentCategoriesFragment(): ExportFile {
  const filename = 'Player_Inherent.categories'
  const content = [
    `// FRAGMENT — unions into canonical ${filename} (already covers Inherent.Inherent).\n${GENERATED_HEADER}\n`,
    writePowerCategoryBlock('Inherent', INHERENT_NAME_KEY, [INHERENT_SET_PATH]),
  ]
  return powersFragment(filename, content.join(''), MERGE_INSTRUCTIONS.categories(filename), [INHERENT_NAME_KEY])
}

/**
 * An empty display name falls back to the name and then to a fixed text, and an empty description
 * falls back to that result, so neither text is blank. Only the comment line gets the escaped
 * name.
 */
function writeMessages(mechanic: Mechanic, about: string, table: string, powers: Powers): string {
  const name = mechanic.displayName || mechanic.name || 'Inherent Mechanic'
  const lead = [`// Message strings for ${about}: ${escapeDefString(name)}\n`, fragmentHead.messages(table)]
  return serializeMessageStore(collectInherentMessages(powers, name, mechanic.description || name), lead.join(''))
}

export const buildInherentMessagesFragment = (mechanic: Mechanic): ExportFile =>
  messagesFragment(
    'Player_Inherent.ms',
    writeMessages(mechanic, 'Inherent Mechanic', 'player', inherentPowers(mechanic)),
  )

const buildCounterMessagesFragment = (mechanic: Mechanic): ExportFile =>
  messagesFragment(
    'Player_Temporary_Powers.ms',
    writeMessages(mechanic, 'stack counters of Inherent Mechanic', 'temporary', stackCounters(mechanic)),
  )

/**
 * These three belong together: the powers, their entries in the set and their texts. They are
 * built only if the mechanic has at least one counter.
 */
const COUNTER_FRAGMENTS = [buildCounterPowersFragment, buildCounterPowersetsFragment, buildCounterMessagesFragment]

/** The fragments of a mechanic, with those for stack counters and changed attacks if it has any. */
export const buildInherentMechanicExports = (mechanic: Mechanic): ExportFile[] => [
  buildInherentPowersFragment(mechanic),
  buildInherentPowersetsFragment(mechanic),
  buildInherentCategoriesFragment(),
  buildInherentMessagesFragment(mechanic),
  ...(stackCounters(mechanic).length > 0 ? COUNTER_FRAGMENTS.map(build => build(mechanic)) : []),
  ...(mechanic.injection ? [buildInjectionSpecFragment(mechanic, mechanic.injection)] : []),
]
