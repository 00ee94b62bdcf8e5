import { onceLoaded } from '../onceLoaded.ts'
import { collator } from '#ui/records/collation.ts'
import { searchTextOf, textMatcher } from './textMatch.ts'
import type { StarterExample, WorkflowType } from './referenceIndex.ts'
import { EXAMPLE_CONTENT_TYPES, type ExampleContentType } from '../examples/exampleRecord.ts'

let examples: readonly StarterExample[] | undefined

async function load() {
  const { default: text } = await import('#src/reference-data/library/starterExamples.json?raw')
  const read: unknown = JSON.parse(text)
  const shipped: readonly StarterExample[] = Array.isArray(read) ? read : []
  const texts = new Map(shipped.filter(({ rawContent }) => rawContent).map(one => [one.entryId, one.rawContent]))
  examples = shipped.map(one => ({ ...one, rawContent: one.rawContent || (texts.get(one.entryId) ?? '') }))
}

const loadOnce = onceLoaded(load)

/**
 * Loads the examples with their whole texts. A page that offers them, or checks a record against them, waits for them
 * together with its own code.
 */
export const loadStarterExamples = (): Promise<void> => loadOnce()

function listLoaded(): readonly StarterExample[] {
  if (!examples) throw new Error('The starter examples are not loaded.')
  return examples
}

interface ExampleQuery {
  workflowType?: WorkflowType
  /** Asks for the workflow that makes this kind of content; a name that is none of the kinds asks for nothing. */
  contentType?: string
  search?: string
  includeNonPlayer?: boolean
}

/** The workflow and the kind of content it makes have one name. */
export const isExampleType = (name: unknown): name is ExampleContentType & WorkflowType =>
  typeof name === 'string' && Object.hasOwn(EXAMPLE_CONTENT_TYPES, name)

function fitting(
  all: readonly StarterExample[],
  { workflowType, contentType, search = '', includeNonPlayer = true }: ExampleQuery,
): StarterExample[] {
  const workflow = workflowType ?? (isExampleType(contentType) ? contentType : undefined)
  const matches = textMatcher(search)
  return all
    .filter(
      example =>
        (!workflow || example.workflowType === workflow) &&
        (includeNonPlayer || example.isPlayerUsable) &&
        matches(
          searchTextOf(
            example.title,
            example.subtitle,
            example.description,
            example.sourceFilePath,
            example.previewSummary,
          ),
        ),
    )
    .toSorted(
      (one, other) =>
        (other.rankScore || 0) - (one.rankScore || 0) ||
        (other.confidence || 0) - (one.confidence || 0) ||
        collator.compare(one.title, other.title),
    )
}

/** The examples that fit, the best to start from first. */
export const listStarterExamples = (query: ExampleQuery = {}): StarterExample[] => fitting(listLoaded(), query)

/** For checks that run on every page: nothing where no page has loaded them yet. */
export const listLoadedExamples = (query: ExampleQuery): StarterExample[] => fitting(examples ?? [], query)

/** The first example made from the file of that id. Those behind it are found by their own. */
export const getStarterExampleByEntryId = (entryId: string): StarterExample | undefined =>
  listLoaded().find(example => example.entryId === entryId) ?? listLoaded().find(example => example.id === entryId)

/** By what an address names an example. */
export const addressOfExample = (example: StarterExample): string =>
  getStarterExampleByEntryId(example.entryId) === example ? example.entryId : example.id
