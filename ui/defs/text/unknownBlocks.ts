import type { AttribModBlock } from '#ui/records/attribMod.ts'
import type { DefFields } from '#ui/records/defValue.ts'
import { parseAttribModBlocks, readTopLevelFields } from './defFields.ts'
import { type DefSpan, textOfSpan } from './defSpan.ts'
import { isAttribMod, splitBody } from './splitBody.ts'

interface BodyContent {
  fields: DefFields
  attribMods: AttribModBlock[]
  /** As they stand in the file. */
  unknownBlocks: string[]
}

const othersOf = (blocks: readonly string[]) => blocks.filter(block => !isAttribMod(block))

function readModifier(block: string): AttribModBlock[] {
  const { lines, blocks } = splitBody(block.slice(block.indexOf('{') + 1, -1))
  const [modifier] = parseAttribModBlocks(`AttribMod\n{${lines}}`)
  const unknownBlocks = othersOf(blocks)
  if (modifier && unknownBlocks.length > 0) modifier.extras.unknownBlocks = unknownBlocks
  const inside = blocks.filter(isAttribMod).flatMap(parseAttribModBlocks)
  return modifier ? [modifier, ...inside] : inside
}

/** The modifiers of a body, each with the blocks inside it. */
export const readModifiers = (body: string): AttribModBlock[] =>
  splitBody(body).blocks.filter(isAttribMod).flatMap(readModifier)

/** The header of a block whose brace stands in the next line looks like a field, and is none here. */
function readUnusualBody(body: string): BodyContent {
  const { lines, blocks } = splitBody(body)
  return {
    fields: readTopLevelFields(lines),
    attribMods: blocks.filter(isAttribMod).flatMap(readModifier),
    unknownBlocks: othersOf(blocks),
  }
}

/**
 * What a body holds, with the blocks that are no modifiers, so that writing a power back loses none. Hardly any power has
 * one, and so the blocks are counted first.
 */
export function withUnknownBlocks(
  body: DefSpan,
  { fields, attribMods }: Omit<BodyContent, 'unknownBlocks'>,
): BodyContent {
  const next = body.pairs[body.firstPair + attribMods.length]
  return next && next.open < body.end ? readUnusualBody(textOfSpan(body)) : { fields, attribMods, unknownBlocks: [] }
}
