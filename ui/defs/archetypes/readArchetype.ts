/*
 * Turns the text of a definition file into the fields of an archetype. `parseArchetypeDef` strips
 * the comments, has `findClass` pick one block, either directly or through `findByName` with the
 * known prefixes, and reads the fields from the body of that block. The block's full name helps to
 * decide the faction, while the result gets the name without its prefix. If no block matches, the
 * result is undefined.
 */
import type { ArchetypeImport } from '#ui/records/archetypes/archetypeImport.ts'
import { blockFields, helpForPlayers, nameForPlayers } from '../text/blockFields.ts'
import { type BlockSpan, findBlock, findNamelessBlock } from '../text/defBlocks.ts'
import { stripLineComments } from '../text/defComments.ts'
import { readDefField } from '../text/defFields.ts'
import { namedHeader } from '../text/defHeaders.ts'
import { type DefSpan, textOfSpan, wholeText } from '../text/defSpan.ts'
import { splitCommaList } from '../text/defText.ts'

/**
 * In order of preference: a `ClassDef` is taken even if a `Class` stands before it.
 */
const KEYWORDS = ['ClassDef', 'Class', 'Archetype']

/** Finds a class by the name in its header or, as in the game's own class files, by its `Name` line. */
function findClass(file: DefSpan, name?: string | null): BlockSpan | undefined {
  // The search by header has to go through all keywords before the search by `Name` line starts.
  // With the loops swapped, a nameless `ClassDef` would win over an `Archetype` with a name in its
  // header.
  for (const find of [
    (keyword: string) => findBlock(file, namedHeader(keyword, name)),
    (keyword: string) => findNamelessBlock(file, keyword, name),
  ])
    for (const keyword of KEYWORDS) {
      const block = find(keyword)
      if (block) return block
    }
  return undefined
}

/** The prefixes that an archetype's name may have in files. */
const PREFIXES = ['Class_', 'PC_', 'V_PC_']

/**
 * The name as given goes first, then `Class_Brute`, `PC_Brute` and `V_PC_Brute` for `Brute`. The
 * order of the prefixes decides when a file has more than one of these.
 */
const findByName = (file: DefSpan, name: string) =>
  ['', ...PREFIXES].map(prefix => findClass(file, prefix + name)).find(block => block !== undefined)

/**
 * Ignores case and removes one prefix at most: `v_pc_Brute` gives `Brute`. A name without a prefix
 * stays whole.
 */
export const withoutClassPrefix = (name: string): string =>
  name.slice(PREFIXES.find(prefix => name.toLowerCase().startsWith(prefix.toLowerCase()))?.length ?? 0)

/** The faction, which only some files tell. All others are taken for heroes. */
function factionOf(blockName: string, restrictions: string): string {
  const sides = splitCommaList(restrictions.toLowerCase())
  // A class open to both sides counts as a hero, unless its name begins with `V_`.
  const isVillain = blockName.toUpperCase().startsWith('V_') || (sides.includes('villain') && !sides.includes('hero'))
  return isVillain ? 'Villain' : 'Hero'
}

/**
 * `line` needs the `g` flag, or `matchAll` throws, and its first group has to be the wanted word.
 */
const wordsAfter = (body: string, line: RegExp) => Array.from(body.matchAll(line), ([, word = '']) => word)

/** Reads the class of that name, or the first one. */
export function parseArchetypeDef(text: string, name?: string | null): ArchetypeImport | undefined {
  // Comments go first, so that a class or field that is commented out isn't found.
  const file = wholeText(stripLineComments(text))
  // An empty name counts as none.
  const block = name ? findByName(file, name) : findClass(file)
  if (!block) return undefined

  const body = textOfSpan(block.body)
  const read = blockFields(body)
  // Categories may stand outside the block, so the whole file is searched when the block has none.
  const anywhere = (key: string) => readDefField(file.text, key) ?? ''
  const ownName = withoutClassPrefix(block.name)
  const specialRestrictions = read.text('SpecialRestrictions')
  return {
    name: ownName,
    displayName: nameForPlayers(read.text('DisplayName'), ownName, ownName),
    description: helpForPlayers(read.text('Description'), read.text('ShortHelp')),
    displayShortHelp: helpForPlayers(read.text('DisplayShortHelp')),
    displayHelp: helpForPlayers(read.text('DisplayHelp')),
    icon: read.text('Icon'),
    faction: factionOf(block.name, specialRestrictions),
    powerPoolCategory: read.text('PowerPoolCategory'),
    allowedOrigins: read.text('AllowedOrigins'),
    specialRestrictions,
    connectHpAndStatus: read.text('ConnectHpAndStatus'),
    primaryCategory: read.text('PrimaryCategory', 'Primary_Category') || anywhere('PrimaryCategory'),
    secondaryCategory: read.text('SecondaryCategory', 'Secondary_Category') || anywhere('SecondaryCategory'),
    hitPoints: read.number('BaseHP', 'HitPoints'),
    maxHitPoints: read.number('MaxHP', 'MaxHitPoints'),
    damageScale: read.number('DamageScale'),
    resistanceScale: read.number('ResistanceScale'),
    defenseScale: read.number('DefenseScale'),
    primaryPowersets: wordsAfter(body, /^[^\S\r\n]*PrimaryPowersets?\s+([\w.]+)/gim),
    secondaryPowersets: wordsAfter(body, /^[^\S\r\n]*SecondaryPowersets?\s+([\w.]+)/gim),
  }
}
