/*
 * Shows an example, its library entry, or both, in a dialog with a button to start from the
 * example. The two records are merged into one details object, which feeds the title, the badges
 * and the facts. The facts then read the raw text again if the kind has a reader, and hand that
 * one result to the summary, the usefulness sentences and the technical section, so that these
 * agree on what was parsed. Closing the dialog and using the example are left to the callbacks.
 */
import { useMemo } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { ReferenceExample } from '../examples/exampleRecord.ts'
import type { ReferenceEntry } from '../library/referenceIndex.ts'
import { type ExampleDetails, gatherDetails } from './exampleDetails.ts'
import { ExampleDetailSection } from './ExampleDetailSection.tsx'
import { readExample } from './readExample.ts'
import { buildSuiteSummary } from './suiteSummary.ts'
import { getSuiteTypeLabel, starterLabelTone, usageTone } from './suiteTypes.ts'
import { TechnicalDetails } from './TechnicalDetails.tsx'
import { describeExampleUsefulness } from './usefulness.ts'

/**
 * Each prop may be left out. With neither an example nor an entry, the dialog falls back on the
 * default texts of gatherDetails and its main button stays disabled.
 */
interface ReferenceExampleDialogProps {
  open?: boolean
  onOpenChange?: (open: boolean) => void
  referenceExample?: ReferenceExample | null
  libraryEntry?: ReferenceEntry | null
  onUseExample?: ((example: ReferenceExample) => void) | null
  isUsing?: boolean
  useActionLabel?: string
}

/** Shows everything that is known about an example, before the user starts from it. */
export function ReferenceExampleDialog({
  open = false,
  onOpenChange,
  referenceExample,
  libraryEntry,
  onUseExample,
  isUsing = false,
  useActionLabel = 'Use this Example',
}: ReferenceExampleDialogProps) {
  // This memo does more than save the merge: Facts depends on the identity of the object, so a new
  // one at each render would make it parse the example's text again each time.
  const details = useMemo(() => gatherDetails(referenceExample, libraryEntry), [referenceExample, libraryEntry])
  const close = () => onOpenChange?.(false)
  // The callback receives the example itself, so a library entry alone is not enough. An example
  // without its raw text can't be used either.
  const canUse = Boolean(referenceExample && details.rawText && onUseExample)
  return (
    <Dialog
      open={open}
      onClose={close}
      size="wide"
      className="max-h-[90vh] overflow-hidden"
      title={details.title}
      description={details.description}
      actions={
        <>
          <Button onClick={close}>Close</Button>
          <WorkButton
            working={isUsing}
            variant="primary"
            disabled={!canUse}
            onClick={() => referenceExample && onUseExample?.(referenceExample)}
          >
            {isUsing ? 'Creating Draft...' : useActionLabel}
          </WorkButton>
        </>
      }
    >
      <Badges details={details} difficulty={referenceExample?.difficulty} />
      <div tabIndex={0} className="grid min-h-0 content-start gap-5 overflow-y-auto border-y border-line py-4 pr-2">
        <Facts details={details} example={referenceExample} />
      </div>
    </Dialog>
  )
}

/**
 * The content label is shown unconditionally, the other pills if they have a text. powerCountLabel
 * comes from loosely typed data, so its type is checked first: React throws when it is given a
 * plain object to render.
 */
const Badges = ({ details, difficulty }: { details: ExampleDetails; difficulty: string | undefined }) => {
  const { contentLabel, categoryLabel, starterLabel, confidenceText, data } = details
  return (
    <p className="tm-row">
      <StatusPill variant="active">{contentLabel}</StatusPill>
      {categoryLabel && <StatusPill variant={usageTone(categoryLabel)}>{categoryLabel}</StatusPill>}
      {starterLabel && <StatusPill variant={starterLabelTone(starterLabel)}>{starterLabel}</StatusPill>}
      {difficulty && <StatusPill>{difficulty}</StatusPill>}
      {confidenceText && <StatusPill>Confidence: {confidenceText}</StatusPill>}
      {typeof data.powerCountLabel === 'string' && data.powerCountLabel && (
        <StatusPill>{data.powerCountLabel}</StatusPill>
      )}
    </p>
  )
}

interface FactsProps {
  details: ExampleDetails
  example: ReferenceExample | null | undefined
}

/**
 * Cards are passed on with whatever value was found, because the section drops the blank ones.
 * "Needs Review" is turned into a boolean for that reason: an entry that says nothing about it
 * then shows "No" and keeps its card.
 */
function Facts({ details, example }: FactsProps) {
  // Parses once for each details object. A reader that throws doesn't break the dialog, because
  // readExample catches the error and returns its message with parsed left undefined.
  const read = useMemo(() => readExample(details), [details])
  const { data, entry, notes, warnings } = details
  return (
    <>
      <ExampleDetailSection
        title="Identity"
        cards={[
          { label: 'Display Title', value: details.title },
          { label: 'Internal Name / Path', value: details.internalName, isCode: true },
          { label: 'Source File', value: details.sourceFile, isCode: true },
          { label: 'Source Folder', value: details.sourceFolder, isCode: true },
          { label: 'Source Path', value: details.sourcePath, isCode: true },
        ]}
      />
      <ExampleDetailSection
        title="Classification"
        cards={[
          { label: 'Suite Type', value: getSuiteTypeLabel(details.suiteType) },
          { label: 'Usage Classification', value: details.usageLabel },
          { label: 'Content Type', value: details.contentLabel },
          {
            label: 'Archetype / Class',
            value: data.archetypeName || data.archetypeLabel || entry.archetypeName || entry.archetypeLabel,
          },
          { label: 'Primary Style', value: data.primaryStyle },
          { label: 'Secondary Style', value: data.secondaryStyle },
          { label: 'Needs Review', value: Boolean(entry.needsReview) },
        ]}
      />
      <ExampleDetailSection title="Suite Summary" cards={buildSuiteSummary(details, read.parsed)} />
      <section className="grid gap-2">
        <h3 className="font-semibold">Why This Example Is Useful</h3>
        {describeExampleUsefulness(details, read.parsed).map(sentence => (
          <p key={sentence}>{sentence}</p>
        ))}
      </section>
      <section className="grid gap-2">
        <h3 className="font-semibold">Notes / Description</h3>
        <p>{example?.description || 'No description provided.'}</p>
        {notes.length > 0 && <Notice tone="info">{notes.join(' ')}</Notice>}
        {warnings.length > 0 && <Notice tone="warning">{warnings.join(' ')}</Notice>}
      </section>
      <TechnicalDetails details={details} read={read} example={example} />
    </>
  )
}
