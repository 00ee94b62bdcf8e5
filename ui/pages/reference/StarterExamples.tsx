/*
 * Shows a page of starter examples that can be searched and filtered, and starts a draft from a
 * card or from the details dialog. The filters are held in one state object: the filter card
 * reports a change, the page merges it in, and the list is computed again. The count, the empty
 * message and the cards all follow from that list. Cards and dialog share one handler for starting
 * a draft, and an error from it appears above the list.
 */
import { Library } from 'lucide-react'
import { useMemo, useState } from 'react'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { ReferenceExampleDialog } from '#ui/reference/details/ReferenceExampleDialog.tsx'
import type { ReferenceExample } from '#ui/reference/examples/exampleRecord.ts'
import { ReferenceExampleCard } from '#ui/reference/start/ExampleCards.tsx'
import { exampleStart, useDraftStart } from '#ui/reference/start/useDraftStart.ts'
import { type ExampleFilters, filterExamples, STARTER_CONTENT_TYPE_OPTIONS } from './filterExamples.ts'

/** Lists the examples of all kinds. The user can start a draft from each. */
export function StarterExamples() {
  // The first view holds player examples of all types, so NPC examples appear only after the
  // switch is turned off.
  const [filters, setFilters] = useState<ExampleFilters>({ search: '', contentType: 'all', playersOnly: true })
  // Matching and sorting run again only when `filters` is a new object, which each change from the
  // filter card makes. Opening the dialog or a draft becoming busy reuses the last list.
  const shown = useMemo(() => filterExamples(filters), [filters])
  // Undefined means that the dialog is closed. The example itself is held, so the dialog needs no
  // lookup in the filtered list.
  const [details, setDetails] = useState<ReferenceExample>()
  // One instance serves the cards and the dialog, so both ask the same `isBusy`, each with the id
  // of its own example.
  const drafts = useDraftStart()
  // Closes the dialog in any case, because an error is shown on the page behind it.
  const use = (example: ReferenceExample) =>
    void drafts.start(exampleStart(example)).finally(() => setDetails(undefined))

  // The dialog is opened only by setting `details`, so its `onOpenChange` ignores the argument and
  // closes it.
  return (
    <PageContainer size="wide">
      <PageHeader
        title="Starter Examples"
        subtitle={
          <>
            Deterministic local starter examples sourced from <code>src/reference-data</code>.
          </>
        }
      >
        <ButtonLink to={pagePath('ReferenceLibrary')}>
          <Library aria-hidden /> Open Reference Library
        </ButtonLink>
      </PageHeader>
      <FilterCard filters={filters} count={shown.length} onChange={change => setFilters({ ...filters, ...change })} />
      {drafts.error && (
        <div role="alert" className="mb-4">
          <Notice tone="error">{drafts.error}</Notice>
        </div>
      )}
      {shown.length === 0 && (
        <p className="py-10 text-center text-muted">No starter examples match the current filter.</p>
      )}
      <h2 className="sr-only">Examples</h2>
      <ul className="grid gap-4 min-[1000px]:grid-cols-2">
        {shown.map(example => (
          <ReferenceExampleCard
            key={example.id}
            referenceExample={example}
            detailsLabel="Details"
            isBusy={drafts.isBusy(example.id)}
            onSelect={use}
            onOpenDetails={setDetails}
          />
        ))}
      </ul>
      <ReferenceExampleDialog
        open={details !== undefined}
        onOpenChange={() => setDetails(undefined)}
        referenceExample={details ?? null}
        onUseExample={use}
        isUsing={details !== undefined && drafts.isBusy(details.id)}
      />
    </PageContainer>
  )
}

interface FilterCardProps {
  filters: ExampleFilters
  count: number
  /**
   * Gets only the fields that changed. For example, `{ search: 'fire' }` leaves the content type
   * and the switch as they were.
   */
  onChange: (change: Partial<ExampleFilters>) => void
}

/**
 * Holds no state: every control shows a value from `filters` and reports its own field. The count
 * stands in a status region, so a screen reader can announce a new number while the focus stays in
 * the search box.
 */
const FilterCard = ({ filters, count, onChange }: FilterCardProps) => (
  <Panel padding="sm" className="mb-4 grid gap-3">
    <search className="grid items-center gap-3 min-[1000px]:grid-cols-[minmax(0,1fr)_14rem_auto]">
      <Input
        type="search"
        aria-label="Search starter examples"
        placeholder="Search starter examples by title, path, or summary..."
        value={filters.search}
        onChange={search => onChange({ search })}
      />
      <Select
        aria-label="Filter by content type"
        value={filters.contentType}
        options={STARTER_CONTENT_TYPE_OPTIONS}
        onChange={contentType => onChange({ contentType })}
      />
      <label className="flex items-center justify-between gap-3">
        <span>
          Show Player Examples Only
          <span className="block text-sm text-muted">Disable to include NPC and special-case content.</span>
        </span>
        <Switch
          aria-label="Show player examples only"
          checked={filters.playersOnly}
          onChange={playersOnly => onChange({ playersOnly })}
        />
      </label>
    </search>
    <p role="status" className="text-sm text-muted">
      Showing {counted(count, 'starter example')}.
    </p>
  </Panel>
)
