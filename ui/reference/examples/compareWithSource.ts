import { type Exporter, EXPORTERS } from '#ui/defs/exporters.ts'
import { listMadeUp, listUnread, type MadeUp, type SourceTexts } from '#ui/defs/merge/madeUp.ts'
import { lastPathSegment } from '#ui/defs/text/categoryKey.ts'
import { listDefBlockNames } from '#ui/defs/text/defBlocks.ts'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import { counted } from '#ui/kit/counted.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { extensionOf } from '#ui/records/extensionOf.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { enhancementRewardPath } from '#ui/records/enhancements/enhancementDraft.ts'
import { isPString } from '#ui/records/enhancements/stringField.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { readEnhancementSet } from '#ui/records/enhancements/readEnhancementSet.ts'
import { listStringFields } from '#ui/defs/enhancements/enhancementMessages.ts'
import { parseDetailRecipes } from '#ui/defs/enhancements/recipeIndex.ts'
import { getArchetypeById } from '../archetypeCatalog.ts'

/** A file that belongs to an entry and was not there, with what it would say. */
export interface MissingFile {
  name: string
  says: string
}

/** What the files that an entry leaves as have not from those that it came in. */
export interface SourceComparison {
  madeUp: MadeUp
  missing: readonly MissingFile[]
  /** Some powers leave for one set of the game's, wherever they came from. */
  moved?: { from: string; to: string } | undefined
}

const exporters: ReadonlyMap<string, Exporter<object>> = new Map(Object.entries(EXPORTERS))

const TEXTS_SAY = 'the texts that players read (below texts/english)'

const SAYINGS: ReadonlyMap<string, (names: number) => string> = new Map([
  ['.powers', (names: number) => `what ${counted(names, 'power does', 'powers do')}`],
  ['.powersets', () => 'the level at which players get it'],
  ['.ms', () => TEXTS_SAY],
])

/** A key that somebody has made. The game's own are numbers, and its own tables explain them. */
const isMadeKey = (value: unknown) => isPString(value) && !isPStringKey(value)

const hasMadeKeys = (record: object) =>
  ['displayName', 'displayShortHelp', 'displayHelp'].some(field => isMadeKey(fieldsOf(record)[field]))

function findMissing(file: ExportFile, source: SourceTexts, record: object): MissingFile[] {
  const ending = extensionOf(file.filename)
  const names = listUnread(file, source).filter(({ isMissing }) => isMissing)
  const defs = source.defs.toLowerCase()
  const needed =
    ending === '.ms' && !hasMadeKeys(record) ? names.filter(({ name }) => defs.includes(`"${name}"`)) : names
  const says = ending === '.powersets' && !('level' in record) ? undefined : SAYINGS.get(ending)
  return says && needed.length > 0 ? [{ name: file.filename, says: says(needed.length) }] : []
}

function findMove(file: ExportFile | undefined, { defs }: SourceTexts): SourceComparison['moved'] {
  const [to] = file ? listDefBlockNames(file.content, 'Power') : []
  if (!to) return undefined
  const named = listDefBlockNames(defs, 'Power').filter(path => isSameName(lastPathSegment(path), lastPathSegment(to)))
  const [from] = named
  return from?.includes('.') && !named.some(path => isSameName(path, to)) ? { from, to } : undefined
}

/** Only a name tells that an enhancement is made by recipes. Those of one set stand together in one file. */
function countWithoutRecipes(listed: ReadonlySet<string>, defs: string): number {
  const isRead = parseDetailRecipes(defs, '').some(({ EnhancementReward }) =>
    listed.has(EnhancementReward?.toLowerCase() ?? ''),
  )
  return isRead ? 0 : [...listed].filter(path => path.startsWith('boosts.crafted_')).length
}

/** Nothing is made up for a set of enhancements: it goes on naming what it doesn't have. */
function findMissingOfSet(record: object, { defs }: SourceTexts): MissingFile[] {
  const { boostSet, enhancements } = readEnhancementSet(record)
  const own = new Set(enhancements.map(one => enhancementRewardPath(one).toLowerCase()))
  const listed = new Set(boostSet.BoostLists.flatMap(({ Boosts }) => Boosts).map(path => path.toLowerCase()))
  const missing = [...listed].filter(path => !own.has(path)).length
  const withoutRecipes = countWithoutRecipes(listed, defs)
  const isWithoutText = listStringFields(boostSet, enhancements).some(
    ({ mode, value }) => mode === 'pstring' && isMadeKey(value),
  )
  return [
    ...(missing > 0
      ? [{ name: 'Boosts_*.powers', says: `what ${counted(missing, 'enhancement does', 'enhancements do')}` }]
      : []),
    ...(withoutRecipes > 0
      ? [
          {
            name: `${boostSet.Name}_*.recipe`,
            says: `the recipes of ${counted(withoutRecipes, 'enhancement')}, if there were any`,
          },
        ]
      : []),
    ...(isWithoutText ? [{ name: `${boostSet.Name}.ms`, says: TEXTS_SAY }] : []),
  ]
}

/** Compares a record that was read with its source. Where braces don't match, nobody can tell what is there. */
export function compareWithSource(kind: ContentKindName, record: object, source: SourceTexts): SourceComparison {
  if (kind === 'EnhancementSet') return { madeUp: {}, missing: findMissingOfSet(record, source) }
  try {
    const files = exporters.get(kind)?.(record, getArchetypeById) ?? []
    // Each power of a set may be missing. Anything else is there as soon as it is read.
    const compared = kind === 'Powerset' ? files : files.slice(1)
    return {
      madeUp: listMadeUp(compared, source),
      missing: compared.flatMap(file => findMissing(file, source, record)),
      moved: kind === 'Powerset' ? undefined : findMove(files[0], source),
    }
  } catch {
    return { madeUp: {}, missing: [] }
  }
}
