import { useEffect, useState } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { toast } from 'sonner'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { normalizeStringFields } from '#ui/records/enhancements/editStringField.ts'
import { shownSetName } from '#ui/records/enhancements/enhancementSet.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { SetWorkspace, type SetWorkspaceProps } from './SetWorkspace.tsx'
import { startSet } from './startSet.ts'
import { newSet } from './useSetEditor.ts'

/** The page that edits the enhancement set with the `id` in its address, or creates a new one. */
export function CreateEnhancement() {
  const [query] = useSearchParams()
  const location = useLocation()
  // Saving, copying or deleting a set changes the address. The form keeps its key then, so that the set stays on the
  // screen.
  const form = textOf(fieldsOf(location.state).form) || location.key
  const [exportedIds] = useState(() => new Set<string>())
  return (
    <PageContainer size="wide">
      <OpenedWorkspace key={form} query={query} form={form} exportedIds={exportedIds} />
    </PageContainer>
  )
}

type OpenedWorkspaceProps = Omit<SetWorkspaceProps, 'opened'> & { query: URLSearchParams }

function OpenedWorkspace({ query, ...page }: OpenedWorkspaceProps) {
  const [asked] = useState(query)
  const id = asked.get('id')
  if (id) return <StoredWorkspace id={id} {...page} />
  const content = startSet(asked)
  return <SetWorkspace opened={content ? { id: null, content, isChanged: true } : newSet()} {...page} />
}

function StoredWorkspace({ id, ...page }: Omit<SetWorkspaceProps, 'opened'> & { id: string }) {
  const { data, error, isFetchedAfterMount, refetch } = useStoredRecord('EnhancementSet', id)
  // The stored set is read only once, so later changes in the store don't affect the form.
  const [found, setFound] = useState<typeof data>()
  if (!found && isFetchedAfterMount && data?.boostSet.Name) setFound(data)
  const isMissing = isFetchedAfterMount && !error && !found
  const [isPicked] = useState(fieldsOf(useLocation().state).isPicked === true)
  const picked = isPicked && found ? shownSetName(found) : undefined
  useEffect(() => {
    if (isMissing) toast.error('Saved set could not be loaded.', { id })
    else if (picked) toast.success(`Loaded "${picked}".`, { id })
  }, [isMissing, picked, id])

  if (found) {
    const content = normalizeStringFields(found.boostSet, found.enhancements, new Set())
    return <SetWorkspace opened={{ id: found.id, content, isChanged: false }} {...page} />
  }
  if (error) return <FailedState title="Load failed" description={error.message} onRetry={() => void refetch()} />
  if (!isFetchedAfterMount) return <LoadingState label="Reading the set" />
  return <SetWorkspace opened={newSet()} {...page} />
}
