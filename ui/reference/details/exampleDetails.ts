/*
 * Merges an example and its library entry into one flat record for display. Each value is looked
 * up in a fixed order of sources, mostly the example before the entry, and ends in an empty text
 * or a default if no source has it. The suite type found here decides later which reader and which
 * cards are used. The loose source records are passed along too, for facts that have no field of
 * their own.
 */
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import type { ReferenceExample } from '../examples/exampleRecord.ts'
import { REFERENCE_ROOT, type ReferenceEntry } from '../library/referenceIndex.ts'
import { firstPresentText, toFiniteNumberOrNull } from './shownValues.ts'
import { getSuiteTypeLabel, getUsageLabel, inferSuiteType } from './suiteTypes.ts'

type Fields = Readonly<Record<string, unknown>>

/** Everything that is known about an example, from the example itself, its library entry, or both. */
export interface ExampleDetails {
  suiteType: string
  contentLabel: string
  usageLabel: string
  title: string
  description: string
  sourcePath: string
  sourceFile: string
  sourceFolder: string
  internalName: string
  /**
   * The name that a reader is asked to find in the text. Unlike internalName, it prefers the
   * summary's power path to its primary identifier.
   */
  parserTarget: string
  category: string
  categoryLabel: string
  starterLabel: string
  /**
   * An emptied value counts as 0; null means that no number was found.
   */
  confidence: number | null
  confidenceLabel: string
  /** "High (0.95)" */
  confidenceText: string
  notes: readonly string[]
  warnings: readonly string[]
  /**
   * Empty if the example doesn't carry its text. Nothing is parsed then, and the example can't be
   * used.
   */
  rawText: string
  /** The fields of the example itself, those of its library entry, and the index's summary of the file. */
  data: Fields
  entry: Fields
  summary: Fields
}

/**
 * Accepts both kinds of slash: `data\defs\Cog.salvage` gives the file "Cog.salvage" and the folder
 * "data/defs". A bare file name gives an empty folder.
 */
function splitPath(path: string) {
  const parts = path.replaceAll('\\', '/').split('/')
  return { file: parts.at(-1) ?? '', folder: parts.slice(0, -1).join('/') }
}

/**
 * The first list wins as a whole, even an empty one: an example with notes [] hides the notes of
 * its entry.
 */
const listIn = (...values: readonly unknown[]): readonly string[] => values.find(Array.isArray) ?? []

export function gatherDetails(
  example: ReferenceExample | null | undefined,
  libraryEntry: ReferenceEntry | null | undefined,
): ExampleDetails {
  const data = fieldsOf(example?.data)
  const entry = fieldsOf(libraryEntry)
  // One summary is taken whole. If the example has its own, gaps in it are not filled from the
  // entry's.
  const summary = fieldsOf(data.summary ?? entry.summary)
  // The order of the arguments is the order of precedence; values that give an empty text are
  // passed over.
  const first = (...values: readonly unknown[]) => values.map(textOf).find(Boolean) ?? ''
  const either = (field: string) => first(data[field], entry[field])

  const contentType = first(example?.contentType, entry.workflowType, entry.inferredContentType)
  const suiteType = inferSuiteType(contentType, textOf(entry.workflowType), textOf(data.sourceContentType))
  const usageLabel = getUsageLabel(data, entry)
  const relativePath = textOf(entry.relativePath)
  // Without a relative path, the && keeps the text empty, so that the root folder alone doesn't
  // pass for a source.
  const sourcePath = first(example?.filePath, relativePath && `${REFERENCE_ROOT}/${relativePath}`)
  const source = splitPath(sourcePath)
  // A confidence of 0 in the example is kept, because ?? moves on to the entry for null and
  // undefined alone.
  const confidence = toFiniteNumberOrNull(data.confidence ?? entry.confidence)
  const confidenceLabel = either('confidenceLabel')
  return {
    suiteType,
    contentLabel: getSuiteTypeLabel(contentType || suiteType),
    usageLabel,
    title: first(example?.name, entry.displayTitle, entry.fileName, 'Reference Example'),
    description: first(
      example?.description,
      data.previewSummary,
      entry.previewSummary,
      'Local deterministic example from the bundled reference library.',
    ),
    sourcePath,
    sourceFile: first(data.sourceFileName, source.file),
    sourceFolder: first(data.sourceFolder, source.folder),
    internalName: first(
      data.targetName,
      summary.primaryIdentifier,
      summary.powersetPath,
      summary.powerPath,
      summary.className,
      summary.npcName,
    ),
    parserTarget: firstPresentText(
      data.targetName,
      summary.powerPath,
      summary.powersetPath,
      summary.className,
      summary.primaryIdentifier,
      summary.npcName,
    ),
    category: first(either('exampleCategory'), 'unknown'),
    categoryLabel: first(either('exampleCategoryLabel'), usageLabel),
    starterLabel: either('starterLabel'),
    confidence,
    confidenceLabel,
    confidenceText: confidenceLabel && `${confidenceLabel}${confidence === null ? '' : ` (${confidence.toFixed(2)})`}`,
    notes: listIn(data.notes, entry.notes),
    warnings: listIn(data.warnings, entry.warnings),
    rawText: textOf(data.rawContent),
    data,
    entry,
    summary,
  }
}
