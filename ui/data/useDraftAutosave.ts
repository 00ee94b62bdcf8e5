import { useEffect, useState } from 'react'
import { DraftAutosave, type SaveStatus } from './draftAutosave.ts'

/**
 * Saves the content of a form as a draft, so that a crash costs no more than the last moments. Pass null while nothing
 * in the form is unsaved, and call `done` once the record is stored.
 */
export function useDraftAutosave(
  record: object | null | undefined,
  entityType: string,
  entityId: string | null = '',
  entityName = '',
): { saveStatus: SaveStatus; lastSaveTime: Date | null; done: () => void; leave: (nextDraftId?: string) => void } {
  const [saveStatus, setSaveStatus] = useState<SaveStatus>('idle')
  const [lastSaveTime, setLastSaveTime] = useState<Date | null>(null)
  const begin = (draftId?: string) =>
    new DraftAutosave(status => {
      setSaveStatus(status)
      if (status === 'saved') setLastSaveTime(new Date())
    }, draftId)
  const [autosave, setAutosave] = useState(() => begin())

  useEffect(
    () => autosave.changed({ record, entityType, entityId: entityId ?? '', entityName }),
    [autosave, record, entityType, entityId, entityName],
  )

  useEffect(() => {
    const write = () => autosave.flush()
    globalThis.addEventListener('pagehide', write)
    return () => {
      globalThis.removeEventListener('pagehide', write)
      write()
    }
  }, [autosave])

  return {
    saveStatus,
    lastSaveTime,
    done: () => autosave.done(),
    /**
     * Call this when other content replaces the record in the form. Unsaved changes remain in a draft of their own.
     * When the new content comes from a draft, pass its id, and later changes are saved into that draft.
     */
    leave: nextDraftId => setAutosave(begin(nextDraftId)),
  }
}
