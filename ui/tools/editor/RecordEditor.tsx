/*
 * Puts together the whole editing screen around one editor object from useRecordEditor. The draft
 * banner, start options and template picker feed data into that object, the frame chosen by the
 * suite edits and saves it, and the file view beside the form reads its current record, unsaved
 * changes included. What is offered depends on whether there is an id, which can appear while the
 * form stays mounted.
 */
import { useState } from 'react'
import { RecordFiles } from '#ui/export/RecordFiles.tsx'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { useCreationMode } from '#ui/kit/form/creationMode.ts'
import { CreationModeToggle } from '#ui/kit/form/CreationModeToggle.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { withoutStamps } from '#ui/records/entityRecord.ts'
import { NewTemplate } from '#ui/reference/templates/NewTemplate.tsx'
import { TemplateLoader } from '#ui/reference/templates/TemplateLoader.tsx'
import { AutosaveStatus } from '../drafts/AutosaveStatus.tsx'
import { DraftRecoveryBanner } from '../drafts/DraftRecoveryBanner.tsx'
import type { EditedKind, EditedRecord, EditedRecords, EditorSuite, Templates } from './editorSuite.ts'
import { PageFrame } from './PageFrame.tsx'
import { StepsFrame } from './StepsFrame.tsx'
import { StoredRecordPicker } from './StoredRecordPicker.tsx'
import { hasOnlyForm, StoredRecordTools } from './StoredRecordTools.tsx'
import { TabsFrame } from './TabsFrame.tsx'
import { underFreeName } from './underFreeName.ts'
import { useRecordEditor } from './useRecordEditor.ts'

interface RecordEditorProps<T extends EditedKind> {
  suite: EditorSuite<T>
  /** Null for a new record. */
  id: string | null
  /**
   * EditorPage builds this anew at each render, so a change of it does not mean that another
   * record is being edited. Another record gets another key there, and with it a fresh
   * RecordEditor.
   */
  initial: EditedRecords[T]
  onSaved: (stored: EditedRecord<T>) => void
}

/**
 * Used when a suite brings no templates of its own. A suite that does must supply all three parts,
 * since the default is replaced as a whole and not merged.
 */
const TEMPLATES: Templates = { Picker: TemplateLoader, SaveDialog: NewTemplate, label: 'Save as Template' }

/**
 * The frames are interchangeable because they take the same props. A new kind of frame needs its
 * entry here under the name that suites put in their frame field.
 */
const FRAMES = { steps: StepsFrame, tabs: TabsFrame, page: PageFrame } as const

/** The form of one record, with the files that are made from it beside the form. */
export function RecordEditor<T extends EditedKind>({ suite, id, initial, onSaved }: RecordEditorProps<T>) {
  // The capital letters matter: JSX treats a lower-case tag as an HTML element, so StartOptions
  // and Summary must keep them to be rendered as components.
  const { kind, StartOptions, Summary, templates = TEMPLATES } = suite
  const { isExpert, toggleMode } = useCreationMode()
  const [isSavingTemplate, setSavingTemplate] = useState(false)
  // Held in state because the banner's effect depends on the identity of this array, and a new one
  // at each render would repeat the draft search each time. It has two entries since a form may
  // begin filled from a template or the address, or as the suite's plain start without any query,
  // and neither is work to recover.
  const [startRecords] = useState(() => [initial, suite.start(new URLSearchParams())])
  // The single owner of the form's data. Drafts, templates and reverted versions enter through its
  // take methods and not through local state, so all parts of the screen see the same record.
  const editor = useRecordEditor(suite, id, initial, onSaved)
  // After the first save of a new record, EditorPage keeps this component mounted and passes the
  // new id. The title then changes to the editing one, the template picker and start options go,
  // and the tools for stored records appear, while the form stays as it is.
  const { title, subtitle } = id ? suite.editing : suite.creating
  // Picked from a constant table, so the component is the same at each render. One created in here
  // would remount the form each time and lose the focus.
  const Frame = FRAMES[suite.frame]

  // A picked template loses its stamps and gets a free name before it enters the editor, so it can
  // be saved beside the record it came from. The save dialog is mounted only while it is open, so
  // it starts afresh each time, and it takes the record as it currently stands in the form.
  return (
    <div className="grid gap-3">
      {/* In one row, so that the first field stays in sight when a draft is found. */}
      <div className="tm-row">
        <BackButton />
        <DraftRecoveryBanner entityType={kind} entityId={id} startRecords={startRecords} onRecover={editor.takeDraft} />
        <div className="tm-row ml-auto">
          {hasOnlyForm(kind) && <StoredRecordPicker kind={kind} id={id} />}
          {!id && StartOptions && <StartOptions onChange={editor.setRecord} />}
          {!id && (
            <templates.Picker
              entityType={kind}
              onApplyTemplate={data => editor.takeTemplate(underFreeName(kind, withoutStamps(data)))}
            />
          )}
          {!suite.hasOneMode && <CreationModeToggle isExpert={isExpert} onToggle={toggleMode} />}
        </div>
      </div>
      <div className="tm-beside-files">
        <Panel className="grid grid-cols-1 gap-4">
          <header className="flex flex-wrap items-start gap-x-2 gap-y-4">
            <div className="mr-auto">
              <h1 className="text-xl font-semibold">{title}</h1>
              {/* As high as a line from the start, so that the form below doesn't move when the status appears. */}
              <div className="min-h-5 text-sm text-muted">
                {subtitle} <AutosaveStatus status={editor.draft.saveStatus} lastSaveTime={editor.draft.lastSaveTime} />
              </div>
            </div>
            {id && (
              <StoredRecordTools
                kind={kind}
                entity={{ ...editor.stored, id }}
                isChanged={editor.isChanged}
                onReverted={editor.takeReverted}
              />
            )}
            {Summary && (
              <div className="basis-full">
                <Summary record={editor.record} issues={editor.issues} />
              </div>
            )}
          </header>
          <Frame
            suite={suite}
            editor={editor}
            isExpert={isExpert}
            saveTemplateLabel={templates.label}
            onSaveTemplate={() => setSavingTemplate(true)}
          />
        </Panel>
        <RecordFiles entityType={kind} record={editor.record} />
      </div>
      {isSavingTemplate && (
        <templates.SaveDialog entityType={kind} record={editor.record} onDone={() => setSavingTemplate(false)} />
      )}
    </div>
  )
}
