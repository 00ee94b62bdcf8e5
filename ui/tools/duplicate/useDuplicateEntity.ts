/*
 * Wraps duplicateRecord in a mutation for callers that want a copy without a dialog, and reports
 * either outcome as a toast.
 */
import { useMutation } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { toast } from 'sonner'
import { editPageOf } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { duplicateRecord } from './duplicateRecord.ts'

/** Copies a record and opens the copy in its editor. */
export function useDuplicateEntity(entityType: string) {
  const navigate = useNavigate()
  const { mutate, isPending } = useMutation({
    // No typed name is passed, so copyOf derives both names from the record and those already
    // stored.
    mutationFn: (record: object) => duplicateRecord(entityType, record),
    onSuccess: ({ id, shownName }) => {
      const page = editPageOf(entityType)
      toast.success(`Duplicated as "${shownName}"${page ? ' — opening editor...' : ''}`)
      // The copy has its id only after it was stored, so the editor can be opened no earlier than
      // here.
      if (page) void navigate(pagePath(`${page}?id=${id}`))
    },
    onError: error => toast.error(`Duplicate failed: ${error.message || 'Unknown error'}`),
  })
  return { duplicate: mutate, isDuplicating: isPending }
}
