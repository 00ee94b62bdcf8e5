/*
 * Reads an archetype from the text of a class file. It cuts the comments, picks one class block by
 * keyword and name, and reads texts and numbers from that block, while the two categories may also
 * come from elsewhere in the file. The powersets are gathered by pattern because their lines can
 * repeat.
 */
import type { ArchetypeImport } from '#ui/records/archetypeImport.ts'
import { type BlockSpan, findBlock, findNamelessBlock } from './defBlocks.ts'
import { stripLineComments } from './defComments.ts'
import { readDefField } from './defFields.ts'
import { namedHeader } from './defHeaders.ts'
import { LineKeys } from './lineKeys.ts'
import { type DefSpan, textOfSpan, wholeText } from './defSpan.ts'
import { FieldReader } from './fieldReader.ts'

/**
 * The order is a ranking: a `ClassDef` is taken before a `Class`, even if it stands later in the
 * file.
 */
const KEYWORDS = ['ClassDef', 'Class', 'Archetype']

const KEYS = [
  'DisplayName',
  'Description',
  'ShortHelp',
  'PrimaryCategory',
  'Primary_Category',
  'SecondaryCategory',
  'Secondary_Category',
  'BaseHP',
  'HitPoints',
  'MaxHP',
  'MaxHitPoints',
  'DamageScale',
  'ResistanceScale',
  'DefenseScale',
]

/** A block with its name in the header goes first, whatever its place; class files as the game has them name theirs inside. */
function findClass(file: DefSpan, name?: string | null): BlockSpan | undefined {
  // The kind of search is the outer loop, so an `Archetype` with its name in the header still
  // beats a `ClassDef` that is named inside.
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

/**
 * `line` needs the `g` flag, because `matchAll` throws without it.
 */
const wordsAfter = (body: string, line: RegExp) => Array.from(body.matchAll(line), ([, word = '']) => word)

/** Reads the class of that name, or the first one. */
export function parseArchetypeDef(text: string, name?: string | null): ArchetypeImport | undefined {
  const file = wholeText(stripLineComments(text))
  const block = findClass(file, name)
  if (!block) return undefined

  const read = new FieldReader(block.body, new LineKeys(KEYS))
  // Looks through the whole file, so a category written outside the class block is found too. It
  // is asked after the block, whose own line wins.
  const anywhere = (key: string) => readDefField(file.text, key) ?? ''
  const body = textOfSpan(block.body)
  // The powerset patterns take the singular and the plural key in any case, at the start of a
  // line. `PrimaryPowerset Blaster_Ranged.Fire_Blast` adds `Blaster_Ranged.Fire_Blast`, and a
  // class without such lines gets an empty list.
  return {
    name: block.name,
    displayName: read.text('DisplayName') || block.name,
    description: read.text('Description', 'ShortHelp'),
    primaryCategory: read.text('PrimaryCategory', 'Primary_Category') || anywhere('PrimaryCategory'),
    secondaryCategory: read.text('SecondaryCategory', 'Secondary_Category') || anywhere('SecondaryCategory'),
    hitPoints: read.number('BaseHP', 'HitPoints'),
    maxHitPoints: read.number('MaxHP', 'MaxHitPoints'),
    damageScale: read.number('DamageScale'),
    resistanceScale: read.number('ResistanceScale'),
    defenseScale: read.number('DefenseScale'),
    primaryPowersets: wordsAfter(body, /^[^\S\n]*PrimaryPowersets?\s+([\w.]+)/gim),
    secondaryPowersets: wordsAfter(body, /^[^\S\n]*SecondaryPowersets?\s+([\w.]+)/gim),
  }
}
