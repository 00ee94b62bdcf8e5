import { collator } from '#ui/records/collation.ts'
import { EXAMPLE_CONTENT_TYPES, type ExampleContentType } from '../examples/exampleRecord.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { loadTaken } from '../takenLists.ts'
import type { StarterExample, WorkflowType } from './referenceIndex.ts'
import { searchTextOf, textMatcher } from './textMatch.ts'

interface Examples {
  listed: readonly StarterExample[]
  /** Those and the made-up ones that they replace, whose files are still in the Reference Library. */
  known: readonly StarterExample[]
}

let examples: Examples | undefined

/** Gives every example its text: only the first one of each file has it. */
function withTexts(read: unknown): StarterExample[] {
  const list: readonly StarterExample[] = Array.isArray(read) ? read : []
  const texts = new Map(list.filter(({ rawContent }) => rawContent).map(one => [one.entryId, one.rawContent]))
  return list.map(one => ({ ...one, rawContent: one.rawContent || (texts.get(one.entryId) ?? '') }))
}

/** Examples from the user's own server replace the made-up ones of the same workflow. */
async function load() {
  const [{ default: text }, read] = await Promise.all([
    import('#src/reference-data/library/starterExamples.json?raw'),
    loadTaken('starterExamples'),
  ])
  const taken = withTexts(read)
  const shipped = withTexts(JSON.parse(text))
  const workflows = new Set(taken.map(({ workflowType }) => workflowType))
  examples = {
    listed: [...taken, ...shipped.filter(({ workflowType }) => !workflows.has(workflowType))],
    known: [...taken, ...shipped],
  }
}

const loadOnce = onceLoaded(load)

/**
 * Loads the examples with their whole texts. Pages that offer them, or check records against them, load them together
 * with their own code.
 */
export const loadStarterExamples = (): Promise<void> => loadOnce()

function needExamples(): Examples {
  if (!examples) throw new Error('The starter examples are not loaded.')
  return examples
}

interface ExampleQuery {
  workflowType?: WorkflowType
  /** Selects the workflow for this kind of content. An unknown kind selects nothing. */
  contentType?: string
  search?: string
  includeNonPlayer?: boolean
}

/** Whether a name is both a workflow and a kind of content: the two share their names. */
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

/** Returns the matching examples, the best to start from first. */
export const listStarterExamples = (query: ExampleQuery = {}): StarterExample[] => fitting(needExamples().listed, query)

/** Returns the matching examples for checks that run on every page; none if no page has loaded them yet. */
export const listLoadedExamples = (query: ExampleQuery): StarterExample[] => fitting(examples?.listed ?? [], query)

/**
 * Returns the first example that was made from the file with that id. Further examples of the same file are found by
 * their own id.
 */
export function getStarterExampleByEntryId(entryId: string): StarterExample | undefined {
  const { known } = needExamples()
  return known.find(example => example.entryId === entryId) ?? known.find(example => example.id === entryId)
}

/** Returns the id of an example for use in an address. */
export const addressOfExample = (example: StarterExample): string =>
  getStarterExampleByEntryId(example.entryId) === example ? example.entryId : example.id
