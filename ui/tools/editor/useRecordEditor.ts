import { useMemo, useState } from 'react'
import { toast } from 'sonner'
import { useDraftAutosave } from '#ui/data/useDraftAutosave.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import { useUnsavedWarning } from '#ui/kit/dialogs/unsavedWarning.ts'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import type { EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import type { EditorSuite } from './editorSuite.ts'
import { checkBeforeFinish } from './finishCheck.ts'
import { useRecordSave } from './useRecordSave.ts'

/** What a form holds, what the checks say of it, and how it is kept. Without an id the record is a new one. */
export function useRecordEditor<T extends EntityType>(
  suite: EditorSuite<T>,
  id: string | null,
  initial: EntityRecords[T],
) {
  const { entityType } = suite
  const [stored, setStored] = useState(initial)
  const [record, setRecord] = useState(stored)
  const [step, setStep] = useState(0)
  const [versionNote, setVersionNote] = useState('')
  const save = useRecordSave(entityType, id)

  const structure = inspectExport(entityType, record)
  const editor = useMemo(() => validateEditorEntity(entityType, record), [entityType, record])

  useUnsavedWarning(record !== stored && !save.isSuccess)
  const draft = useDraftAutosave(record, entityType, id, nameOf(record))

  return {
    stored,
    record,
    setRecord,
    /** Lays fields from elsewhere over the form. */
    take: (fields: object) => setRecord(now => ({ ...now, ...fields })),
    /** The store has gone back to an earlier version, and the form follows. */
    takeReverted: (fields: object) => {
      const reverted = { ...stored, ...fields }
      setStored(reverted)
      setRecord(reverted)
    },
    step,
    setStep,
    versionNote,
    setVersionNote,
    issues: [...editor, ...structure.issues],
    draft,
    isSaving: save.isPending,
    finish: () => {
      const { stop, isUnnamed, warning } = checkBeforeFinish(record, { editor, structure }, suite.finishWords)
      if (isUnnamed) setStep(0)
      if (stop) return toast.error(stop)
      if (warning) toast.warning(warning)
      save.mutate({ record, files: structure.files, versionNote })
    },
  }
}
