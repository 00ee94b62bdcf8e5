/*
 * Shows the selected file of the library and what can be done with it. EntryPreview owns the state
 * of starting a draft and shows its error at the top of the panel, while EntryActions starts the
 * draft. Two lookups decide what is possible: an example template allows a draft, and a suite
 * allows a link to its editor. The details dialog gets the same start function and busy state as
 * the button, so both act alike.
 */
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { ExampleDetailFields } from '#ui/reference/details/ExampleDetailSection.tsx'
import { ReferenceExampleDialog } from '#ui/reference/details/ReferenceExampleDialog.tsx'
import { hasValue } from '#ui/reference/details/shownValues.ts'
import { starterLabelTone } from '#ui/reference/details/suiteTypes.ts'
import { getExampleSuite } from '#ui/reference/examples/exampleSuites.ts'
import { getReferenceExampleTemplate } from '#ui/reference/library/exampleTemplates.ts'
import { REFERENCE_ROOT, type ReferenceEntry, type ReferenceSummary } from '#ui/reference/library/referenceIndex.ts'
import { exampleStart, useDraftStart } from '#ui/reference/start/useDraftStart.ts'
import { CONFIDENCE_TONES } from './EntryList.tsx'

interface EntryPreviewProps {
  /**
   * Undefined if no file is selected, or if the filters hide the selected one. The panel then asks
   * the user to select a file.
   */
  entry: ReferenceEntry | undefined
  isFlagged: boolean
  /**
   * Takes no ID, because the caller knows which file is selected.
   */
  onFlag: () => void
}

/** Shows details of the selected file, with a button to start a draft from it. */
export function EntryPreview({ entry, isFlagged, onFlag }: EntryPreviewProps) {
  // Held here and passed down, because the error is shown above the details and the buttons are
  // below them.
  const drafts = useDraftStart()
  return (
    <Panel padding="sm" className="grid gap-3 min-[1000px]:sticky min-[1000px]:top-4">
      <header>
        <h2 className="text-lg font-semibold">Preview & Actions</h2>
        <p className="text-sm text-muted">
          Review classification confidence, summary metadata, and create a new draft when supported.
        </p>
      </header>
      {drafts.error && (
        <div role="alert">
          <Notice tone="error">{drafts.error}</Notice>
        </div>
      )}
      {entry ? (
        <>
          <EntryHead entry={entry} />
          <EntryActions entry={entry} isFlagged={isFlagged} onFlag={onFlag} drafts={drafts} />
          <ReferenceSummaryGrid summary={entry.summary} />
          {entry.notes.length > 0 && <Notice tone="info">{entry.notes.join(' ')}</Notice>}
          {entry.warnings.length > 0 && <Notice tone="warning">{entry.warnings.join(' ')}</Notice>}
        </>
      ) : (
        <p className="py-6 text-center text-muted">Select a file in the browser to view details.</p>
      )}
    </Panel>
  )
}

/**
 * Unlike the list, this shows an identifier of any type, as long as hasValue accepts it. The
 * confidence is rounded to two decimals, so 0.874 reads 0.87.
 */
const EntryHead = ({ entry }: { entry: ReferenceEntry }) => (
  <>
    <div className="grid gap-1">
      <h3 className="text-xl font-semibold">{entry.displayTitle || entry.fileName}</h3>
      <p className="text-muted">{entry.displaySubtitle}</p>
      {hasValue(entry.summary.primaryIdentifier) && <p>Internal: {String(entry.summary.primaryIdentifier)}</p>}
      <code className="text-sm break-all text-muted">{`${REFERENCE_ROOT}/${entry.relativePath}`}</code>
    </div>
    <p className="tm-row">
      <StatusPill variant="active">{entry.inferredContentType}</StatusPill>
      <StatusPill variant={CONFIDENCE_TONES.get(entry.confidenceLabel) ?? 'error'}>
        {entry.confidenceLabel} ({entry.confidence.toFixed(2)})
      </StatusPill>
      <StatusPill>{entry.recognized ? 'Recognized' : 'Unclassified'}</StatusPill>
      {entry.needsReview && <StatusPill variant="error">Needs Review</StatusPill>}
      {entry.exampleCategoryLabel && <StatusPill>{entry.exampleCategoryLabel}</StatusPill>}
      {entry.starterLabel && (
        <StatusPill variant={starterLabelTone(entry.starterLabel)}>{entry.starterLabel}</StatusPill>
      )}
      {entry.powerCountLabel && <StatusPill>{entry.powerCountLabel}</StatusPill>}
      {entry.archetypeLabel && <StatusPill>{entry.archetypeLabel}</StatusPill>}
    </p>
  </>
)

