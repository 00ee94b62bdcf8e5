/*
 * Turns described files of a game's tree into starter examples, a limited number for each
 * workflow. Unsuitable entries and repeated texts are dropped first, and the rest are sorted by
 * falling rank. One walk then takes them greedily, while a map tallies how many examples and how
 * much text each workflow has used. The order of sorting therefore decides who gets the room.
 */
import { collator } from '#ui/records/collation.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { humanizeInternalName, isDisplayTextKey } from '#ui/records/messageKeys.ts'
import {
  REFERENCE_ROOT,
  type ReferenceEntry,
  type StarterExample,
  type WorkflowType,
} from '#ui/reference/library/referenceIndex.ts'
import type { TreeFile } from './listTree.ts'

/** Examples are loaded whole, so each workflow has room for so many, and for so much text. */
const MOST_EXAMPLES = 20
/**
 * Measured as string length, in UTF-16 units and not bytes, over all examples of one workflow
 * together.
 */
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
  // The count may stand under either of two names, and is 0 with neither. A 0 under the first name
  // is kept, since ?? passes over only null and undefined.
  const powerCount = Number(entry.summary.powerCount ?? entry.summary.powersCount ?? 0)
  const help = textOf(entry.summary.displayHelp)
  const name = humanizeInternalName(targetName)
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

/** The best beginnings of each workflow, with their whole texts. */
export function chooseExamples(described: readonly { file: TreeFile; entry: ReferenceEntry }[]): StarterExample[] {
  // Kept in the order of `described`, so that positions agree in the filter below. indexOf finds
  // the first file with a text: of equal ones at 3 and 7, only the one at 3 can stay.
  const texts = described.map(({ file }) => file.text)
  const best = described
    // Some files of the game stand in the tree twice.
    .filter(({ entry, file }, index) => entry.starterSuitable && texts.indexOf(file.text) === index)
    .toSorted(
      (one, other) =>
        other.entry.starterRankScore - one.entry.starterRankScore ||
        collator.compare(one.entry.relativePath, other.entry.relativePath),
    )
  const used = new Map<string, { count: number; length: number }>()
  return best.flatMap(({ file, entry }) => {
    const { workflowType } = entry
    const { count, length } = used.get(workflowType) ?? { count: 0, length: 0 }
    // A file that doesn't fit is passed over without being counted, so a shorter one of lower rank
    // may still get in. With 390,000 used, a text of 15,000 is skipped and a later one of 8,000 is
    // taken.
    if (!workflowType || count === MOST_EXAMPLES || length + file.text.length > MOST_TEXT) return []
    used.set(workflowType, { count: count + 1, length: length + file.text.length })
    return [exampleOf(entry, workflowType, file.text)]
  })
}
