import { useEffect, useState } from 'react'
import { DraftAutosave, type SaveStatus } from './draftAutosave.ts'

/**
 * Keeps what stands in a form as a draft, so that a crash costs no more than the last moments. Hand over null while the
 * form holds nothing that is unsaved, and call `done` once the record is stored.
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
     * Something else takes the place of the record: what was unsaved of it stays, as a draft of its own. Where a draft
     * takes it, this visit goes on with that one.
     */
    leave: nextDraftId => setAutosave(begin(nextDraftId)),
  }
}
