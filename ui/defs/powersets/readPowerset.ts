/*
 * Turns the text of a powerset into a record. The comments go first, then the block is found, and
 * its body is read twice over: the set's own lines give its texts, and the nested `Power` blocks
 * give its powers. These are then merged with the powers that the set merely lists and with those
 * the caller passes in.
 */
import { displayTexts } from '#ui/records/displayTexts.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { blockFields, unescapeText } from '../text/blockFields.ts'
import { lastPathSegment, parseCategoryKey } from '../text/categoryKey.ts'
import { findBlock } from '../text/defBlocks.ts'
import { stripLineComments } from '../text/defComments.ts'
import { readTopLevelFields } from '../text/defFields.ts'
import { namedHeader } from '../text/defHeaders.ts'
import { textOfSpan, wholeText } from '../text/defSpan.ts'
import { splitBody } from '../text/splitBody.ts'
import { listPowerReferences, mergePowers } from './powerReferences.ts'
import { type ParsedPower, readPowers } from './readPower.ts'

/** A powerset as read from a file. Its powers only have the fields that the file has. */
export type ParsedPowerset = Omit<Powerset, 'powers' | 'assetRefs'> & { powers: ParsedPower[] }

/** Reads the `PowerSet` block of that name, or the first one. `beside` are powers from outside that block. */
export function parsePowersetDef(
  text: string,
  name?: string | null,
  beside: readonly ParsedPower[] = [],
): ParsedPowerset | undefined {
  // Comments are cut before the search, since a brace or a header inside one could be taken for a
  // real one.
  const block = findBlock(wholeText(stripLineComments(text)), namedHeader('PowerSet', name))
  if (!block) return undefined

  const body = textOfSpan(block.body)
  // The set's own lines only, because the powers inside have the same keys.
  const read = blockFields(splitBody(body).lines)
  const path = block.name
  const setName = lastPathSegment(path)
  const key = parseCategoryKey(path)
  // What the lines leave out comes from the category in the path: `Blaster_Support.Gadgets` gives
  // the archetype `Blaster` and the style `Manipulation`.
  const archetypeTarget = read.text('ArchetypeTarget', 'Archetype') || key.archetype
  const style = read.text('Style') || key.style
  const category = read.text('Category') || key.categoryKey
  const raw = {
    name: unescapeText(read.text('DisplayName', 'Name')) || setName,
    shortHelp: unescapeText(read.text('DisplayShortHelp')),
    help: unescapeText(read.text('DisplayHelp', 'Description', 'ShortHelp')),
  }
  const inside = readPowers(block.body)
  // A power from `beside` is dropped if the set itself writes out one with the same path, so the
  // block inside wins. The paths are compared exactly, including their case.
  const paths = new Set(inside.map(power => power.powerPath))
  // `type` is read from the whole body, unlike the other texts. A set without a type thus takes
  // that of its first power, and `Primary` remains for a set where no such line is found.
  return {
    name: setName,
    internalName: setName,
    powersetPath: path,
    categoryKey: key.categoryKey,
    ...displayTexts(raw, setName, path),
    description: read.text('Description', 'ShortHelp'),
    type: blockFields(body).text('SetType', 'PowersetType', 'Type') || 'Primary',
    archetypeTarget,
    style,
    category,
    icon: read.text('Icon', 'IconName'),
    iconName: read.text('IconName', 'Icon'),
    costumeKeys: read.text('CostumeKeys'),
    costumeParts: read.text('CostumeParts'),
    showInSlideshow: read.text('ShowInSlideshow').toLowerCase() === 'true',
    namingContext: { archetype: archetypeTarget, style, categoryKey: category, sourcePath: path },
    extras: { unknownTopLevelFields: readTopLevelFields(body) },
    powers: mergePowers([...inside, ...beside.filter(power => !paths.has(power.powerPath))], listPowerReferences(body)),
    pets: [],
  }
}
