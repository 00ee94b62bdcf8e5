import { useMemo, useState } from 'react'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import type { Model } from '../changes/fieldPaths.ts'
import { applyOverride, type StockEntity } from '../stock/openStock.ts'

const contentOf = (record: ChangeRecord | undefined) => (record ? JSON.stringify([record.override, record.note]) : '')

/**
 * The copy that is being edited. It is replaced only when the stored record has new content from elsewhere: the list of
 * changes is often read again, and after a save it contains what the editor already shows.
 */
export function useOverrideEdit(stock: StockEntity, stored: ChangeRecord | undefined) {
  const start = () => ({ model: applyOverride(stock, stored), note: stored?.note ?? '', isTouched: false })
  const [edit, setEdit] = useState(start)
  const content = useMemo(() => contentOf(stored), [stored])
  const [known, setKnown] = useState({ content, saved: content })
  if (known.content !== content) {
    setKnown({ ...known, content })
    if (known.saved !== content) setEdit(start())
  }
  return {
    ...edit,
    changeModel: (change: (model: Model) => Model) =>
      setEdit(now => ({ ...now, model: change(now.model), isTouched: true })),
    changeNote: (note: string) => setEdit(now => ({ ...now, note, isTouched: true })),
    /** Keeps what was typed while the record was being written. */
    markSaved: (record: ChangeRecord) => {
      setKnown(now => ({ ...now, saved: contentOf(record) }))
      setEdit(now => ({ ...now, isTouched: now.model !== record.override || now.note !== record.note }))
    },
  }
}