const ReferenceSummaryGrid = ({ summary }: { summary: ReferenceSummary }) => {
  // Each key of the summary becomes the label of a card: `{ primaryIdentifier: 'abc' }` gives one
  // card with the label 'primaryIdentifier' and the value 'abc'.
  const cards = Object.entries(summary).map(([label, value]) => ({ label, value }))
  // A single value is enough for the grid. It gets all the cards then, including those without a
  // value.
  return cards.some(({ value }) => hasValue(value)) ? (
    <ExampleDetailFields cards={cards} />
  ) : (
    <p className="text-muted">No structured summary available; metadata retained for this file.</p>
  )
}

/**
 * The intersection removes `undefined` from `entry`, so the actions can be rendered only where a
 * file is selected.
 */
type EntryActionsProps = EntryPreviewProps & { entry: ReferenceEntry; drafts: ReturnType<typeof useDraftStart> }

/**
 * The example and the suite are looked up separately, so each can be there without the other. The
 * remark about files that are not curated needs a suite without an example. If there is no suite,
 * a disabled button takes the place of the link.
 */
function EntryActions({ entry, isFlagged, onFlag, drafts }: EntryActionsProps) {
  const [showsDetails, setShowsDetails] = useState(false)
  // Belongs to this one file. If there is none, `use` stays undefined, which disables the button,
  // and the dialog gets null for both the example and the action.
  const example = getReferenceExampleTemplate(entry.id)
  // Depends on the kind of work and not on the file, so files with the same workflow type share a
  // suite.
  const suite = getExampleSuite(entry.workflowType)
  // Asks about this example's ID, so the button shows work only for the draft that is started from
  // it. The first check protects the access to `example.id`.
  const isCreating = example !== undefined && drafts.isBusy(example.id)
  // Closes the dialog in any case, because an error is shown on the page behind it.
  const use =
    example &&
    (() =>
      void drafts
        .start(exampleStart(example, 'Could not create a draft from this reference example.'))
        .finally(() => setShowsDetails(false)))

  // The details can be opened without an example, because the dialog also gets the library entry.
  return (
    <>
      {suite && !example && (
        <p className="text-muted">This file is indexed but not currently curated as a starter example yet.</p>
      )}
      <div className="tm-row">
        <WorkButton working={isCreating} variant="primary" disabled={!use} onClick={use}>
          {isCreating ? 'Creating Draft...' : 'Use as Example'}
        </WorkButton>
        <Button onClick={() => setShowsDetails(true)}>Example Details</Button>
        {suite ? (
          <ButtonLink to={pagePath(CONTENT_KINDS[suite.kind].editPage)}>Open Relevant Suite</ButtonLink>
        ) : (
          <Button disabled>Open Relevant Suite</Button>
        )}
        <Button aria-pressed={isFlagged} onClick={onFlag}>
          {isFlagged ? 'Unflag Review' : 'Mark for Review'}
        </Button>
        <ButtonLink to={pagePath('StarterExamples')} variant="quiet">
          Open Starter Examples
        </ButtonLink>
      </div>
      <ReferenceExampleDialog
        open={showsDetails}
        onOpenChange={setShowsDetails}
        referenceExample={example ?? null}
        libraryEntry={entry}
        onUseExample={use ?? null}
        isUsing={isCreating}
      />
    </>
  )
}
