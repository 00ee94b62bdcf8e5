import { useMemo, useState } from 'react'
import { toast } from 'sonner'
import { deleteDraft } from '#ui/data/drafts.ts'
import { useDraftAutosave } from '#ui/data/useDraftAutosave.ts'
import { nameOf } from '#ui/data/versions.ts'
import { validateExportStructure } from '#ui/export/checks/validateExportStructure.ts'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { useCreationMode } from '#ui/kit/creationMode.ts'
import { FilesPreview } from '#ui/kit/FilesPreview.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { RecordForm } from '#ui/kit/RecordForm.tsx'
import { useUnsavedWarning } from '#ui/kit/unsavedWarning.ts'
import { WizardStepNav } from '#ui/kit/WizardStepNav.tsx'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import { type EntityRecords, type EntityType, withoutStamps } from '#ui/records/entityRecord.ts'
import { NewTemplate } from '#ui/reference/templates/NewTemplate.tsx'
import { TemplateLoader } from '#ui/reference/templates/TemplateLoader.tsx'
import { AutosaveStatus } from '../drafts/AutosaveStatus.tsx'
import { DraftRecoveryBanner } from '../drafts/DraftRecoveryBanner.tsx'
import { EditorHeader } from './EditorHeader.tsx'
import type { EditorSuite } from './editorSuite.ts'
import { checkBeforeFinish } from './finishCheck.ts'
import { ReviewStep } from './ReviewStep.tsx'
import { StoredRecordTools } from './StoredRecordTools.tsx'
import { useRecordSave } from './useRecordSave.ts'

interface RecordEditorProps<T extends EntityType> {
  suite: EditorSuite<T>
  /** Null for a new record. */
  id: string | null
  initial: EntityRecords[T]
}

/** Edits one record in steps, with the files that it makes beside the form. */
export function RecordEditor<T extends EntityType>({ suite, id, ...props }: RecordEditorProps<T>) {
  const { entityType, steps } = suite
  const { isExpert, toggleMode } = useCreationMode()
  const [initial] = useState(props.initial)
  const [record, setRecord] = useState(initial)
  const [step, setStep] = useState(0)
  const [versionNote, setVersionNote] = useState('')
  const [savesTemplate, setSavesTemplate] = useState(false)
  const structure = validateExportStructure(entityType, record)
  const editor = useMemo(() => validateEditorEntity(entityType, record), [entityType, record])
  const save = useRecordSave(suite, id)

  const isEdited = record !== initial
  useUnsavedWarning(isEdited && !save.isSuccess)
  // A new form that nobody has touched is no draft of anything.
  const draft = useDraftAutosave(id || isEdited ? record : null, entityType, id, nameOf(record))

  const take = (fields: object) => setRecord(now => ({ ...now, ...fields }))
  const finish = () => {
    const { stop, isUnnamed, warning } = checkBeforeFinish(record, { editor, structure }, suite.finishWords)
    if (isUnnamed) setStep(0)
    if (stop) return toast.error(stop)
    if (warning) toast.warning(warning)
    save.mutate({ record, files: structure.files, versionNote })
  }

  const current = steps[step]
  if (!current) return null

  return (
    <div className="grid gap-4">
      <BackButton />
      <DraftRecoveryBanner
        entityType={entityType}
        entityId={id}
        onRecover={(data, draftId) => {
          take(data)
          void deleteDraft(draftId)
        }}
      />
      <div className="tm-editor">
        <Panel className="grid gap-5">
          <EditorHeader
            {...(id ? suite.editing : suite.creating)}
            status={<AutosaveStatus status={draft.saveStatus} lastSaveTime={draft.lastSaveTime} />}
            isExpert={isExpert}
            onToggleMode={toggleMode}
          />
          {id ? (
            <StoredRecordTools entityType={entityType} entity={{ ...initial, id }} onReverted={take} />
          ) : (
            <TemplateLoader entityType={entityType} onApplyTemplate={data => take(withoutStamps(data))} />
          )}
          <WizardStepNav
            currentStep={step}
            totalSteps={steps.length}
            canGoNext={current.isComplete?.(record)}
            isLoading={save.isPending}
            onPrev={() => setStep(step - 1)}
            onNext={() => setStep(step + 1)}
            onFinish={finish}
          >
            <Notice tone="info">
              <p className="text-sm">{current.note}</p>
            </Notice>
            <RecordForm
              key={step}
              rows={current.rows}
              record={record}
              onChange={setRecord}
              isExpert={isExpert}
              entityType={entityType}
            />
            {step === steps.length - 1 && (
              <ReviewStep
                suite={suite}
                record={record}
                issues={[...editor, ...structure.issues]}
                versionNote={id ? { text: versionNote, onChange: setVersionNote } : undefined}
                onSaveTemplate={() => setSavesTemplate(true)}
              />
            )}
          </WizardStepNav>
        </Panel>
        <FilesPreview files={structure.files} />
      </div>
      {savesTemplate && <NewTemplate entityType={entityType} record={record} onSaved={() => setSavesTemplate(false)} />}
    </div>
  )
}
