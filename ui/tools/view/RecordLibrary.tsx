/*
 * Builds the library page of one kind from two sources: CONTENT_KINDS supplies its names and
 * pages, and the caller's words supply the texts and optional parts. The outer component holds the
 * search text and the order, and passes both down to a list that reads the stored records itself.
 * The toolbar therefore stays usable while the list is loading, has failed or is empty. The list
 * settles those cases first, then filters and sorts, and draws one card for each record left.
 */
import { Eye, Pencil, Plus } from 'lucide-react'
import { type ComponentType, type ReactNode, useDeferredValue, useState } from 'react'
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { CONTENT_KINDS, type ContentKindName, inWords } from '#ui/kit/contentKinds.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { descriptionOf, nameOf } from '#ui/records/recordNames.ts'
import { ImportDefDialog } from '#ui/reference/start/ImportDefDialog.tsx'
import { DeleteRecordButton } from '../delete/DeleteRecordButton.tsx'
import { type LibraryOrder, listInLibrary } from './listInLibrary.ts'

/** The kinds that have a store of their own. */
export type ListedKind = ContentKindName & EntityType

/** The texts and parts of a library page that differ from kind to kind. */
export interface LibraryWords<T extends ListedKind> {
  subtitle: string
  /** Says what this kind is for, while nothing is stored. */
  emptyText: string
  /** The suite's key, if a wizard leads to a first record. */
  wizard?: string
  /** A few words on each card. */
  badges?: (record: EntityRecord<T>) => readonly string[]
  /** Shown on each card, under its text. */
  Picture?: ComponentType<{ record: EntityRecord<T> }>
  /** More ways to get a record, beside the buttons for an import and a new one. */
  Actions?: () => ReactNode
}

/**
 * The const assertion keeps the values as literal types that fit LibraryOrder; as plain strings
 * they would not.
 */
const ORDERS = [
  { value: 'newest', label: 'Newest first' },
  { value: 'name', label: 'By name' },
] as const

/** The page that lists all stored records of a kind, to find, open, edit and delete them. */
export function RecordLibrary<T extends ListedKind>({ kind, words }: { kind: T; words: LibraryWords<T> }) {
  // A kind without an example gets no import button.
  const { word, plural, editPage, example } = CONTENT_KINDS[kind]
  // Rendered as a component rather than called, so it may use hooks of its own.
  const { Actions } = words
  // The input shows this text at once, while the list gets a deferred copy. React can then finish
  // a keystroke before it filters and draws a long list again.
  const [search, setSearch] = useState('')
  const [order, setOrder] = useState<LibraryOrder>('newest')
  return (
    <PageContainer>
      <BackButton />
      <PageHeader title={`${plural} Library`} subtitle={words.subtitle} />
      <div className="mb-4 flex flex-wrap gap-2">
        <Input
          type="search"
          aria-label={`Search ${inWords(plural)}`}
          placeholder="Search by name or description…"
          className="flex-1 basis-64"
          value={search}
          onChange={setSearch}
        />
        <Select aria-label="Order" className="w-40" value={order} options={ORDERS} onChange={setOrder} />
        {example && <ImportDefDialog type={example} />}
        {Actions && <Actions />}
        <ButtonLink to={pagePath(editPage)} variant="primary">
          <Plus aria-hidden />
          New {word}
        </ButtonLink>
      </div>
      <StoredRecords kind={kind} words={words} search={useDeferredValue(search)} order={order} />
    </PageContainer>
  )
}

interface StoredRecordsProps<T extends ListedKind> {
  kind: T
  words: LibraryWords<T>
  search: string
  order: LibraryOrder
}

function StoredRecords<T extends ListedKind>({ kind, words, search, order }: StoredRecordsProps<T>) {
  const { plural, editPage } = CONTENT_KINDS[kind]
  // The whole kind is read, whatever the search is; a new search or order works on the data
  // already here.
  const { data, error, refetch } = useStoredRecords(kind)
  // Tested before the data, so a failed read offers a retry even if records from an earlier read
  // are still at hand.
  if (error)
    return (
      <FailedState
        title={`The ${inWords(plural)} could not be read.`}
        description={error.message}
        onRetry={() => void refetch()}
      />
    )
  // Only missing data counts as loading. An empty array is truthy and goes on to the next test.
  if (!data) return <LoadingState label={`Loading your ${inWords(plural)}`} />
  // Looks at the unfiltered data, to tell an empty store from a search without a match. With a
  // wizard key the button leads to that suite, for instance "abc" to SuiteWizard?suite=abc;
  // otherwise it opens the edit page without an id.
  if (data.length === 0)
    return (
      <EmptyState title={`No ${inWords(plural)} yet`} description={words.emptyText}>
        <ButtonLink to={words.wizard ? pagePath(`SuiteWizard?suite=${words.wizard}`) : pagePath(editPage)}>
          {words.wizard ? 'Start the Wizard' : 'Start with an empty form'}
        </ButtonLink>
      </EmptyState>
    )

  const listed = listInLibrary(data, search, order)
  // Records exist at this point, so only the search can have emptied the list.
  if (listed.length === 0) return <EmptyState title="No matches" description="Try a different search term." />
  return (
    <ul className="tm-cards">
      {listed.map(record => (
        <RecordCard key={record.id} kind={kind} record={record} words={words} />
      ))}
    </ul>
  )
}

interface RecordCardProps<T extends ListedKind> {
  kind: T
  record: EntityRecord<T>
  words: LibraryWords<T>
}

function RecordCard<T extends ListedKind>({ kind, record, words }: RecordCardProps<T>) {
  // Where both are the same page, the card shows only Edit, because View would lead to the same
  // place.
  const { editPage, viewPage } = CONTENT_KINDS[kind]
  const { Picture } = words
  // Also goes into the labels of the links, so that a screen reader can tell the View and Edit
  // links of different cards apart.
  const name = nameOf(record)
  return (
    <li>
      <h2>
        <strong title={name}>{name}</strong>
        {words.badges?.(record).map(badge => (
          <StatusPill key={badge}>{badge}</StatusPill>
        ))}
      </h2>
      <p>{descriptionOf(record) || 'No description.'}</p>
      {Picture && <Picture record={record} />}
      <div className="tm-row">
        {viewPage !== editPage && (
          <ButtonLink to={pagePath(`${viewPage}?id=${record.id}`)} aria-label={`View ${name}`}>
            <Eye aria-hidden />
            View
          </ButtonLink>
        )}
        <ButtonLink to={pagePath(`${editPage}?id=${record.id}`)} aria-label={`Edit ${name}`}>
          <Pencil aria-hidden />
          Edit
        </ButtonLink>
        <DeleteRecordButton entityType={kind} entity={record} isSmall />
      </div>
    </li>
  )
}
