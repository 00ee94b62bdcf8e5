import { createHash } from 'node:crypto'
import { standInNoteOf } from '#ui/defs/text/standInNote.ts'
import { counted } from '#ui/kit/counted.ts'
import { humanizeInternalName, isDisplayTextKey } from '#ui/records/messageKeys.ts'
import { humanizeFileName } from '#ui/reference/details/shownValues.ts'
import type { ReferenceEntry, WorkflowType } from '#ui/reference/library/referenceIndex.ts'
import { audienceOf } from './audience.ts'
import { classifyFile, confidenceLabelOf, isRecognized } from './classifyFile.ts'
import type { TreeFile } from './readTree.ts'
import { previewOf, type Summary, summarizeFile } from './summarizeFile.ts'

function idOf({ path, name }: TreeFile): string {
  const stem = name
    .replace(/\.[^.]*$/, '')
    .toLowerCase()
    .replaceAll('_', '-')
  return `${stem}-${createHash('sha256').update(path).digest('hex').slice(0, 12)}`
}

function countsOf({ powerCount, powersCount, setCount }: Summary): string {
  if (Number(setCount) > 1) return counted(Number(setCount), 'powerset')
  const powers = Number(powerCount ?? powersCount ?? 0)
  return powers > 0 ? counted(powers, 'power') : ''
}

type Audience = ReturnType<typeof audienceOf>

/** A readable title: "Blaster — Archery". */
function titleOf(file: TreeFile, workflowType: WorkflowType | '', summary: Summary, archetype: string): string {
  // An effect is known by its file, whose words underscores part: "AoE" is one.
  const identifier = workflowType === 'animation' ? '' : humanizeInternalName(summary.primaryIdentifier)
  const name = identifier || humanizeFileName(file.name)
  return workflowType === 'powerset' && archetype ? `${archetype} — ${name}` : name
}

/** A set that only lists its powers, or a power that does nothing yet, leaves much to be filled in. */
const isPartial = ({ writtenPowerCount, attribmodCount }: Summary) => writtenPowerCount === 0 || attribmodCount === 0

/** Stock texts are keys, which tell nobody what a thing does. */
const isReadable = ({ displayHelp }: Summary) => displayHelp !== undefined && !isDisplayTextKey(displayHelp)

/** How good a beginning a file makes: what players can use first, then what is whole, then what can be read. */
function rankOf(audience: Audience, summary: Summary, confidence: number): number {
  const forWhom = audience.isPlayerUsable ? 100 : audience.isSpecialCase ? 20 : 50
  return Math.round(forWhom + (isPartial(summary) ? 0 : 40) + (isReadable(summary) ? 10 : 0) + confidence * 50)
}

function starterLabelOf({ isSpecialCase }: Audience, summary: Summary): string {
  if (isSpecialCase) return 'Special Case'
  return isPartial(summary) ? 'Partial' : 'Standard'
}

const warningsOf = ({ writtenPowerCount }: Summary): string[] =>
  writtenPowerCount === 0
    ? ['This file lists its powers by name and level only. In a draft you fill in what each of them does.']
    : []

/**
 * Whether a new record can start from the file. A powerset's place in an export is made of two words, as in
 * `Blaster_Ranged`: one from a category of a single word could never leave the program.
 */
const isBeginning = (workflowType: WorkflowType | '', { primaryIdentifier, category }: Summary) =>
  workflowType !== '' &&
  primaryIdentifier !== undefined &&
  (workflowType !== 'powerset' || (/_/.test(String(category)) && category !== 'Temporary_Powers'))

/** What the library knows of a file. `classes` are the names of the player classes. */
export function describeFile(file: TreeFile, classes: readonly string[]): ReferenceEntry {
  const kind = classifyFile(file)
  const { contentType, workflowType, confidence } = kind
  const summary = summarizeFile(contentType, file)
  const audience = audienceOf(file, workflowType, summary, classes)
  const folders = file.path.split('/').slice(0, -1)
  const powerCountLabel = countsOf(summary)
  const isStarter = isBeginning(workflowType, summary)
  const madeUp = standInNoteOf(file.text)
  return {
    id: idOf(file),
    relativePath: file.path,
    fileName: file.name,
    extension: file.extension,
    parentFolder: folders.at(-1) ?? '',
    topLevelFolder: folders[0] ?? '',
    inferredContentType: contentType,
    workflowType,
    recognized: isRecognized(kind),
    confidence,
    confidenceLabel: confidenceLabelOf(confidence),
    needsReview: !isRecognized(kind),
    tags: [workflowType, audience.exampleCategory && `category-${audience.exampleCategory}`].filter(Boolean),
    notes: madeUp ? [madeUp] : [],
    warnings: warningsOf(summary),
    summary,
    previewSummary: previewOf(summary),
    displayTitle: titleOf(file, workflowType, summary, audience.archetypeLabel),
    displaySubtitle: [`from ${folders.join('/')}`, powerCountLabel].filter(Boolean).join(' • '),
    ...audience,
    powerCountLabel,
    starterLabel: isStarter ? starterLabelOf(audience, summary) : '',
    starterRankScore: isStarter ? rankOf(audience, summary, confidence) : 0,
    starterSuitable: isStarter,
  }
}
