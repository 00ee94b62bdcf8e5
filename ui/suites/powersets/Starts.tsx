import { useState } from 'react'
import { useSearchParams } from 'react-router'
import type { ChangeRecord } from '#ui/kit/form/fieldRows.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import { listDrafts, readDraft } from './keptDrafts.ts'

/** What a new powerset can begin with: a draft of the DEF editor, or an example. */
export function Starts({ onChange }: { onChange: ChangeRecord<Powerset> }) {
  const [drafts] = useState(listDrafts)
  const [query] = useSearchParams()
  const [taken, setTaken] = useState(query.get('draft') ?? '')
  return (
    <>
      {drafts.length > 0 && (
        <Select
          aria-label="Continue a draft of the DEF editor"
          className="w-52"
          placeholder="Continue a draft..."
          value={taken}
          options={drafts.map(draft => ({ value: draft.name, label: nameOf(draft) }))}
          onChange={name => {
            setTaken(name)
            onChange(now => readDraft(name) ?? now)
          }}
        />
      )}
      <CreateFromExampleDialog type="powerset" triggerLabel="Use Reference Start" showScratchOption={false} />
    </>
  )
}
