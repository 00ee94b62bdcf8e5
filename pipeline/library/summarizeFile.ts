/*
 * Boils a file down to the few values that an index shows, as a flat record. The content type
 * picks a reader from `SUMMARIES`; the reader parses the text and passes what it found through
 * `filled`, which drops blank values. A type without a reader gives an empty summary. `previewOf`
 * later turns such a record into one line.
 */
import { parseAnimationSource } from '#ui/defs/animations/readAnimation.ts'
import { parseArchetypeDef } from '#ui/defs/archetypes/readArchetype.ts'
import { parseRecipeDefs } from '#ui/defs/crafting/readRecipe.ts'
import { parseNpcDef } from '#ui/defs/npcs/readNpc.ts'
import { parsePowersFile } from '#ui/defs/powersets/readPower.ts'
import { parsePowersetDef } from '#ui/defs/powersets/readPowerset.ts'
import { blockFields } from '#ui/defs/text/blockFields.ts'
import { listDefBlockNames } from '#ui/defs/text/defBlocks.ts'
import { isDisplayTextKey } from '#ui/records/messageKeys.ts'
import type { TreeFile } from './readTree.ts'

/** What an index tells about a file. Values that say nothing are left out. */
export type Summary = Record<string, string | number | string[]>

type Value = Summary[string] | undefined

/**
 * Zero is kept, and has to be: `describeFile` takes a `writtenPowerCount` or `attribmodCount` of 0
 * as the sign of a partial file, and a missing one as no sign at all.
 */
const filled = (fields: Record<string, Value>): Summary =>
  Object.fromEntries(
    Object.entries(fields).filter(
      (field): field is [string, Summary[string]] =>
        field[1] !== undefined && field[1] !== '' && !(Array.isArray(field[1]) && field[1].length === 0),
    ),
  )

/**
 * Empty parts vanish, so `Magic, , Science,` gives two words. An empty line gives an empty list,
 * which `filled` then drops.
 */
const wordsOf = (line: string) =>
  line
    .split(',')
    .map(word => word.trim())
    .filter(Boolean)

function ofPowers({ text }: TreeFile): Summary {
  // Only the first power is described, while `powersCount` counts all the `Power` blocks. A file
  // with three powers has the name and `attribmodCount` of the first, and a count of 3.
  const [power] = parsePowersFile(text)
  if (!power) return {}
  // `filled` doesn't drop null, so a missing recharge time is turned into undefined first.
  return filled({
    primaryIdentifier: power.powerPath,
    powerPath: power.powerPath,
    displayName: power.displayNameRaw,
    displayHelp: power.displayHelpRaw,
    target: power.target,
    attackType: power.attackTypes,
    rechargeTime: power.rechargeTime ?? undefined,
    attribmodCount: power.attribMods.length,
    powersCount: listDefBlockNames(text, 'Power').length,
  })
}

function ofPowerset({ text }: TreeFile): Summary {
  const set = parsePowersetDef(text)
  if (!set) return {}
  // A set that lists nine powers without writing any out has a `powerCount` of 9 and a
  // `writtenPowerCount` of 0.
  return filled({
    primaryIdentifier: set.powersetPath,
    powersetPath: set.powersetPath,
    displayName: set.displayNameRaw,
    displayHelp: set.displayHelpRaw,
    category: set.categoryKey,
    powerCount: set.powers.length,
    // Most of the game's files only list the powers of a set, which are written out elsewhere.
    writtenPowerCount: listDefBlockNames(text, 'Power').length,
    setCount: listDefBlockNames(text, 'PowerSet').length,
  })
}

function ofClass({ text }: TreeFile): Summary {
  const archetype = parseArchetypeDef(text)
  if (!archetype) return {}
  const { name, primaryCategory, secondaryCategory, allowedOrigins } = archetype
  return filled({
    primaryIdentifier: name,
    className: name,
    primaryCategory,
    secondaryCategory,
    allowedOrigins: wordsOf(allowedOrigins),
  })
}

function ofNpc({ text }: TreeFile): Summary {
  const npc = parseNpcDef(text)
  if (!npc) return {}
  // A character without a level counts as level 1.
  return filled({
    primaryIdentifier: npc.name,
    npcName: npc.name,
    displayName: npc.displayName,
    classRef: npc.className,
    level: npc.level ?? 1,
  })
}

function ofAnimation({ text, name }: TreeFile): Summary {
  const read = blockFields(text)
  // The name is the only value that depends on the animation parser, so the others are told even
  // when it finds nothing. `fxReferenceCount` counts mentions: an effect named twice counts as
  // two.
  return filled({
    primaryIdentifier: parseAnimationSource(text, null, { fileName: name })?.name,
    attackBits: wordsOf(read.text('AttackBits')),
    activationFx: read.text('ActivationFX'),
    hitFx: read.text('HitFX'),
    fxReferenceCount: text.match(/\.fx\b/gi)?.length ?? 0,
  })
}

function ofRecipes({ text }: TreeFile): Summary {
  const recipes = parseRecipeDefs(text)
  // The file goes by the name of its first recipe. Without any recipe, only the count of 0 is
  // left.
  return filled({ primaryIdentifier: recipes[0]?.Name, recipeCount: recipes.length })
}

/**
 * Several rules of `classifyFile` lead to this one type, so the extension has to pick the reader
 * again. Whatever is neither `.recipe` nor `.powers` is read as a powerset.
 */
function ofEnhancements(file: TreeFile): Summary {
  if (file.extension === '.recipe') return ofRecipes(file)
  return file.extension === '.powers' ? ofPowers(file) : ofPowerset(file)
}

/**
 * The keys must be spelled exactly as the content types in `classifyFile`. One that differs raises
 * no error, but leaves its files with empty summaries.
 */
const SUMMARIES: ReadonlyMap<string, (file: TreeFile) => Summary> = new Map([
  ['Power', ofPowers],
  ['Temporary Power', ofPowers],
  ['Inherent Power', ofPowers],
  ['Incarnate', ofPowers],
  ['Powerset', ofPowerset],
  ['Archetype/Class', ofClass],
  ['NPC', ofNpc],
  ['Animation / FX / PFX', ofAnimation],
  ['Category', ({ text }) => filled({ primaryIdentifier: listDefBlockNames(text, 'PowerCategory')[0] })],
  ['Enhancement', ofEnhancements],
])

export const summarizeFile = (contentType: string, file: TreeFile): Summary => SUMMARIES.get(contentType)?.(file) ?? {}

/**
 * The order here is the order in the line. Lists such as `attackBits` are spread out into their
 * words, and stock text keys are skipped.
 */
const PREVIEWED = [
  'displayName',
  'category',
  'primaryCategory',
  'secondaryCategory',
  'attackType',
  'target',
  'classRef',
  'attackBits',
] as const

/** The values that tell most, in one line. The name stands beside it everywhere. */
export const previewOf = (summary: Summary): string =>
  PREVIEWED.flatMap(field => summary[field] ?? [])
    .filter(value => !isDisplayTextKey(value))
    .join(' • ')
