/*
 * Renders a fold, closed at first, with what the reader made of an example and a JSON record of
 * all its details. The diagnostics are built once and used twice, as fields and notes and again
 * inside the record, so a copied record has the same counts as the fields above it. The example's
 * text is not parsed here: the result comes in as a prop.
 */
import { Wrench } from 'lucide-react'
import { Fold } from '#ui/kit/Fold.tsx'
import type { ReferenceExample } from '../examples/exampleRecord.ts'
import type { ExampleDetails } from './exampleDetails.ts'
import { ExampleDetailFields } from './ExampleDetailSection.tsx'
import { buildParserDiagnostics, type ParserDiagnostics } from './parserDiagnostics.ts'
import type { ReadExample } from './readExample.ts'

/**
 * read must be the result for these same details, because the parser status is derived from the
 * raw text of one and the parsed fields of the other.
 */
interface TechnicalDetailsProps {
  details: ExampleDetails
  read: ReadExample
  example: ReferenceExample | null | undefined
}

/**
 * True if either source sets the flag. A false in the example's data doesn't cancel a true in the
 * library entry. A flag that is missing in both becomes false and so stays in the JSON, where an
 * undefined field would be dropped.
 */
const saysSo = ({ data, entry }: ExampleDetails, field: string) => Boolean(data[field]) || Boolean(entry[field])

/** All details in one record, for an error report or a closer look. */
const technicalRecord = (
  details: ExampleDetails,
  example: ReferenceExample | null | undefined,
  parserDiagnostics: ParserDiagnostics,
) => ({
  id: example?.id || details.entry.id || '',
  entryId: details.data.entryId || details.entry.id || '',
  suiteType: details.suiteType,
  contentType: details.contentLabel,
  sourceType: example?.sourceType ?? 'referenceLibrary',
  sourceFilePath: details.sourcePath,
  sourceFileName: details.sourceFile,
  sourceFolder: details.sourceFolder,
  internalName: details.internalName,
  exampleCategory: details.category,
  usageLabel: details.usageLabel,
  isPlayerUsable: saysSo(details, 'isPlayerUsable'),
  isNpcOnly: saysSo(details, 'isNpcOnly'),
  isSpecialCase: saysSo(details, 'isSpecialCase'),
  starterLabel: details.starterLabel,
  difficulty: example?.difficulty ?? '',
  confidence: details.confidence,
  confidenceLabel: details.confidenceLabel,
  tags: example?.tags ?? details.entry.tags ?? [],
  notes: details.notes,
  warnings: details.warnings,
  parserDiagnostics,
  summary: details.summary,
})

export function TechnicalDetails({ details, read, example }: TechnicalDetailsProps) {
  // Counts of 0 still appear as fields below, since 0 is a value that can be shown.
  const diagnostics = buildParserDiagnostics(details, read)
  return (
    <Fold icon={Wrench} label="Technical Details" defaultOpen={false} bodyClass="tm-fold-body grid gap-3">
      <ExampleDetailFields
        cards={[
          { label: 'Parser Status', value: diagnostics.parserStatus },
          { label: 'Parser Target', value: diagnostics.parserTargetName || 'Not specified', isCode: true },
          { label: 'Unknown Top-Level Fields', value: diagnostics.unknownTopLevelCount },
          { label: 'Unknown Field Count', value: diagnostics.unknownFieldCount },
          { label: 'Unknown Block Count', value: diagnostics.unknownBlockCount },
          { label: 'Unknown AttribMod Fields', value: diagnostics.attribUnknownFieldCount },
        ]}
      />
      {diagnostics.parserNotes.map(note => (
        <p key={note} className="text-sm text-muted">
          {note}
        </p>
      ))}
      <pre tabIndex={0} className="max-h-[260px] overflow-auto rounded-lg border border-line bg-sunken p-3 text-xs">
        {JSON.stringify(technicalRecord(details, example, diagnostics), null, 2)}
      </pre>
    </Fold>
  )
}
