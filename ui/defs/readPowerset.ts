/*
 * Reads a `PowerSet` block into a record with its powers. One reader over the body supplies the
 * texts, with the path filling the gaps, while the same body is searched separately for
 * written-out powers and for listed ones, which `mergePowers` brings together.
 */
import type { Powerset } from '#ui/records/powerset.ts'
import { lastPathSegment, parseCategoryKey } from './categoryKey.ts'
import { findBlock } from './defBlocks.ts'
import { stripLineComments } from './defComments.ts'
import { namedHeader } from './defHeaders.ts'
import { DefKeys } from './defKeys.ts'
import { textOfSpan, wholeText } from './defSpan.ts'
import { displayTexts } from './displayTexts.ts'
import { fieldReader } from './fieldReader.ts'
import { listPowerReferences, mergePowers } from './powerReferences.ts'
import { type ParsedPower, readPowers } from './readPower.ts'

/** A powerset as a file gives it. Its powers have no more than their lines say. */
export type ParsedPowerset = Omit<Powerset, 'powers' | 'assetRefs'> & { powers: ParsedPower[] }

/**
 * The keys that `field` is asked for below; a new one has to be added here as well.
 */
const KEYS = new DefKeys([
  'Name',
  'DisplayName',
  'DisplayShortHelp',
  'DisplayHelp',
  'Description',
  'ShortHelp',
  'SetType',
  'PowersetType',
  'Type',
  'ArchetypeTarget',
  'Archetype',
  'Style',
  'Category',
  'Icon',
  'IconName',
  'CostumeKeys',
  'CostumeParts',
  'ShowInSlideshow',
])

/** Reads the `PowerSet` block of that name, or the first one. */
export function parsePowersetDef(text: string, name?: string | null): ParsedPowerset | undefined {
  // The whole text loses its comments before the search, and `readPowers` relies on that, as it
  // cuts none itself.
  const block = findBlock(wholeText(stripLineComments(text)), namedHeader('PowerSet', name))
  if (!block) return undefined

  const { text: field, fields } = fieldReader(block.body, KEYS)
  const path = block.name
  const setName = lastPathSegment(path)
  const key = parseCategoryKey(path)
  // A line in the block goes before what the path implies. The same holds for the style and the
  // category below.
  const archetypeTarget = field('ArchetypeTarget', 'Archetype') || key.archetype
  const style = field('Style') || key.style
  const category = field('Category') || key.categoryKey
  // `ShortHelp` serves as the long help if there is neither `DisplayHelp` nor `Description`. It
  // doesn't fill the short help, which has a single key.
  const raw = {
    name: field('DisplayName', 'Name') || setName,
    shortHelp: field('DisplayShortHelp'),
    help: field('DisplayHelp', 'Description', 'ShortHelp'),
  }
  // `icon` and `iconName` fall back on each other, so one line fills both. `showInSlideshow` is
  // true for the word `true` in any case and false for everything else, a missing line included.
  // `namingContext` gets the values after their fallbacks, so it agrees with the fields above it.
  return {
    name: setName,
    internalName: setName,
    powersetPath: path,
    categoryKey: key.categoryKey,
    ...displayTexts(raw, setName, path),
    description: field('Description', 'ShortHelp'),
    type: field('SetType', 'PowersetType', 'Type') || 'Primary',
    archetypeTarget,
    style,
    category,
    icon: field('Icon', 'IconName'),
    iconName: field('IconName', 'Icon'),
    costumeKeys: field('CostumeKeys'),
    costumeParts: field('CostumeParts'),
    showInSlideshow: field('ShowInSlideshow').toLowerCase() === 'true',
    namingContext: { archetype: archetypeTarget, style, categoryKey: category, sourcePath: path },
    extras: { unknownTopLevelFields: fields },
    powers: mergePowers(readPowers(block.body), listPowerReferences(textOfSpan(block.body))),
    pets: [],
  }
}
