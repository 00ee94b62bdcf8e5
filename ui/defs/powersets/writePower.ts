import { importedTextOf } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import { sameMessages } from '../imported/ownMessages.ts'
import { writeIntoBlock } from '../imported/writeIntoText.ts'
import { serializePowerBlock } from './powerBlock.ts'
import { linesOfPower } from './powersetMessages.ts'
import { rememberByPower } from './rememberByPower.ts'

type Place = readonly [category: string, setName: string]

/** The category and the set that the power was imported from. Its imported message keys are made of them. */
function firstPlace(power: Loose<Power>, now: Place): Place {
  const [category, setName, name] = textOf(power.powerPath).split('.')
  return category && setName && name ? [category, setName] : now
}

/** Writes the block of a power. An imported one keeps its text, except for what has changed. */
export const writePower = rememberByPower((category, setName, power) => {
  const block = serializePowerBlock(category, setName, power)
  const imported = importedTextOf(fieldsOf(power))
  if (!imported) return block
  const before: object = { ...imported.reading, importedText: imported }
  const place = firstPlace(before, [category, setName])
  const textsBefore = new Map(linesOfPower(...place, before))
  const textsNow = new Map(linesOfPower(category, setName, power))
  const isSameText = sameMessages(textsBefore, textsNow, imported.text)
  return writeIntoBlock(imported.text, serializePowerBlock(...place, before), block, ['power'], isSameText) ?? block
})
