import { listSourceBlocks } from '#ui/defs/text/sourceBlocks.ts'
import { collator } from '#ui/records/collation.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { humanizeInternalName, isDisplayTextKey } from '#ui/records/messageKeys.ts'
import {
  REFERENCE_ROOT,
  type ReferenceEntry,
  type StarterExample,
  type WorkflowType,
} from '#ui/reference/library/referenceIndex.ts'
import { describeFile } from './describeFile.ts'
import type { TreeFile } from './readTree.ts'

/** Examples are loaded whole, so each workflow has room for so many, and for so much text. */
const MOST_EXAMPLES = 20
const MOST_TEXT = 400_000

const NOUNS: Readonly<Record<WorkflowType, string>> = {
  powerset: 'powerset',
  archetype: 'class',
  incarnate: 'incarnate power',
  temporary: 'temporary power',
  inherent: 'inherent power',
  animation: 'animation',
  npc: 'character',
}

function exampleOf(entry: ReferenceEntry, workflowType: WorkflowType, text: string): StarterExample {
  const targetName = textOf(entry.summary.primaryIdentifier)
  const powerCount = Number(entry.summary.powerCount ?? entry.summary.powersCount ?? 0)
  const help = textOf(entry.summary.displayHelp)
  const name = workflowType === 'animation' ? entry.displayTitle : humanizeInternalName(targetName)
  return {
    id: `starter-${workflowType}-${entry.id}`,
    entryId: entry.id,
    workflowType,
    contentType: entry.inferredContentType,
    sourceContentType: entry.inferredContentType,
    title: entry.displayTitle,
    subtitle: entry.displaySubtitle,
    description:
      !isDisplayTextKey(help) && help
        ? help
        : `Start your own ${NOUNS[workflowType]} from ${name}, as ${entry.fileName} has it.`,
    difficulty: entry.isSpecialCase ? 'Advanced' : entry.isPlayerUsable ? 'Beginner' : 'Intermediate',
    sourceFilePath: `${REFERENCE_ROOT}/${entry.relativePath}`,
    sourceFileName: entry.fileName,
    sourceFolder: entry.relativePath.split('/').slice(0, -1).join('/'),
    relativePath: entry.relativePath,
    previewSummary: entry.previewSummary,
    targetName,
    confidence: entry.confidence,
    confidenceLabel: entry.confidenceLabel,
    starterLabel: entry.starterLabel,
    exampleCategory: entry.exampleCategory,
    exampleCategoryLabel: entry.exampleCategoryLabel,
    isPlayerUsable: entry.isPlayerUsable,
    isNpcOnly: entry.isNpcOnly,
    isSpecialCase: entry.isSpecialCase,
    rankScore: entry.starterRankScore,
    powerCount,
    powerCountLabel: entry.powerCountLabel,
    archetypeLabel: entry.archetypeLabel,
    archetypeConfidence: entry.archetypeConfidence,
    archetypeName: entry.archetypeName,
    primaryStyle: entry.primaryStyle,
    secondaryStyle: entry.secondaryStyle,
    summary: entry.summary,
    notes: entry.notes,
    warnings: entry.warnings,
    tags: [...entry.tags, 'starter-example'],
    rawContent: text,
  }
}

interface Described {
  file: TreeFile
  entry: ReferenceEntry
}

/** Files of these workflows hold many powers that have nothing to do with each other. */
const SINGLE_POWERS: readonly string[] = ['temporary', 'inherent', 'incarnate']

interface Beginning extends Described {
  /** Its place in the file, and what the file says of it alone. */
  place: number
  source: string
}

function beginningsIn({ file, entry }: Described, classes: readonly string[]): Beginning[] {
  const powers = SINGLE_POWERS.includes(entry.workflowType) ? listSourceBlocks(file.text, 'Power') : []
  if (powers.length < 2) return [{ file, entry, place: 0, source: file.text }]
  return powers.map(({ source }, place) => {
    const own = describeFile({ ...file, text: source }, classes)
    return { file, entry: { ...own, notes: entry.notes }, place, source }
  })
}

/**
 * The best beginnings of each workflow. The first of a file brings the whole text along, for the others too; of a file that
 * is too large for that, each brings its own.
 */
export function chooseExamples(described: readonly Described[], classes: readonly string[]): StarterExample[] {
  const texts = described.map(({ file }) => file.text)
  const best = described
    // Some files of the game stand in the tree twice.
    .filter(({ file }, index) => texts.indexOf(file.text) === index)
    .flatMap(one => beginningsIn(one, classes))
    .filter(({ entry }) => entry.starterSuitable)
    .toSorted(
      (one, other) =>
        // No file takes the room of others before each has had its turn.
        Math.min(one.place, 1) - Math.min(other.place, 1) ||
        other.entry.starterRankScore - one.entry.starterRankScore ||
        one.place - other.place ||
        collator.compare(one.entry.relativePath, other.entry.relativePath),
    )
  const used = new Map<string, { count: number; length: number }>()
  const brought = new Set<string>()
  return best.flatMap(({ file, entry, place, source }) => {
    const { workflowType } = entry
    const { count, length } = used.get(workflowType) ?? { count: 0, length: 0 }
    const whole = file.text.length > MOST_TEXT ? source : file.text
    const text = whole === file.text && brought.has(entry.id) ? '' : whole
    if (!workflowType || count === MOST_EXAMPLES || length + text.length > MOST_TEXT) return []
    used.set(workflowType, { count: count + 1, length: length + text.length })
    brought.add(entry.id)
    const example = exampleOf(entry, workflowType, text)
    return [place === 0 ? example : { ...example, id: `${example.id}-${place + 1}` }]
  })
}
