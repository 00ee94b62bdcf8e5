import { findSourceBlock } from '#ui/defs/text/sourceBlocks.ts'
import { findKindName } from '#ui/kit/contentKinds.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { fieldsOf, listOf } from '#ui/records/looseValue.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import type { StarterExample, WorkflowType } from '#ui/reference/library/referenceIndex.ts'
import { listLoadedExamples } from '#ui/reference/library/starterExamples.ts'
import { compareWithReference } from './compareWithReference.ts'
import { normalizeMatchKey } from './defNames.ts'
import type { ValidationIssue } from './validationIssue.ts'

/** The example that a record's files were compared with. */
export interface ReferenceMatch {
  title: string
  sourceFilePath: string
}

const isSame = (wanted: unknown, found: unknown) =>
  normalizeMatchKey(wanted) !== '' && normalizeMatchKey(wanted) === normalizeMatchKey(found)

const isWithin = (wanted: unknown, found: unknown) =>
  normalizeMatchKey(wanted) !== '' && normalizeMatchKey(found).includes(normalizeMatchKey(wanted))

/** Scores how well each example suits a record of its kind. The example's rank is added to that. */
type Suits = (record: object) => (example: StarterExample) => number

const suitsPowerset: Suits = record => {
  const { archetypeTarget, powers } = fieldsOf(record)
  const category = namingOf(record).categoryKey.toLowerCase()
  const count = Array.isArray(powers) ? listOf(powers).length : 0
  return ({ archetypeLabel, archetypeName, targetName, powerCount }) =>
    (isSame(archetypeTarget, archetypeLabel || archetypeName) ? 80 : 0) +
    (category && targetName.toLowerCase().startsWith(category) ? 60 : 0) +
    Math.max(0, 20 - 3 * Math.abs((powerCount || 0) - count))
}

/** The kinds that are compared with examples, each with the workflow type of its examples. */
const COMPARED: ReadonlyMap<string | undefined, WorkflowType> = new Map([
  ['Powerset', 'powerset'],
  ['Archetype', 'archetype'],
  ['IncarnatePower', 'incarnate'],
  ['NPC', 'npc'],
])

const SUITS: { readonly [W in WorkflowType]?: Suits } = {
  powerset: suitsPowerset,
  archetype: record => {
    const { name } = fieldsOf(record)
    return ({ archetypeName, title }) => (isWithin(name, archetypeName || title) ? 80 : 0)
  },
  incarnate: record => {
    const { slotKey } = fieldsOf(record)
    return ({ summary }) => (isSame(slotKey, summary?.slotKey) ? 60 : 0)
  },
  npc: record => {
    const { name, displayName } = fieldsOf(record)
    return ({ targetName, title }) => (isWithin(name || displayName, targetName || title) ? 40 : 0)
  },
}

/** The example that a record resembles most. The first of several equal ones is taken. */
export function pickReferenceExample(workflowType: WorkflowType, record: object): StarterExample | undefined {
  const suits = SUITS[workflowType]?.(record)
  let best: { example: StarterExample; score: number } | undefined
  for (const example of listLoadedExamples({ workflowType })) {
    const score = (example.rankScore || 0) + (suits?.(example) ?? 0)
    if (!best || score > best.score) best = { example, score }
  }
  return best?.example
}

/**
 * The endings of the file that is compared, the most telling first: for a powerset its list of powers, for a power the
 * power itself.
 */
const MAIN_FILES: readonly string[] = ['.powersets', '.def', '.nd', '.npc', '.powers']

const mainFileOf = (workflowType: WorkflowType, files: readonly ExportFile[]) =>
  (workflowType === 'incarnate' ? ['.powers'] : MAIN_FILES)
    .map(ending => files.find(({ filename }) => filename.endsWith(ending)))
    .find(file => file !== undefined) ?? files[0]

/** The block of the example itself, because its file may contain many others. */
const ownBlockOf = (workflowType: WorkflowType, { rawContent, targetName }: StarterExample) =>
  (workflowType === 'powerset' ? findSourceBlock(rawContent, 'PowerSet', targetName) : undefined) ?? rawContent

interface ReferenceComparison {
  referenceMatch: ReferenceMatch | null
  issues: readonly ValidationIssue[]
}

/** Compares a record's main file with the example that it resembles most. Finds none until the examples are loaded. */
export function runReferenceCompare(
  entityType: string,
  record: object,
  files: readonly ExportFile[],
): ReferenceComparison {
  const workflowType = COMPARED.get(findKindName(entityType))
  const example = workflowType && pickReferenceExample(workflowType, record)
  if (!workflowType || !example?.rawContent) return { referenceMatch: null, issues: [] }
  const referenceMatch = { title: example.title, sourceFilePath: example.sourceFilePath }
  const file = mainFileOf(workflowType, files)
  if (!file) return { referenceMatch, issues: [] }
  const issues = compareWithReference({
    generatedContent: file.content,
    referenceContent: ownBlockOf(workflowType, example),
    contentType: workflowType,
  })
  return { referenceMatch, issues: issues.map(issue => ({ ...issue, fileName: file.filename })) }
}
