import type { ReactNode } from 'react'
import type { ExportWords } from '#ui/export/ExportPanel.tsx'
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import type { EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import type { FinishWords } from './finishCheck.ts'

export interface EditorStep<R> {
  /** What the step is about, over its fields. */
  note: ReactNode
  rows: FormRows<R>
  /** Whether enough is filled in to go on. */
  isComplete?: (record: R) => boolean
}

interface Heading {
  title: string
  subtitle: string
}

/** Everything in which one stepped editor differs from the others. */
export interface EditorSuite<T extends EntityType, R = EntityRecords[T]> {
  entityType: T
  creating: Heading
  editing: Heading
  /** What a new form holds, given the query of the page's address. */
  start: (query: URLSearchParams) => R
  steps: readonly EditorStep<R>[]
  review: readonly FactRow<R>[]
  /** Stands at the end of the last step. */
  closing: ReactNode
  finishWords: FinishWords
  exportWords: ExportWords
}
