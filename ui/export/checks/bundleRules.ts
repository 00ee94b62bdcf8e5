import { type Exporter, EXPORTERS } from '#ui/defs/exporters.ts'
import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'
import { generateArchetypeFiles } from './archetypes/archetypeBundle.ts'
import { validatePowerBundle } from './powerBundle.ts'
import type { ValidationIssue } from './validationIssue.ts'

/** The files that a record makes, and what kept its writer from making them. */
export interface GeneratedFiles {
  files: readonly ExportFile[]
  issues: readonly ValidationIssue[]
}

/** A file that the server needs, or could use, for the record to work. */
export interface ExpectedCompanionFile {
  filename: string
  required: boolean
  notes: string
}

/** The example that a record's files were set beside. */
export interface ReferenceMatch {
  title: string
  sourceFilePath: string
}

interface BundleRules<R> {
  generate: (record: Loose<R>) => GeneratedFiles
  /** Takes the type as its caller spells it, for the messages. Without it the files are made, and nobody looks at them. */
  check?: (record: Loose<R>, files: readonly ExportFile[], entityType: string) => ValidationIssue[]
  expectedFiles?: (record: Loose<R>) => readonly ExpectedCompanionFile[]
  /** Only for types that have examples to compare with. */
  compare?: (
    record: Loose<R>,
    files: readonly ExportFile[],
  ) => { referenceMatch: ReferenceMatch | null; issues: readonly ValidationIssue[] }
}

const written =
  <R>(write: Exporter<R>) =>
  (record: Loose<R>): GeneratedFiles => ({ files: write(record, getArchetypeById), issues: [] })

const required = (...filenames: string[]): ExpectedCompanionFile[] =>
  filenames.map(filename => ({ filename, required: true, notes: '' }))

/** How the files of each content type are made and checked, and which of them belong together. */
const BUNDLE_RULES: { readonly [T in ContentType]?: BundleRules<ContentTypes[T]> } = {
  Archetype: { generate: generateArchetypeFiles },
  TemporaryPower: {
    generate: written(EXPORTERS.TemporaryPower),
    check: (_, files, entityType) => validatePowerBundle(entityType, files),
    expectedFiles: () =>
      required('Temporary_Powers_Temporary_Powers.powers', 'Temporary_Powers.powersets', 'Temporary_Powers.categories'),
  },
  InherentPower: {
    generate: written(EXPORTERS.InherentPower),
    check: (_, files, entityType) => validatePowerBundle(entityType, files),
    expectedFiles: () =>
      required('Inherent_Inherent.powers', 'Inherent.powersets', 'Player_Inherent.categories', 'Player_Inherent.ms'),
  },
}

const rulesByKey = new Map(Object.entries(BUNDLE_RULES).map(([type, rules]) => [type.toLowerCase(), rules]))

/** The rules of a type, in whatever letter case it is written. */
export const findBundleRules = (entityType: string) => rulesByKey.get(entityType.toLowerCase())
