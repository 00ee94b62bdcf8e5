/*
 * Shows the title, the state of the set and the buttons that act on the set as a whole. It keeps
 * no state of its own: saving and exporting are calls on the `saved` and `setExport` props, while
 * opening another set or a new one is a change of address that the page reacts to.
 */
import { Download, LoaderCircle, Plus, Save } from 'lucide-react'
import { useNavigate } from 'react-router'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { shownSetName } from '#ui/records/enhancements/enhancementSet.ts'
import { DeleteRecordButton } from '#ui/tools/delete/DeleteRecordButton.tsx'
import { AutosaveStatus } from '#ui/tools/drafts/AutosaveStatus.tsx'
import { Badges } from './Badges.tsx'
import { setBadges } from './setBadges.ts'
import type { useSavedSets } from './useSavedSets.ts'
import type { EnhancementSetEditorState } from './useSetEditor.ts'
import type { useSetExport } from './useSetExport.ts'

/**
 * All three must belong to the same set: the workspace makes `saved` and `setExport` from the very
 * `editor` that it passes here.
 */
interface SetHeaderProps {
  editor: EnhancementSetEditorState
  saved: ReturnType<typeof useSavedSets>
  setExport: ReturnType<typeof useSetExport>
}

/** The header of the page: the set's name and state, and the buttons for the set as a whole. */
export function SetHeader({ editor, saved, setExport }: SetHeaderProps) {
  // `isDirty` decides which button stands out: Save while there are changes, Export once they are
  // saved. Save is disabled when there is nothing to save.
  const { savedRecordId, isDirty, draft } = editor
  // Undefined for a set that was never saved or isn't in the list, and then there is no delete
  // button.
  const stored = saved.savedSets.find(set => set.id === savedRecordId)
  // The picked set is opened with `isPicked` in the history state, which makes the page confirm
  // the load with a message. No `form` is passed along, so the page takes a new key and mounts a
  // fresh workspace.
  const navigate = useNavigate()
  // The select keeps an empty value, so it works as a menu and goes back to its placeholder after
  // a choice. The spinner on Export stands for a running export as well as for the wait for the
  // game's data, but the title explains only the wait.
  return (
    <header className="tm-row items-start gap-x-6">
      <div className="min-w-0 flex-1 basis-96">
        <h1 className="text-xl font-semibold">Enhancement Creation Suite</h1>
        <p className="text-sm text-muted">
          Design, validate, and export custom enhancement sets with full schema support
        </p>
        <div className="tm-row mt-2 min-h-5 gap-1.5">
          <Badges of={setBadges(editor)} />
          <AutosaveStatus status={draft.saveStatus} lastSaveTime={draft.lastSaveTime} />
        </div>
      </div>
      <div className="tm-row">
        {saved.savedSets.length > 0 && (
          <Select
            className="w-48"
            aria-label="Load saved set"
            placeholder="Load saved set…"
            value=""
            options={saved.savedSets.map(set => ({ value: set.id, label: shownSetName(set) }))}
            onChange={chosen => void navigate(`?id=${encodeURIComponent(chosen)}`, { state: { isPicked: true } })}
          />
        )}
        {stored && <DeleteRecordButton entityType="EnhancementSet" entity={stored} isSmall onDeleted={saved.letGo} />}
        <ButtonLink to="/Home" variant="quiet">
          Cancel
        </ButtonLink>
        <ButtonLink to="/CreateEnhancement">
          <Plus aria-hidden />
          New Set
        </ButtonLink>
        {/* It keeps its place, or the second press of a double click would reach the button that moves there. */}
        <WorkButton
          icon={Save}
          working={saved.isSaving}
          variant={isDirty ? 'primary' : 'default'}
          disabled={!isDirty}
          onClick={saved.save}
        >
          Save Draft
        </WorkButton>
        <Button
          variant={isDirty ? 'default' : 'primary'}
          disabled={!setExport.isReady}
          title={setExport.isWaiting ? "The game's own enhancements are still being read." : undefined}
          onClick={() => setExport.start('fragment')}
        >
          {setExport.isExporting || setExport.isWaiting ? (
            <LoaderCircle aria-hidden className="animate-spin" />
          ) : (
            <Download aria-hidden />
          )}
          Export
        </Button>
      </div>
    </header>
  )
}
