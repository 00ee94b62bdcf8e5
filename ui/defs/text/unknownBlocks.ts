import type { AttribModBlock } from '#ui/records/attribMod.ts'
import type { DefFields } from '#ui/records/defValue.ts'
import { parseAttribModBlocks, readTopLevelFields } from './defFields.ts'
import { type DefSpan, textOfSpan } from './defSpan.ts'
import { isAttribMod, splitBody } from './splitBody.ts'

interface BodyContent {
  fields: DefFields
  attribMods: AttribModBlock[]
  /** The blocks that aren't modifiers, unchanged. */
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

/**
 * Reads a body that has other blocks than modifiers. They are split off first, since a header whose brace is on the
 * next line would be read as a field.
 */
function readUnusualBody(body: string): BodyContent {
  const { lines, blocks } = splitBody(body)
  return {
    fields: readTopLevelFields(lines),
    attribMods: blocks.filter(isAttribMod).flatMap(readModifier),
    unknownBlocks: othersOf(blocks),
  }
}

/**
 * Adds to the content of a body the blocks that aren't modifiers, so that they aren't lost when a power is written
 * back. Hardly any power has one, so the blocks are only counted first.
 */
export function withUnknownBlocks(
  body: DefSpan,
  { fields, attribMods }: Omit<BodyContent, 'unknownBlocks'>,
): BodyContent {
  const next = body.pairs[body.firstPair + attribMods.length]
  return next && next.open < body.end ? readUnusualBody(textOfSpan(body)) : { fields, attribMods, unknownBlocks: [] }
}
