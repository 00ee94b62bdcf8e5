import { seedOf, withReferenceSeed } from '#ui/records/referenceSeed.ts'
import { getReferenceExampleTemplate } from '../library/exampleTemplates.ts'
import { EXAMPLE_SOURCE_TYPES, type ReferenceExample } from './exampleRecord.ts'
import type { ExampleSuite } from './exampleSuite.ts'
import { EXAMPLE_SUITES } from './exampleSuites.ts'

/** Reads the entry of an example. Throws, with a message for the user, when its text has none. */
function readExample(suite: ExampleSuite | null | undefined, { name, filePath, sourceRef, data }: ReferenceExample) {
  const { rawContent, targetName } = data
  if (!suite || !rawContent) throw new Error('Reference example data is incomplete.')

  const source = { fileName: filePath || name, sourceType: EXAMPLE_SOURCE_TYPES.referenceLibrary }
  const parsed = suite.parser(rawContent, targetName || null, source)
  if (!parsed)
    throw new Error(`The selected starter example did not contain a supported ${suite.label.toLowerCase()} entry.`)
  return { suite, entry: [parsed, rawContent, { ...source, sourceRef, targetName }] as const }
}

/** Stores a draft made from an example of the library. */
export async function createDraftFromReferenceExample(
  suite: ExampleSuite | null | undefined,
  example: ReferenceExample,
) {
  const read = readExample(suite, example)
  return read.suite.createExampleEntity(...read.entry)
}

/**
 * Returns the record that a form starts with if the wizard's answers name an example of the library; undefined if they
 * don't.
 */
export function startFromExample(entryId: string | null | undefined): object | undefined {
  const example = entryId ? getReferenceExampleTemplate(entryId) : undefined
  if (!example || !entryId) return undefined
  const { suite, entry } = readExample(EXAMPLE_SUITES[example.contentType], example)
  return withReferenceSeed(suite.draftOf(...entry), seedOf('template', entryId))
}
