import { useEffect, useState } from 'react'
import { DraftAutosave, type SaveStatus } from './draftAutosave.ts'

/** Keeps what stands in a form as a draft, so that a crash costs no more than the last moments. */
export function useDraftAutosave(
  record: object | null | undefined,
  entityType: string,
  entityId: string | null = '',
  entityName = '',
): { saveStatus: SaveStatus; lastSaveTime: Date | null } {
  const [saveStatus, setSaveStatus] = useState<SaveStatus>('idle')
  const [lastSaveTime, setLastSaveTime] = useState<Date | null>(null)
  const [autosave] = useState(
    () =>
      new DraftAutosave(status => {
        setSaveStatus(status)
        if (status === 'saved') setLastSaveTime(new Date())
      }),
  )

  useEffect(() => {
    autosave.changed({ record, entityType, entityId: entityId ?? '', entityName })
    return () => autosave.stop()
  }, [autosave, record, entityType, entityId, entityName])

  return { saveStatus, lastSaveTime }
}
