import { EXAMPLE_SOURCE_TYPES, type ReferenceExample } from './exampleRecord.ts'
import type { ExampleSuite } from './exampleSuite.ts'

/** Stores a draft made after an example of the library. Throws, in words for the user, when the example holds none. */
export async function createDraftFromReferenceExample(
  suite: ExampleSuite | null | undefined,
  { name, filePath, sourceRef, data }: ReferenceExample,
) {
  const { rawContent, targetName } = data
  if (!suite || !rawContent) throw new Error('Reference example data is incomplete.')

  const source = { fileName: filePath || name, sourceType: EXAMPLE_SOURCE_TYPES.referenceLibrary }
  const parsed = suite.parser(rawContent, targetName || null, source)
  if (!parsed)
    throw new Error(
      `The selected starter example did not contain a supported ${suite.label.toLowerCase() || 'item'} entry.`,
    )
  return suite.createExampleEntity(parsed, rawContent, { ...source, sourceRef, targetName })
}
