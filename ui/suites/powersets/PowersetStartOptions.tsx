/*
 * Lists the drafts of the DEF editor, to be continued or deleted, next to the choice of an
 * example. Continuing one only opens an address with the draft's name; the form there reads the
 * draft itself. The list is a copy of what is in storage, so each deletion or return of a draft is
 * followed by reading it again.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { counted } from '#ui/kit/counted.ts'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { reportFailure } from '#ui/kit/reportFailure.ts'
import { undoToast } from '#ui/kit/undoToast.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import { LoadableItem, LoaderPanel } from '#ui/reference/templates/LoaderPanel.tsx'
import { dropDraft, keepDraft, listDrafts } from './keptDrafts.ts'

/** The options to start a new powerset from: a draft of the DEF editor, or an example. */
export function PowersetStartOptions() {
  // The function itself is passed, not its result, so storage is read once, on mounting.
  const [drafts, setDrafts] = useState(listDrafts)
  const navigate = useNavigate()
  // Wrapped because keepDraft throws when there is no room, which can happen if storage has filled
  // up since the deletion.
  const bringBack = reportFailure('The draft could not be brought back', (draft: Powerset) => {
    keepDraft(draft)
    setDrafts(listDrafts())
  })
  // Deletes at once, without asking, and offers an undo instead. The undo works because the
  // closure still holds the whole draft, which is written back under the same name.
  const remove = (draft: Powerset) => {
    dropDraft(draft.name)
    // Has to follow the removal, or the deleted draft would be read again and stay in the list.
    setDrafts(listDrafts())
    undoToast(`The draft "${nameOf(draft)}" is deleted.`, () => void bringBack(draft))
  }
  // The search ignores case and surrounding spaces, so " FIRE" finds "Fire Blast", and a blank
  // search matches every draft. Without drafts, only the example dialog is shown.
  return (
    <>
      {drafts.length > 0 && (
        <LoaderPanel button="Continue a draft..." title="Drafts of the DEF Editor" items="drafts">
          {search => (
            <ul className="grid max-h-96 gap-2 overflow-auto">
              {drafts
                .filter(draft => nameOf(draft).toLowerCase().includes(search.trim().toLowerCase()))
                .map(draft => (
                  <LoadableItem
                    key={draft.name}
                    name={nameOf(draft)}
                    // The draft's name is in the address, so that the form knows which draft it started with.
                    onLoad={() => void navigate(pagePath(`CreatePowerset?draft=${encodeURIComponent(draft.name)}`))}
                    actions={
                      <IconButton label={`Delete ${nameOf(draft)}`} size="small" onClick={() => remove(draft)}>
                        <Trash2 aria-hidden />
                      </IconButton>
                    }
                  >
                    <p className="text-sm text-muted">{counted(draft.powers.length, 'power')}</p>
                  </LoadableItem>
                ))}
            </ul>
          )}
        </LoaderPanel>
      )}
      <CreateFromExampleDialog type="powerset" triggerLabel="Use Reference Start" showScratchOption={false} />
    </>
  )
}
