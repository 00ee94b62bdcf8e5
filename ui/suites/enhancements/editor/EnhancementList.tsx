/*
 * Lists the enhancements of a set, with a summary row for each and the full editor card below the
 * open one. Two positions are kept as state: which card is open and which enhancement was added
 * last. Adding and removing go through the editor's operations, and the open position is then
 * adjusted to match the changed list. A removal also offers an undo, which works from the content
 * as it was before.
 */
import { Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { issuesWithin } from '#ui/kit/form/issuesWithin.ts'
import { offerUndo } from '#ui/kit/form/offerUndo.ts'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { viewStringField } from '#ui/records/enhancements/stringField.ts'
import { Badges } from '../Badges.tsx'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { enhancementBadges } from './enhancementBadges.ts'
import { EnhancementEditorCard } from './EnhancementEditorCard.tsx'
import { PanelIntro } from './PanelIntro.tsx'

/** Lists the enhancements of the set. One at a time is open. */
export function EnhancementList({ editor }: { editor: EnhancementSetEditorState }) {
  // The rows are drawn from "set", which carries the analyses. "content" is kept for the undo.
  const { set, content, operations, validation } = editor
  // A position in the list, or -1 while all cards are closed.
  const [open, setOpen] = useState(-1)
  // The position of the enhancement added last, or -1 before any is added. It tells the card
  // whether to take the focus.
  const [added, setAdded] = useState(-1)
  const add = () => {
    operations.addEnhancement()
    // The length still is the one from before the addition, as "set" belongs to this render. With
    // 3 enhancements it gives 3, the position of a new one at the end of the list.
    setOpen(set.enhancements.length)
    setAdded(set.enhancements.length)
  }
  const remove = (index: number, name: string) => {
    operations.removeEnhancementAt(index)
    // Keeps the same card open when the rows move up. With card 3 open, removing 1 makes it 2,
    // removing 3 closes it, and removing 5 changes nothing. While all are closed, no index is as
    // low as -1.
    if (index <= open) setOpen(index === open ? -1 : open - 1)
    // "content" was captured by this render, so it still holds the removed enhancement at this
    // index when the user takes the removal back.
    offerUndo(`${name} is removed.`, () => operations.returnEnhancement(content, index))
  }
  return (
    <section className="grid gap-4">
      <PanelIntro
        title="Individual Enhancements"
        action={
          <Button onClick={add}>
            <Plus aria-hidden />
            Add Enhancement
          </Button>
        }
      >
        Create and edit enhancement entries, then inspect schema/proc/recipe status badges below.
      </PanelIntro>
      {set.enhancements.length === 0 && (
        <EmptyState title='No enhancements yet. Click "Add Enhancement" to create one.' />
      )}
      <ol className="grid gap-2">
        {set.enhancements.map((enhancement, index) => {
          // An empty name would leave the heading, the button labels and the undo message blank,
          // so the first row falls back to "Enhancement 1".
          const name = enhancement.Name || `Enhancement ${index + 1}`
          // Counts errors, not issues of a lower severity.
          const toFix = issuesWithin(validation.errors, `enhancements[${index}].`).length
          // The key is the position because names can be empty, shared, or changed while typing. A
          // key made from the name would rebuild the row, and its input would lose the focus at
          // each keystroke.
          return (
            <li key={index} className="rounded-lg border border-line">
              <div className="tm-row p-3">
                <div className="min-w-0 flex-1 basis-64">
                  <h3 className="font-medium wrap-anywhere">{name}</h3>
                  <p className="text-sm wrap-anywhere text-muted">
                    {viewStringField(enhancement, 'DisplayName').shown}
                  </p>
                  <div className="tm-row mt-1 gap-1">
                    <Badges
                      of={[
                        toFix > 0 && { text: `${toFix} to fix`, variant: 'error' },
                        ...enhancementBadges(enhancement),
                      ]}
                    />
                  </div>
                </div>
                <Button
                  size="small"
                  aria-expanded={index === open}
                  aria-label={`${index === open ? 'Close' : 'Edit'} ${name}`}
                  onClick={() => setOpen(index === open ? -1 : index)}
                >
                  {index === open ? 'Close' : 'Edit'}
                </Button>
                <IconButton size="small" label={`Remove ${name}`} onClick={() => remove(index, name)}>
                  <Trash2 aria-hidden />
                </IconButton>
              </div>
              {index === open && (
                <EnhancementEditorCard
                  editor={editor}
                  enhancement={enhancement}
                  index={index}
                  isNew={index === added}
                />
              )}
            </li>
          )
        })}
      </ol>
    </section>
  )
}
