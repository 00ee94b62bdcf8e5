import type { ComponentType, ReactNode } from 'react'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { ChangeRecord, Resolvable, FormRows } from '#ui/kit/form/fieldRows.ts'
import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { EntityRecords, RecordStamps } from '#ui/records/entityRecord.ts'
import type { Finding } from '#ui/records/finding.ts'
import type { NewTemplate } from '#ui/reference/templates/NewTemplate.tsx'
import type { TemplateLoader } from '#ui/reference/templates/TemplateLoader.tsx'

/** The record that each kind's form edits: those of `ContentTypes`, and enhancement sets. */
export type EditedRecords = ContentTypes & Pick<EntityRecords, Exclude<ContentKindName, ContentType>>

export type EditedKind = ContentKindName

/** An edited record as the store returns it. */
export type EditedRecord<T extends EditedKind> = EditedRecords[T] & RecordStamps

export interface EditorSection<R> {
  /** Shown on the section's tab or above its fields. Steps show their number alone, unless the suite `isFree`. */
  title: string
  /** A few words under the title, on steps that can be opened in any order. */
  blurb?: string
  /** Explains the section. It starts folded once it has been read. */
  note?: Resolvable<R, ReactNode>
  rows: FormRows<R>
  /** In steps: whether enough is filled in to go on. */
  isComplete?: (record: R) => boolean
  /** Errors that belong to no field lead to this section. Without such a section they lead to the review. */
  mendsTheRest?: true
}

/** How a form is saved as a template for new records, and how one is picked. */
export interface Templates {
  Picker: typeof TemplateLoader
  SaveDialog: typeof NewTemplate
  /** "Save as Template" */
  label: string
}

interface Heading {
  title: string
  subtitle: string
}

/** Props of a kind's own export section. */
export interface ExportSectionProps<R> {
  /** Null for a record that is not stored yet. */
  id: string | null
  record: R
  issues: readonly Finding[]
  /** Errors that only the form can find, so that the export's report has to be given them. */
  ownFaults: readonly Finding[]
  /** Returns the section where a finding is mended, unless that section is open. */
  mendedIn: (finding: Finding) => { title: string; open: () => void } | undefined
  isSaving: boolean
  /** Stores the record. `next` then runs before the form closes, and tells the user itself how it went. */
  save: (next?: (stored: R) => Promise<void>) => void
}

/** What the editor of a kind shows, where that isn't the usual. */
interface EditorLook<R> {
  /** In steps: each of them can be opened at any time. */
  isFree?: true
  /** Everybody sees all fields: there is no Beginner and no Expert mode. */
  hasOneMode?: true
  /** The section that a record opens at, counted from 0; the first, if nothing is said. */
  opensAt?: (record: R) => number
  /** Shown under the title, whatever section is open. */
  Summary?: ComponentType<{ record: R; issues: readonly Finding[] }>
  /** Facts of the record that the review lists. */
  review?: readonly FactRow<R>[]
  /** More ways to begin a new record, beside its templates. */
  StartOptions?: ComponentType<{ onChange: ChangeRecord<R> }>
  /** Replaces the usual export panel. */
  ExportSection?: ComponentType<ExportSectionProps<R>>
  /** Replaces the usual templates, for a kind that has its own sort, such as presets. */
  templates?: Templates
}

/** What a record must have before it is stored. */
interface EditorChecks<R> {
  /** The message when a name is missing. */
  unnamed: string
  /** The message when another record has the internal name, where the usual one doesn't fit. */
  taken?: (name: string) => string
  /** Checks of this kind's form alone, beside those that all forms share. */
  check?: (record: R) => readonly Finding[]
  /** A record can be stored with its internal name alone. */
  needsNoDisplayName?: true
  /** The record can be saved incomplete, since it takes many evenings to fill. Only the export needs all of it. */
  savesUnfinished?: true
}

/** What happens between the form and the store. */
interface EditorSaving<R> {
  /** Turns a stored record into the one that the form edits. */
  whenOpened?: (record: R) => R
  /** Turns the form's record into the one that is stored. */
  whenStored?: (record: R) => R
  /** Runs after a new record is stored, with the record that the form began with. */
  afterFirstSave?: (start: R) => void
}

/** Everything in which the editor of one kind differs from the others. */
export interface EditorSuite<T extends EditedKind, R = EditedRecords[T]>
  extends EditorLook<R>, EditorChecks<R>, EditorSaving<R> {
  kind: T
  /** How the sections are shown: one after the other, by tabs in any order, or all on one page. */
  frame: 'steps' | 'tabs' | 'page'
  creating: Heading
  editing: Heading
  /** What a new form holds, given the query of the page's address. */
  start: (query: URLSearchParams) => R
  sections: readonly EditorSection<R>[]
}
