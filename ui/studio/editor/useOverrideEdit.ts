import { useState } from 'react'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import type { Model } from '../changes/fieldPaths.ts'
import { applyOverride, repeatChanges, type StockEntity } from '../stock/openStock.ts'

/** What the editor saves. */
interface Content {
  model: Model
  note: string
}

/** An edit in progress: the stored content that it began with, and the content as the user has changed it. */
interface Edit {
  start: Content
  now: Content
}

/** Moves an edit onto newer stored content. Where the user has changed a field too, the user's value stays. */
function rebaseEdit({ start, now }: Edit, stored: Content): Edit {
  if (now === start) return { start: stored, now: stored }
  const model = repeatChanges(start.model, now.model, stored.model)
  return { start: stored, now: { model, note: now.note === start.note ? stored.note : now.note } }
}

/** The copy that is being edited. It takes in what somebody else who shares the profile has saved meanwhile. */
export function useOverrideEdit(stock: StockEntity, stored: ChangeRecord | undefined) {
  const contentOf = (record: ChangeRecord | undefined): Content => ({
    model: applyOverride(stock, record),
    note: record?.note ?? '',
  })
  const [edit, setEdit] = useState(() => {
    const start = contentOf(stored)
    return { start, now: start }
  })
  const [known, setKnown] = useState(stored)
  if (known !== stored) {
    setKnown(stored)
    setEdit(rebaseEdit(edit, contentOf(stored)))
  }
  const change = (changed: (now: Content) => Partial<Content>) =>
    setEdit(({ start, now }) => ({ start, now: { ...now, ...changed(now) } }))
  return {
    ...edit.now,
    isTouched: edit.now !== edit.start,
    changeModel: (changed: (model: Model) => Model) => change(({ model }) => ({ model: changed(model) })),
    changeNote: (note: string) => change(() => ({ note })),
    /** The content to save over a record that may be newer than the one in the list of changes. */
    contentOver: (record: ChangeRecord | undefined) => rebaseEdit(edit, contentOf(record)).now,
    /** Keeps what was typed while the record was being written. */
    markSaved: (record: ChangeRecord) => setEdit(({ now }) => rebaseEdit({ start: edit.now, now }, contentOf(record))),
  }
}
