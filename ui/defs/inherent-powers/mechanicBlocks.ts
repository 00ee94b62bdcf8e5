/*
 * Turns a power record into the text of a Power block. The name and the message keys are settled
 * first, then come the known fields in a fixed order, the extra fields, the modifiers as nested
 * blocks and last the unknown blocks. Powers and modifiers share one formatter, and a value
 * without text gets no line.
 */
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import {
  ATTRIB_MOD_FIELD_ORDER,
  ATTRIB_MOD_QUOTED_FIELDS,
  type MechanicAttribMod,
} from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import {
  INHERENT_SET_PATH,
  POWER_FIELD_ORDER,
  POWER_QUOTED_FIELDS,
  type PowerRecord,
} from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf } from '#ui/records/looseValue.ts'
import { writeBlocks, writeLine } from '../text/blockRows.ts'
import { formatUnknownFieldValue, oneLine, quoteDefPath, quoteDefString } from '../text/defText.ts'
import { writeSortedFields } from '../text/sortedFields.ts'
import { inherentMessageKeys, powerNameOf } from './mechanicMessages.ts'

const PATH_KEYS: ReadonlySet<string> = new Set(['VisualFX', 'IconName'])
const PADDED_KEYS: ReadonlySet<string> = new Set(['Name', 'Table'])

/**
 * Undefined tells the caller to leave the line out. Padding applies to quoted text only and counts
 * the quotation marks: a quoted name of 12 characters gets 18 blanks after it.
 */
function formatMappedFieldValue(key: string, value: unknown, quotedKeys: ReadonlySet<string>): string | undefined {
  const text = formatUnknownFieldValue(value)
  if (text === undefined || !quotedKeys.has(key)) return text
  const quoted = PATH_KEYS.has(key) ? quoteDefPath(text) : quoteDefString(text)
  return PADDED_KEYS.has(key) ? quoted.padEnd(30) : quoted
}

const MOD_KEYS: ReadonlySet<string> = new Set(ATTRIB_MOD_FIELD_ORDER.map(([key]) => key))
/**
 * Passed to writeSortedFields so that it can tell a known key from an extra one.
 */
const POWER_KEYS: ReadonlySet<string> = new Set(POWER_FIELD_ORDER.map(([key]) => key))

const MOD_FORM = { keyWidth: 20, tabs: 2 }
const POWER_FORM = { keyWidth: 20 }

export function serializeAttribModBlock(mod: Loose<MechanicAttribMod>): string {
  // The suppress field holds a list and gives one line for each entry, so two entries repeat the
  // key and an empty list writes nothing. Other fields are wrapped in a list of one to take the
  // same steps.
  const lines = ATTRIB_MOD_FIELD_ORDER.flatMap(([key, field]) =>
    (field === 'suppress' ? listOf(mod.suppress) : [mod[field]])
      .map(value => formatMappedFieldValue(key, value, ATTRIB_MOD_QUOTED_FIELDS))
      .filter(text => text !== undefined)
      .map(text => writeLine(key, text, MOD_FORM)),
  )
  const extra = writeSortedFields(mod.extraFields, MOD_FORM, key => MOD_KEYS.has(key))
  return `\tAttribMod\n\t{\n${lines.join('')}${extra}${writeBlocks(mod.unknownBlocks)}\t}\n`
}

/** Writes one power of a mechanic, or a single inherent power. */
export function serializeInherentPowerBlock(power: Loose<PowerRecord>): string {
  const name = powerNameOf(power)
  // The derived name and keys come after the spread, so they replace the record's own values.
  const written = { ...power, name, ...inherentMessageKeys(power) }
  const lines = POWER_FIELD_ORDER.map(([key, field]) => {
    const text = formatMappedFieldValue(key, written[field], POWER_QUOTED_FIELDS)
    return text === undefined ? '' : writeLine(key, text, POWER_FORM)
  })
  // A path in the record wins. Without one, the header is made from the set path and the sanitized
  // name.
  return [
    `Power ${oneLine(power.path || `${INHERENT_SET_PATH}.${sanitizeIdentifier(name)}`)}\n{\n`,
    ...lines,
    writeSortedFields(power.extraFields, POWER_FORM, key => POWER_KEYS.has(key)),
    ...listOf(power.attribMods).map(mod => `\n${serializeAttribModBlock(mod)}`),
    writeBlocks(power.unknownBlocks),
    '}\n',
  ].join('')
}
