import { useState } from 'react'
import { deleteDraft } from '#ui/data/drafts.ts'
import { RecordFiles } from '#ui/export/RecordFiles.tsx'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { useCreationMode } from '#ui/kit/form/creationMode.ts'
import { type EntityRecords, type EntityType, withoutStamps } from '#ui/records/entityRecord.ts'
import { NewTemplate } from '#ui/reference/templates/NewTemplate.tsx'
import { TemplateLoader } from '#ui/reference/templates/TemplateLoader.tsx'
import { AutosaveStatus } from '../drafts/AutosaveStatus.tsx'
import { DraftRecoveryBanner } from '../drafts/DraftRecoveryBanner.tsx'
import { EditorHeader } from './EditorHeader.tsx'
import type { EditorSuite } from './editorSuite.ts'
import { EditorSteps } from './EditorSteps.tsx'
import { StoredRecordTools } from './StoredRecordTools.tsx'
import { useRecordEditor } from './useRecordEditor.ts'

interface RecordEditorProps<T extends EntityType> {
  suite: EditorSuite<T>
  /** Null for a new record. */
  id: string | null
  initial: EntityRecords[T]
}

/** Edits one record in steps, with the files that it makes beside the form. */
export function RecordEditor<T extends EntityType>({ suite, id, initial }: RecordEditorProps<T>) {
  const { entityType } = suite
  const { isExpert, toggleMode } = useCreationMode()
  const [savesTemplate, setSavesTemplate] = useState(false)
  const [startRecords] = useState(() => [initial, suite.start(new URLSearchParams())])
  const editor = useRecordEditor(suite, id, initial)
  const { saveStatus, lastSaveTime } = editor.draft

  return (
    <div className="grid gap-4">
      {/* In one row, so that the first field stays in sight when a draft is found. */}
      <div className="tm-row">
        <BackButton />
        <DraftRecoveryBanner
          entityType={entityType}
          entityId={id}
          startRecords={startRecords}
          onRecover={(data, draftId) => {
            editor.take(data)
            void deleteDraft(draftId)
          }}
        />
      </div>
      <div className="tm-beside-files">
        <Panel className="grid gap-5">
          <EditorHeader
            {...(id ? suite.editing : suite.creating)}
            status={<AutosaveStatus status={saveStatus} lastSaveTime={lastSaveTime} />}
            isExpert={isExpert}
            onToggleMode={toggleMode}
          />
          {id ? (
            <StoredRecordTools
              entityType={entityType}
              entity={{ ...editor.stored, id }}
              onReverted={editor.takeReverted}
            />
          ) : (
            <TemplateLoader entityType={entityType} onApplyTemplate={data => editor.take(withoutStamps(data))} />
          )}
          <EditorSteps
            suite={suite}
            editor={editor}
            isExpert={isExpert}
            isStored={Boolean(id)}
            onSaveTemplate={() => setSavesTemplate(true)}
          />
        </Panel>
        <RecordFiles entityType={entityType} record={editor.record} />
      </div>
      {savesTemplate && (
        <NewTemplate entityType={entityType} record={editor.record} onSaved={() => setSavesTemplate(false)} />
      )}
    </div>
  )
}
