/*
 * Offers the stored records of one kind in a select and opens the chosen one by changing the
 * address. The record in the form is known only by `id`, so choosing never touches the form
 * directly: it navigates to the edit page with `?id=`, or without it for the empty value, which
 * stands for a new record.
 */
import { useNavigate } from 'react-router'
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { CONTENT_KINDS, inWords } from '#ui/kit/contentKinds.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { collator } from '#ui/records/collation.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { EditedKind } from './editorSuite.ts'

/** A select that opens a stored record or a new one, for kinds that have no page but the form. */
export function StoredRecordPicker({ kind, id }: { kind: EditedKind; id: string | null }) {
  const { word, plural, editPage, storedAs } = CONTENT_KINDS[kind]
  const { data = [] } = useStoredRecords(storedAs)
  const navigate = useNavigate()
  // Also covers loading, when `data` falls back to an empty list. The hooks must stay above this
  // return.
  if (data.length === 0) return null
  const stored = data
    .map(record => ({ value: record.id, label: nameOf(record) }))
    .toSorted((one, other) => collator.compare(one.label, other.label))
  return (
    <Select
      className="w-48"
      aria-label={`Your ${inWords(plural)}`}
      value={id ?? ''}
      options={[{ value: '', label: id ? `New ${word}` : `Open your ${inWords(plural)}...` }, ...stored]}
      onChange={chosen => void navigate(pagePath(chosen ? `${editPage}?id=${chosen}` : editPage))}
    />
  )
}
