/*
 * Lists the saved searches and lets the user store the current one, load one or delete one. The
 * panel passes the page's terms down to the save dialog and hands loaded terms back up through
 * onLoad, so it never holds search terms itself. The list reads its records through a query, and a
 * deletion first passes through a confirmation and then refreshes the records.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { Bookmark, Save, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { Skeleton } from '#ui/kit/Skeleton.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import type { SearchTerms } from './runSearch.ts'
import { SaveSearchDialog } from './SaveSearchDialog.tsx'

type SavedRecord = EntityRecord<'SavedSearch'>

interface SavedSearchesPanelProps {
  terms: SearchTerms
  onLoad: (terms: SearchTerms) => void
}

export function SavedSearchesPanel({ terms, onLoad }: SavedSearchesPanelProps) {
  // The dialog is mounted only while this is true, so its fields start empty each time it opens.
  const [isSaving, setSaving] = useState(false)
  return (
    <Panel padding="sm" className="grid gap-3">
      <header className="flex items-center justify-between gap-2">
        <h2 className="flex items-center gap-2 font-semibold">
          <Bookmark aria-hidden className="size-4 text-accent" /> Saved Searches
        </h2>
        <Button size="small" onClick={() => setSaving(true)}>
          <Save aria-hidden /> Save Search
        </Button>
      </header>
      <SavedList onLoad={onLoad} />
      {isSaving && <SaveSearchDialog terms={terms} onClose={() => setSaving(false)} />}
    </Panel>
  )
}

function SavedList({ onLoad }: { onLoad: (terms: SearchTerms) => void }) {
  const { data: searches, error } = useQuery({
    queryKey: ['savedSearches'],
    queryFn: () => storageManager.list('SavedSearch'),
  })
  // The record that awaits confirmation; undefined keeps the dialog closed. The whole record is
  // kept because the dialog shows its name and the deletion needs its id.
  const [deleted, setDeleted] = useState<SavedRecord>()
  const remove = useMutation({
    mutationFn: ({ id }: SavedRecord) => storageManager.remove('SavedSearch', id),
    onError: failure => toast.error('Failed to delete search', { description: failure.message }),
    // Runs after a failure as well, so the list is brought back in line with the storage either
    // way.
    onSettled: () => refreshRecords('SavedSearch'),
  })

  // An error replaces the list only if there is nothing to show. When a later fetch fails, the
  // records already loaded stay on screen.
  if (error && !searches) return <p role="alert">Failed to fetch saved searches: {error.message}</p>
  // No data and no error means that the first fetch is still running, which must not be mistaken
  // for an empty list.
  if (!searches) return <Skeleton className="h-12" />
  if (searches.length === 0) return <p className="text-muted">No saved searches yet</p>
  // Load passes on just the query, entity types and filters, which keeps the record's id, name and
  // dates out of the search terms.
  return (
    <ul className="grid gap-3">
      {newestFirst(searches, search => search.updated_date).map(search => (
        <li key={search.id} className="flex items-center gap-1 border-t border-line pt-3">
          <div className="min-w-0 flex-1">
            <p className="font-medium break-words">{search.name}</p>
            {search.description && <p className="text-sm break-words text-muted">{search.description}</p>}
            <p className="text-xs text-muted">{counted(search.entityTypes.length, 'entity type')}</p>
          </div>
          <Button
            size="small"
            aria-label={`Load ${search.name}`}
            onClick={() => onLoad({ query: search.query, entityTypes: search.entityTypes, filters: search.filters })}
          >
            Load
          </Button>
          <IconButton size="small" label={`Delete ${search.name}`} onClick={() => setDeleted(search)}>
            <Trash2 aria-hidden />
          </IconButton>
        </li>
      ))}
      <ConfirmDialog
        open={deleted !== undefined}
        title="Delete Search?"
        description={`This will permanently delete the saved search "${deleted?.name}".`}
        confirmLabel="Delete"
        danger
        onConfirm={() => deleted && remove.mutate(deleted)}
        onClose={() => setDeleted(undefined)}
      />
    </ul>
  )
}
