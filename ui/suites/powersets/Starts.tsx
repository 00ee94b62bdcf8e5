import { useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { Select } from '#ui/kit/form/Select.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import { listDrafts } from './keptDrafts.ts'

/** What a new powerset can begin with: a draft of the DEF editor, or an example. */
export function Starts() {
  const [drafts] = useState(listDrafts)
  const [query] = useSearchParams()
  const navigate = useNavigate()
  return (
    <>
      {drafts.length > 0 && (
        <Select
          aria-label="Continue a draft of the DEF editor"
          className="w-52"
          placeholder="Continue a draft..."
          value={query.get('draft') ?? ''}
          options={drafts.map(draft => ({ value: draft.name, label: nameOf(draft) }))}
          // As an address of its own, so that the form knows which draft it has begun with.
          onChange={name => void navigate(pagePath(`CreatePowerset?draft=${encodeURIComponent(name)}`))}
        />
      )}
      <CreateFromExampleDialog type="powerset" triggerLabel="Use Reference Start" showScratchOption={false} />
    </>
  )
}
