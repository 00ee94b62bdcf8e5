import { useMemo, useState } from 'react'
import { toast } from 'sonner'
import { isSaving } from '#ui/data/queryCache.ts'
import { useDraftAutosave } from '#ui/data/useDraftAutosave.ts'
import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import { useStockNames } from '#ui/export/useStockNames.ts'
import { useUnsavedWarning } from '#ui/kit/dialogs/unsavedWarning.ts'
import { changeTogether, closeUndoOffers, useUndoOffers } from '#ui/kit/form/offerUndo.ts'
import { showFault } from '#ui/kit/form/showFault.ts'
import { splitIssuesBySeverity, validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import { spareImported } from '#ui/records/checks/importedFaults.ts'
import type { Finding } from '#ui/records/finding.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { EditedKind, EditedRecord, EditedRecords, EditorSuite } from './editorSuite.ts'
import { checkFinished, checkUnfinished, findMissingNames } from './finishCheck.ts'
import { faultsBySection, sectionOf } from './sectionOf.ts'
import { useRecordSave } from './useRecordSave.ts'
import { useTakenName } from './useTakenName.ts'

export type RecordEditing<T extends EditedKind> = ReturnType<typeof useRecordEditor<T>>

/** The state of a form: its record, the findings of the checks, its draft and its save. A new record has no id. */
export function useRecordEditor<T extends EditedKind>(
  suite: EditorSuite<T>,
  id: string | null,
  initial: EditedRecords[T],
  onSaved: (stored: EditedRecord<T>) => void,
) {
  const { kind } = suite
  const [stored, setStored] = useState(initial)
  const [record, setRecord] = useState(stored)
  const [section, setSection] = useState(() => suite.opensAt?.(initial) ?? 0)
  const [versionNote, setVersionNote] = useState('')
  const [marksEmpty, setMarksEmpty] = useState(false)

  const takenName = useTakenName(suite, { id, record, stored })
  useStockNames(kind)
  const structure = inspectExport(kind, record)
  const ownIssues = useMemo(
    () => spareImported((_, one) => suite.check?.(one) ?? [], kind, record),
    [record, kind, suite],
  )
  const editor = useMemo(
    () => [...validateEditorEntity(kind, record), ...takenName.forSave, ...ownIssues],
    [kind, record, takenName.forSave, ownIssues],
  )

  const issues = useMemo(() => {
    const missing = marksEmpty ? findMissingNames(suite, record) : []
    // Without a name there are no files, and the checks of the files would report the same error again.
    const isSaid = missing.length > 0 && structure.files.length === 0
    const found = [...editor, ...(isSaid ? [] : structure.issues)]
    return [...missing.filter(name => !found.some(({ field }) => field === name.field)), ...found]
  }, [editor, structure, marksEmpty, suite, record])
  const faults = useMemo(() => faultsBySection(suite, issues), [suite, issues])

  const isChanged = record !== stored
  useUnsavedWarning(isChanged)
  useUndoOffers()
  const draft = useDraftAutosave(isChanged ? record : null, kind, id, nameOf(record))
  const save = useRecordSave(suite, id, (saved, form) => {
    setStored(form)
    setMarksEmpty(false)
    setVersionNote('')
    draft.done()
    closeUndoOffers()
    onSaved(saved)
  })

  const leadTo = (fault: Finding) => {
    setMarksEmpty(true)
    setSection(sectionOf(suite, fault))
    showFault()
  }

  return {
    id,
    stored,
    record,
    setRecord,
    isChanged,
    /** Fills the form from a template. What was typed before is kept as a draft of its own. */
    takeTemplate: (fields: object) => {
      draft.leave()
      changeTogether(setRecord, now => ({ ...now, ...fields }), 'The template has filled the form.')
    },
    /** Restores a draft. What was typed before is kept as another one, and an undo keeps the restored draft as well. */
    takeDraft: (fields: object, draftId: string) => {
      draft.leave(draftId)
      changeTogether(setRecord, now => ({ ...now, ...fields }), 'The draft is restored.', draft.leave)
    },
    /** Shows the earlier version that the store has gone back to. */
    takeReverted: (fields: object) => {
      const reverted = { ...stored, ...fields }
      setStored(reverted)
      setRecord(reverted)
    },
    section,
    setSection,
    versionNote,
    setVersionNote,
    issues,
    /** Whether empty fields that must be filled are marked, which they are once a save was refused. */
    marksEmpty,
    /** All errors, each with the section where it is mended. */
    faults,
    mendedIn: (finding: Finding) => {
      const place = sectionOf(suite, finding)
      const title = suite.sections[place]?.title
      return title && place !== section ? { title, open: () => leadTo(finding) } : undefined
    },
    /** Errors that only the form can find, so that the export's report has to be given them. */
    ownFaults: [...takenName.forExport, ...splitIssuesBySeverity(ownIssues).errors],
    draft,
    isSaving: save.isPending,
    save: (next?: (stored: EditedRecord<T>) => Promise<void>) => {
      const [first] = suite.isFree ? faults : []
      const { stop, fault, warning } = first
        ? { stop: first.message, fault: first }
        : suite.savesUnfinished
          ? checkUnfinished(suite, record, editor)
          : checkFinished(suite, record, { editor, structure })
      if (stop && fault) {
        leadTo(fault)
        return toast.error(stop, fault.message === stop ? {} : { description: fault.message })
      }
      if (warning) toast.warning(warning)
      const canBeExported = takenName.forExport.length === 0 && !splitIssuesBySeverity(issues).hasErrors
      if (!isSaving()) save.mutate({ record, stored, files: structure.files, canBeExported, versionNote, next })
    },
  }
}
