/*
 * Renders one template as a card with buttons to use it, open its history, duplicate it or delete
 * it. The parent decides whether the history is open; the card only passes on the click and shows
 * its children when told to. Deleting has a component of its own: its button opens a dialog,
 * confirming starts the removal, and success refreshes the cached template records.
 */
import { useMutation } from '@tanstack/react-query'
import { CopyPlus, History, Trash2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { editPageOf, wordOfType } from '#ui/kit/contentKinds.ts'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { useTemplateVersions } from '#ui/reference/templates/TemplateVersionHistory.tsx'
import { TemplateWords } from '#ui/reference/templates/TemplateWords.tsx'
import { useDuplicateEntity } from '#ui/tools/duplicate/useDuplicateEntity.ts'

interface TemplateCardProps {
  template: EntityRecord<'Template'>
  showsHistory: boolean
  onToggleHistory: () => void
  /** The version history. It is only shown if `showsHistory` is set. */
  children: ReactNode
}

export function TemplateCard({ template, showsHistory, onToggleHistory, children }: TemplateCardProps) {
  // The flag disables the button below, so that a second click can't start another copy while one
  // is being made.
  const { duplicate, isDuplicating } = useDuplicateEntity('Template')
  // If there is no edit page for the entity type, the link to use the template is left out.
  const editPage = editPageOf(template.entityType)
  // Missing versions and an empty list both give false, so the button appears only once a version
  // is known. It doesn't govern the history itself: `showsHistory` alone decides whether the
  // children are rendered.
  const hasHistory = Boolean(useTemplateVersions(template.id)?.length)
  return (
    <Panel padding="sm" className="grid gap-4">
      <article aria-label={template.name} className="flex items-start gap-2">
        <div className="mr-auto min-w-0">
          <h2 className="flex flex-wrap items-center gap-2 font-semibold">
            {template.name}
            <StatusPill variant="info">{wordOfType(template.entityType)}</StatusPill>
          </h2>
          <TemplateWords template={template} />
        </div>
        {editPage && (
          <ButtonLink to={pagePath(editPage)} state={{ template: template.templateData }} size="small">
            Use Template
          </ButtonLink>
        )}
        {hasHistory && (
          <IconButton label="View version history" aria-expanded={showsHistory} onClick={onToggleHistory}>
            <History aria-hidden />
          </IconButton>
        )}
        <IconButton label="Duplicate template" disabled={isDuplicating} onClick={() => duplicate(template)}>
          <CopyPlus aria-hidden />
        </IconButton>
        <DeleteButton id={template.id} />
      </article>
      {showsHistory && children}
    </Panel>
  )
}

function DeleteButton({ id }: { id: string }) {
  const [asks, setAsks] = useState(false)
  const remove = useMutation({
    mutationFn: () => storageManager.remove('Template', id),
    // The result is returned because TanStack Query waits for a promise from this callback before
    // it counts the mutation as finished.
    onSuccess: () => refreshRecords('Template'),
    // `mutate` returns nothing and doesn't throw, so the dialog can't learn of a failure; this
    // toast tells the user instead.
    onError: error => toast.error(`Not deleted: ${error.message}`),
  })
  return (
    <>
      <IconButton label="Delete template" onClick={() => setAsks(true)}>
        <Trash2 aria-hidden />
      </IconButton>
      <ConfirmDialog
        open={asks}
        danger
        title="Delete Template"
        description="Are you sure you want to delete this template? This cannot be undone."
        confirmLabel="Delete"
        onConfirm={() => remove.mutate()}
        onClose={() => setAsks(false)}
      />
    </>
  )
}
