import { listStringFields } from '#ui/defs/enhancements/enhancementMessages.ts'
import { parseDetailRecipes } from '#ui/defs/enhancements/recipeIndex.ts'
import { type Exporter, EXPORTERS } from '#ui/defs/exporters.ts'
import { listMadeUp, listUnread, type MadeUp, type SourceTexts } from '#ui/defs/merge/madeUp.ts'
import { lastPathSegment } from '#ui/defs/text/categoryKey.ts'
import { listDefBlockNames } from '#ui/defs/text/defBlocks.ts'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import { counted } from '#ui/kit/counted.ts'
import { enhancementRewardPath } from '#ui/records/enhancements/enhancementDraft.ts'
import { readEnhancementSet } from '#ui/records/enhancements/readEnhancementSet.ts'
import { isPString } from '#ui/records/enhancements/stringField.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { extensionOf } from '#ui/records/extensionOf.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { getArchetypeById } from '../archetypeCatalog.ts'

/** A file that belongs to an entry but was not imported with it, and what it would contain. */
export interface MissingFile {
  name: string
  says: string
}

/** The differences between the files that an export of an entry writes and those that it was imported from. */
export interface SourceComparison {
  madeUp: MadeUp
  missing: readonly MissingFile[]
  /** Set if an export moves a power to another set: some kinds of powers all go into one set of the game's. */
  moved?: { from: string; to: string } | undefined
}

const exporters: ReadonlyMap<string, Exporter<object>> = new Map(Object.entries(EXPORTERS))

const TEXTS_SAY = 'the texts that players read (below texts/english)'

const SAYINGS: ReadonlyMap<string, (names: number) => string> = new Map([
  ['.powers', (names: number) => `what ${counted(names, 'power does', 'powers do')}`],
  ['.powersets', () => 'the level at which players get it'],
  ['.ms', () => TEXTS_SAY],
])

/**
 * Whether a value is a message key that isn't the game's own. Those are numbers, and the game's tables have their
 * texts.
 */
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

/**
 * Returns how many listed enhancements lack their recipes. Only the name tells that an enhancement has any, and all
 * recipes of a set are in one file.
 */
function countWithoutRecipes(listed: ReadonlySet<string>, defs: string): number {
  const isRead = parseDetailRecipes(defs, '').some(({ EnhancementReward }) =>
    listed.has(EnhancementReward?.toLowerCase() ?? ''),
  )
  return isRead ? 0 : [...listed].filter(path => path.startsWith('boosts.crafted_')).length
}

/**
 * Returns what an imported enhancement set lacks. Nothing is made up for it: the set keeps naming enhancements that it
 * doesn't have.
 */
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

/** Compares an imported record with its source. If braces don't match, nothing can be compared. */
export function compareWithSource(kind: ContentKindName, record: object, source: SourceTexts): SourceComparison {
  if (kind === 'EnhancementSet') return { madeUp: {}, missing: findMissingOfSet(record, source) }
  try {
    const files = exporters.get(kind)?.(record, getArchetypeById) ?? []
    // Each power of a powerset may be missing. The main file of any other kind exists, because the record was read from
    // it.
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
