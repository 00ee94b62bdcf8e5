/*
 * Turns starter examples of the reference library into the records that cards and dialogs show.
 * Both exported functions first check that the kind of content is one that has examples, then hand
 * each example to templateOf. That fills the common fields and lets dataOf gather the details,
 * with defaults for missing values, before normalizeExample completes the record. Nothing is
 * stored or changed here.
 */
import { fieldsOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import {
  EXAMPLE_DIFFICULTIES,
  EXAMPLE_SOURCE_TYPES,
  type ExampleDifficulty,
  normalizeExample,
  type ReferenceExample,
  type ReferenceExampleData,
} from '../examples/exampleRecord.ts'
import type { StarterExample } from './referenceIndex.ts'
import { getStarterExampleByEntryId, isExampleType, listStarterExamples } from './starterExamples.ts'

/**
 * Compares without regard to letter case but returns the spelling of the constant. Anything else,
 * such as an empty or unknown value, counts as intermediate.
 */
const difficultyOf = (difficulty: string): ExampleDifficulty =>
  [EXAMPLE_DIFFICULTIES.beginner, EXAMPLE_DIFFICULTIES.advanced].find(
    known => known.toLowerCase() === textOf(difficulty).toLowerCase(),
  ) ?? EXAMPLE_DIFFICULTIES.intermediate

/**
 * Gives an empty list for anything that is no array, whatever the type promises. A real array is
 * returned itself, not a copy, so callers must not change it.
 */
const listIn = (value: readonly string[]) => (Array.isArray(value) ? value : [])

/**
 * Converts nearly every field, so that gaps in the index do not reach the dialogs; only entryId
 * and confidence pass through as they are. Because of ||, an empty category also becomes
 * 'unknown', and an empty sourceContentType falls back to contentType.
 */
const dataOf = (example: StarterExample): ReferenceExampleData => ({
  entryId: example.entryId,
  rawContent: textOf(example.rawContent),
  targetName: textOf(example.targetName),
  sourceFilePath: textOf(example.sourceFilePath),
  previewSummary: textOf(example.previewSummary),
  subtitle: textOf(example.subtitle),
  starterLabel: textOf(example.starterLabel),
  exampleCategory: textOf(example.exampleCategory) || 'unknown',
  exampleCategoryLabel: textOf(example.exampleCategoryLabel),
  isSpecialCase: Boolean(example.isSpecialCase),
  isPlayerUsable: Boolean(example.isPlayerUsable),
  isNpcOnly: Boolean(example.isNpcOnly),
  sourceContentType: textOf(example.sourceContentType) || textOf(example.contentType),
  rankScore: toNumberOr(example.rankScore, 0),
  powerCount: toNumberOr(example.powerCount, 0),
  powerCountLabel: textOf(example.powerCountLabel),
  archetypeLabel: textOf(example.archetypeLabel),
  archetypeConfidence: toNumberOr(example.archetypeConfidence, 0),
  archetypeName: textOf(example.archetypeName),
  primaryStyle: textOf(example.primaryStyle),
  secondaryStyle: textOf(example.secondaryStyle),
  summary: fieldsOf(example.summary),
  notes: listIn(example.notes),
  warnings: listIn(example.warnings),
  sourceFileName: textOf(example.sourceFileName),
  sourceFolder: textOf(example.sourceFolder),
  relativePath: textOf(example.relativePath),
  confidence: example.confidence,
  confidenceLabel: textOf(example.confidenceLabel),
})

/**
 * The contentType of the result comes from workflowType; the example's own contentType only serves
 * as a fallback in dataOf. The id is that of the example, while sourceRef is built from entryId,
 * which names the library entry.
 */
const templateOf = (example: StarterExample): ReferenceExample => ({
  ...normalizeExample<ReferenceExample>({
    id: example.id,
    name: example.title,
    contentType: example.workflowType,
    sourceType: EXAMPLE_SOURCE_TYPES.referenceLibrary,
    description: textOf(example.description),
    sourceRef: `reference-library://${example.entryId}`,
    filePath: textOf(example.sourceFilePath),
    tags: listIn(example.tags),
    difficulty: difficultyOf(example.difficulty),
    data: dataOf(example),
  }),
})

/** Returns the starter examples for one kind of content, in the form for cards and dialogs. */
export const getReferenceExampleTemplates = (
  contentType: string,
  { includeNonPlayer = true }: { includeNonPlayer?: boolean } = {},
): ReferenceExample[] =>
  isExampleType(contentType) ? listStarterExamples({ workflowType: contentType, includeNonPlayer }).map(templateOf) : []

/** Returns the starter example that was made from a file of the library, if there is one. */
export function getReferenceExampleTemplate(entryId: string): ReferenceExample | undefined {
  const example = getStarterExampleByEntryId(entryId)
  // Applies the same check as the list above, so an example that the list would refuse for its
  // kind cannot be fetched by its entry either.
  return example && isExampleType(example.workflowType) ? templateOf(example) : undefined
}
