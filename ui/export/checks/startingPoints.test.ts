/*
 * Proves that the built-in templates and the reference examples offered as starting points yield
 * drafts without errors. Each start is turned into a draft by its suite, then goes through the
 * editor's checks and the export's checks. The reference examples are also imported unchanged, to
 * see that their text keys can be resolved.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { BUILT_IN_TEMPLATES } from '#ui/reference/examples/builtInTemplates.ts'
import { createDraftFromReferenceExample } from '#ui/reference/examples/createDraftFromReferenceExample.ts'
import type { ExampleRecord } from '#ui/reference/examples/exampleRecord.ts'
import { EXAMPLE_SUITES } from '#ui/reference/examples/exampleSuites.ts'
import { getReferenceExampleTemplates } from '#ui/reference/library/exampleTemplates.ts'
import { loadStarterExamples } from '#ui/reference/library/starterExamples.ts'
import { inspectExport } from './inspectExport.ts'

// Awaited at the top level because the tables below are built while the module loads, which is
// before a beforeAll hook would run.
await Promise.all([loadArchetypeCatalog(), loadStarterExamples()])

beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockReturnValue()
})

const STARTS: readonly ExampleRecord[] = [
  ...BUILT_IN_TEMPLATES,
  ...Object.keys(EXAMPLE_SUITES).flatMap(type => getReferenceExampleTemplates(type)),
]

const draftFrom = (start: ExampleRecord) => {
  const suite = EXAMPLE_SUITES[start.contentType]
  return start.sourceType === 'template'
    ? suite.createTemplateEntity(start.data, start)
    : createDraftFromReferenceExample(suite, start)
}

test.each(STARTS.map(start => [start.name, start] as const))(
  '%s becomes a draft that could be saved',
  async (_, start) => {
    const { kind } = EXAMPLE_SUITES[start.contentType]
    const draft = await draftFrom(start)
    // The editor checks the record and the export checks the files made from it, so a draft has to
    // pass both.
    const found = [...validateEditorEntity(kind, draft), ...inspectExport(kind, draft).issues]
    // Warnings and infos are allowed in a draft; a single error fails the row.
    expect(found.filter(({ severity }) => severity === 'error')).toEqual([])
  },
)

/**
 * Returning an empty array drops the other starts, and the check inside the callback keeps the
 * narrowed type, which gives the test below its rawContent.
 */
const SOURCES = STARTS.flatMap(start => (start.sourceType === 'referenceLibrary' ? [[start.name, start] as const] : []))

test.each(SOURCES)('%s, imported as it is, refers to no text that the game lacks', async (_, { contentType, data }) => {
  const { kind, parser, createImportEntity } = EXAMPLE_SUITES[contentType]
  // A parser that finds nothing leaves an empty record, so the import is still tried.
  const parsed = parser(data.rawContent, data.targetName, { fileName: data.sourceFileName }) ?? {}
  const { issues } = inspectExport(kind, await createImportEntity(parsed, data.rawContent))
  expect(issues.filter(({ group, severity }) => severity === 'error' && group === 'String Table Linkage')).toEqual([])
})
