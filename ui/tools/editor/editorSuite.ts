import type { ComponentType, ReactNode } from 'react'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { ChangeRecord, Resolvable, FormRows } from '#ui/kit/form/fieldRows.ts'
import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { EntityRecords, RecordStamps } from '#ui/records/entityRecord.ts'
import type { Finding } from '#ui/records/finding.ts'
import type { NewTemplate } from '#ui/reference/templates/NewTemplate.tsx'
import type { TemplateLoader } from '#ui/reference/templates/TemplateLoader.tsx'

/** What the form of each kind edits: animations and enhancement sets have writers of their own. */
export type EditedRecords = ContentTypes & Pick<EntityRecords, Exclude<ContentKindName, ContentType>>

export type EditedKind = ContentKindName

/** As the store answers it. */
export type EditedRecord<T extends EditedKind> = EditedRecords[T] & RecordStamps

export interface EditorSection<R> {
  /** On its tab, or over its fields. Steps are only counted. */
  title: string
  /** A few words under the title, on steps that can be opened in any order. */
  blurb?: string
  /** What the section is about. It folds once it has been read. */
  note?: Resolvable<R, ReactNode>
  rows: FormRows<R>
  /** Steps: whether enough is filled in to go on. */
  isComplete?: (record: R) => boolean
  /** What no field of the form is to blame for is mended here. Without such a section, that is told in the review. */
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
  /** What only the form knows, and no report counts. */
  ownFaults: readonly Finding[]
  /** The section where something is mended, unless that is the open one. */
  mendedIn: (finding: Finding) => { title: string; open: () => void } | undefined
  isSaving: boolean
  /** Stores the record. What is to be done with it next is done before the form closes, and tells the user itself. */
  save: (next?: (stored: R) => Promise<void>) => void
}

/** Everything in which the editor of one kind differs from the others. */
export interface EditorSuite<T extends EditedKind, R = EditedRecords[T]> {
  kind: T
  /** How the sections are shown: one after the other, by tabs in any order, or all on one page. */
  frame: 'steps' | 'tabs' | 'page'
  /** Steps: each of them can be opened at any time. */
  isFree?: true
  /** Everybody sees all fields: there is no Beginner and no Expert mode. */
  hasOneMode?: true
  creating: Heading
  editing: Heading
  /** What a new form holds, given the query of the page's address. */
  start: (query: URLSearchParams) => R
  sections: readonly EditorSection<R>[]
  /** The section that a record opens at, counted from 0; the first, if nothing is said. */
  opensAt?: (record: R) => number
  /** Stands under the title, whatever section is open. */
  Summary?: ComponentType<{ record: R; issues: readonly Finding[] }>
  /** The record in a few words, at the end. */
  review?: readonly FactRow<R>[]
  /** Asks for the names. */
  unnamed: string
  /** Says that another record has the internal name, where the usual words don't fit. */
  taken?: (name: string) => string
  /** What nobody else checks. */
  check?: (record: R) => readonly Finding[]
  /** More ways to begin a new record, beside its templates. */
  StartOptions?: ComponentType<{ onChange: ChangeRecord<R> }>
  /** Takes the place of the usual export panel. */
  ExportSection?: ComponentType<ExportSectionProps<R>>
  /** Where a kind has templates of its own sort, such as presets. */
  templates?: Templates
  /** Work goes on after a save; otherwise the saved record's page opens. */
  staysOpen?: true
  /** Takes many evenings, and is stored however far it has come. Only the export asks for all of it. */
  savesUnfinished?: true
  /** What the form makes of a stored record. */
  whenOpened?: (record: R) => R
  /** The internal name is enough to store it. */
  needsNoDisplayName?: true
  /** What becomes of the form's record when it is stored. */
  whenStored?: (record: R) => R
  /** What else is done once a new record is stored. It is told what the form began with. */
  afterFirstSave?: (start: R) => void
}
