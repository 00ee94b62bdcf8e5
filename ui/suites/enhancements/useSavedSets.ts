import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { wasCancelled } from '#ui/data/saveFile.ts'
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { toStoredSet } from '#ui/records/enhancements/enhancementSet.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { findTakenName } from '#ui/tools/editor/useTakenName.ts'
import { saveNamedRecord } from '#ui/tools/rename/saveNamedRecord.ts'
import type { EnhancementSetEditorState } from './useSetEditor.ts'

/**
 * Why the set can't be stored under its names: its files, or those of an enhancement, would replace those of another
 * set.
 */
function findNameFault(
  { content, savedRecordId: id }: EnhancementSetEditorState,
  savedSets: readonly EntityRecord<'EnhancementSet'>[] = [],
) {
  const stored = savedSets.find(other => other.id === id) ?? {}
  return findTakenName({ kind: 'EnhancementSet' }, { id, record: toStoredSet(content, ''), stored }, savedSets)[0]
    ?.message
}

/**
 * The stored sets, and the saving of the page's own set. `onMoved` gets the id under which that is stored from now on.
 */
export function useSavedSets(editor: EnhancementSetEditorState, onMoved: (id: string | null) => void) {
  const { data: savedSets = [], refetch } = useStoredRecords('EnhancementSet')

  const save = useMutation({
    mutationFn: async () => {
      const { content, savedRecordId } = editor
      const fault = findNameFault(editor, (await refetch()).data)
      if (fault) throw new Error(fault)
      const record = toStoredSet(content, new Date().toISOString())
      const note = { entityName: record.DisplayName }
      const stored = await saveNamedRecord('EnhancementSet', record, savedRecordId, note)
      return { id: stored.id, content }
    },
    onSuccess: ({ id, content }) => {
      editor.markStored(id, content)
      onMoved(id)
      toast.success('Enhancement set saved.', { description: 'Export it to put its files into a folder.' })
    },
    onError: error => wasCancelled(error) || toast.error(`Save failed: ${error.message}`),
  })

  return {
    savedSets,
    // While the set is being saved, the list may already contain it, which would look like another set with its name.
    nameFault: save.isPending ? undefined : findNameFault(editor, savedSets),
    isSaving: save.isPending,
    save: () => {
      if (editor.content.boostSet.Name) save.mutate()
      else toast.error('Set an internal Name before saving the enhancement set.')
    },
    /**
     * Call it after the stored set was deleted. It reads the list first, in which the set would otherwise look like
     * another one with the same name.
     */
    letGo: async () => {
      await refetch()
      editor.markDeleted()
      onMoved(null)
    },
  }
}
